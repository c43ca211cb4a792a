/*
 * Checks what the quest detail page and its drop list show for given master data and server
 * answers. Each test puts models into the shared static Caches, builds a context through Detail or
 * Drops at the bottom, and compares its properties with the expected texts and numbers. xUnit
 * makes a new instance for each test case, so the constructor's monsters and evolution item are in
 * place before a test adds its own data. The bonus cases rely on a test clock that stands at about
 * 08:00 on 2030-01-01.
 */
namespace Quillmoor.Tests;

public sealed class QuestDetailTests : CacheTest
{
    public QuestDetailTests()
    {
        // The rarities differ so that sorting can be seen. Ids other than 1 and 2 are unknown to
        // the master data, which the enemy test uses with 99.
        Caches.Master.SetMonsters(
            [new() { id = 1, rarity = 2, iconAssetName = "moguha" }, new() { id = 2, rarity = 5, iconAssetName = "umipo" }]);
        Caches.Master.SetEvolutionItems([new() { id = 1 }]);
    }

    /// <summary>
    /// Slot 9 is running and cuts the cost from 10 to 2, so 8 stamina leaves 6. Slot 20 is not
    /// running, so the cost stays 10 and 8 is too little. What is left stops at 0 instead of
    /// falling to -2, and having exactly 10 is enough.
    /// </summary>
    [Theory]
    [InlineData(25, "", 10, 15, true)]
    [InlineData(10, "", 10, 0, true)]
    [InlineData(8, "", 10, 0, false)]
    [InlineData(8, "9", 2, 6, true)]
    [InlineData(8, "20", 10, 0, false)]
    public void Stamina_is_reckoned_with_what_the_start_will_take(int stamina, string bonusSlots, int cost, int after, bool isEnough)
    {
        var bonus = new DungeonBonusTimeModel
        {
            needEnergy = 2,
            eventPeriodsIds = bonusSlots,
            startAt = "2029-12-30 00:00:00",
            endAt = "2030-01-05 00:00:00",
        };
        var detail = Detail(new() { needEnergy = 10 }, new() { dungeonBonusTime = bonus });

        detail.ShowStamina(new GlobalHeaderContext { CurrentStamina = stamina, MaxStamina = 100 });

        Assert.Equal((cost, after, isEnough), (detail.NeedEnergy, detail.AfterStamina, detail.IsCanQuest));
        // BonusTime says that the quest has bonus slots, not that one is running: the row with
        // slot 20 pays the full cost and still has it.
        Assert.Equal(bonusSlots != "", detail.BonusTime is not null);
    }

    [Theory]
    [InlineData(LanguageType.En, "9:00")]
    [InlineData(LanguageType.Ja, "18:00")]
    public void A_bonus_hour_ends_by_the_players_clock(LanguageType language, string end)
    {
        Caches.User.User.langType = (int)language;
        var bonus = new DungeonBonusTimeModel { eventPeriodsIds = "9", startAt = "2029-12-30 00:00:00", endAt = "2030-01-05 00:00:00" };

        Assert.Contains(end, Detail(new(), new() { dungeonBonusTime = bonus }).BonusTime?.CurrentBonusTimeText);
    }

    /// <summary>
    /// The shown end is one second before the stored midnight, so it falls on the previous day in
    /// English and nine hours later in Japanese. The tips appear only in Japanese, with the NewLine
    /// mark turned into a real line break.
    /// </summary>
    [Theory]
    [InlineData(LanguageType.En, "2024/04/30 23:59:59", "")]
    [InlineData(LanguageType.Ja, "2024/05/01 08:59:59", "火\n水")]
    public void End_time_and_tips_follow_the_language(LanguageType language, string endAt, string tips)
    {
        Caches.User.User.langType = (int)language;

        var detail = Detail(new() { endAt = "2024-05-01 00:00:00", tips = "火<NewLine>水" }, new());

        Assert.Equal((endAt, tips), (detail.EndAt, detail.Tips));
    }

    [Fact]
    public void Each_known_kind_of_enemy_is_shown_once_and_the_rarest_first()
    {
        // Monster 1 comes twice and must give one cell, while 99 has no master data and gives
        // none.
        int[] kinds = [1, 2, 1, 99];

        var detail = Detail(new(), new() { enemies = Array.ConvertAll(kinds, id => new EnemyModel { monsterId = id }) });

        Assert.Equal(["umipo", "moguha"], detail.Enemies.Select(enemy => enemy.AssetName));
    }

    /// <summary>
    /// With 3 of 10 supplied, 7 are left and monster 1 is pictured. At 10 of 10 the alternative
    /// monster 2 takes its place as an ordinary reward, with a count of 0.
    /// </summary>
    [Theory]
    [InlineData(3, "icons/monsters/moguha", true, 7)]
    [InlineData(10, "icons/monsters/umipo", false, 0)]
    public void A_limited_monster_gives_way_to_another_when_none_is_left(int supplied, string picture, bool isLimited, int left)
    {
        var supply = new LimitedMonsterSupplyDataModel
        {
            monsterId = 1,
            alternativeMonsterId = 2,
            suppliedCount = supplied,
            supplyLimit = 10,
        };

        var cell = Assert.Single(Drops(new() { limitedMonsterSupplyData = supply }).FirstTimeLimitedRewards);

        Assert.Equal((picture, isLimited, left), (cell.AssetName, cell.IsLimitedMonster, cell.SuppliedCount));
    }

    [Fact]
    public void Chances_are_written_in_percent_and_a_token_monster_has_one_for_each_egg()
    {
        var egg = new RewardItemModel { gameObjectType = GameObjectType.Egg, dropPpm = 250_000 };
        var rankExp = new RewardItemModel { gameObjectType = GameObjectType.UserExp, gameObjectAmount = 1 };
        double[] specialPpm = [12_345, 100_000, 0];

        var drops = Drops(new()
        {
            normalClearRewards = [new() { gameObjectType = GameObjectType.Gold, gameObjectAmount = 500 }, rankExp, egg],
            firstClearRewards = [egg],
            tokenMonsterSupplyDatas = [new() { monsterId = 2, probability = 0.0015 }],
            questSpecialDrops = Array.ConvertAll(specialPpm, ppm => new QuestSpecialDropModel { evolutionItemId = 1, baseDropPpm = ppm }),
        });

        Assert.Equal([(500, ""), (1, ""), (0, "25")], drops.Rewards.Select(cell => (cell.Value, cell.DropRate)));
        // The answer holds two egg rewards, one normal and one for the first clear, so 0.0015 is
        // doubled. It is a plain product, written with ten decimals and not turned into percent.
        Assert.Equal("0.0030000000", Assert.Single(drops.RewardTokenMonsters).Probability);
        // Parts per million are divided by 10,000 to give percent, and trailing zeros are dropped:
        // 12,345 becomes 1.2345.
        Assert.Equal(["1.2345", "10", "0"], drops.RewardSpecialDrops.Select(cell => cell.Probability));
    }

    [Fact]
    public void A_campaign_is_named_where_it_counts_and_not_on_a_first_clear()
    {
        // The id must be the one that Drops passes, or no campaign would be found. Gold takes the
        // first multiplier and the special drop the second; monster exp has none here, so its text
        // stays empty.
        Caches.Master.UpdateDungeons([new() { id = 1, campaignGoldTimes = 1.5f, campaignEtherTimes = 2 }]);
        var gold = new RewardItemModel { gameObjectType = GameObjectType.Gold, gameObjectAmount = 338 };
        var exp = new RewardItemModel { gameObjectType = GameObjectType.MonsterExp, gameObjectAmount = 65 };

        var drops = Drops(new()
        {
            normalClearRewards = [gold, exp],
            firstClearRewards = [gold],
            questSpecialDrops = [new() { evolutionItemId = 1, baseDropPpm = 500_000 }],
        });

        Assert.Equal(["with ×1.5", ""], drops.Rewards.Select(cell => cell.Campaign));
        Assert.Equal("", Assert.Single(drops.FirstTimeLimitedRewards).Campaign);
        Assert.Equal("with ×2", Assert.Single(drops.RewardSpecialDrops).Campaign);
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(QuestModel.DamageChallengeType, false)]
    public void A_damage_challenge_shows_no_token_monsters(int battleType, bool isShown)
    {
        // Monster 2 is known and supplied in both rows, so the battle type alone decides.
        var drops = Drops(new() { quest = new() { battleType = battleType }, tokenMonsterSupplyDatas = [new() { monsterId = 2 }] });

        Assert.Equal(isShown, drops.HasRaremon);
    }

    static DropSectionContext Drops(QuestShowDetailResponse answer) => new(answer, dungeonId: 1);

    static QuestDetailContext Detail(QuestModel quest, QuestShowDetailResponse answer)
    {
        // The constructor takes only the quest. The bonus hours come with the answer, so Show has
        // to run before a test reads prices or calls ShowStamina.
        var detail = new QuestDetailContext(quest);
        detail.Show(quest, answer);
        return detail;
    }
}
