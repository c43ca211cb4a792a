namespace Quillmoor.Tests;

public sealed class QuestRankingTests : CacheTest
{
    static readonly DungeonEvolutionItemRankingModel Gathering = new()
    {
        startAt = "2030-01-05 00:00:00",
        endAt = "2030-01-10 00:00:00",
        rewardRankingStartDate = "2030-01-05",
        rewardRankingEndDate = "2030-01-10",
        rewardRankingNameJp = "ジェム<NewLine>ゴールド",
    };

    [Theory]
    [InlineData(new[] { 20, 30, 10, 30, 20 }, new[] { 2, 4, 1, 5, 3 }, new[] { 1, 1, 3, 3, 5 })]
    [InlineData(new[] { 5, 5, 5, 2 }, new[] { 1, 2, 3, 4 }, new[] { 1, 1, 1, 4 })]
    public void Monsters_with_equal_counts_share_a_place(int[] counts, int[] order, int[] places)
    {
        Caches.Master.SetMonsters([.. order.Select(id => new MonsterModel { id = id, iconAssetName = $"{id}" })]);
        var window = new PartyRankingWindowContext(
            [.. counts.Select((count, index) => new ClearMonsterRankingModel { monsterId = index + 1, UU = count }).Reverse()]);

        Assert.Equal(order.Select(id => $"{id}"), window.List.Select(row => row.AssetName));
        Assert.Equal(places, window.List.Select(row => row.Place));
    }

    [Theory]
    [InlineData(LanguageType.En, "2030-01-08 14:59", "From 2030/01/07 15:00", 4)]
    [InlineData(LanguageType.En, "2030-01-08 15:00", "From 2030/01/08 15:00", 5)]
    [InlineData(LanguageType.Ja, "2030-01-08 16:00", "2030/01/09", 5)]
    [InlineData(LanguageType.En, "2030-02-01 00:00", "From 2030/01/09 15:00", 6)]
    [InlineData(LanguageType.En, "2030-01-01 00:00", "From 2030/01/04 15:00", 1)]
    public void The_days_on_offer_are_those_that_the_server_ranks_named_by_the_players_clock(LanguageType language, string now, string newest, int count)
    {
        Caches.User.User.langType = (int)language;
        var days = EvolutionItemRankingContext.DaysOf(Gathering, At(now));

        Assert.Equal((newest, "2030-01-05", count), (EvolutionItemRankingContext.NameOf(days[0]), GameDay.Write(days[^1]), days.Count));
    }

    [Theory]
    [InlineData("2030-01-04 14:59:59", RewardPeriodState.Before)]
    [InlineData("2030-01-04 15:00:00", RewardPeriodState.Doing)]
    [InlineData("2030-01-10 14:59:59", RewardPeriodState.Doing)]
    [InlineData("2030-01-10 15:00:00", RewardPeriodState.End)]
    public void Rewards_run_from_the_first_to_the_last_second_of_their_days_in_Japan(string now, RewardPeriodState state) =>
        Assert.Equal(state, new DailyRankingRewardDialogContext(Gathering, At(now)).State);

    [Fact]
    public void The_words_about_the_rewards_tell_the_days_and_keep_their_lines()
    {
        Caches.User.User.langType = (int)LanguageType.Ja;
        string text = new DailyRankingRewardDialogContext(Gathering, At("2030-01-08 12:00")).Text;
        Assert.Matches("01/05(.|\n)*01/10(.|\n)*ジェム\nゴールド", text);
    }

    static DateTime At(string time) => WireTime.Parse(time).GetValueOrDefault();
}
