using System.Text;

namespace Quillmoor.Tests;

public sealed class HatchReportTests : HubTest
{
    readonly EggTimers timers = new();
    readonly HatchReport report;

    public HatchReportTests()
    {
        report = new HatchReport(Hub, new FilledEggs(), timers);
        Caches.User.UpdateUser(Player(hatched: 10, exp: 3));
        Caches.Master.UpdatePlayerRank(
            [new() { rank = 1, requiredExpToNext = 5, maxEnergy = 20 }, new() { rank = 2, requiredExpToNext = 12, maxEnergy = 100 }]);
    }

    GlobalHeaderContext Header => Hub.Header;

    WorldTreeUpdateStatusRequest LastRequest => WireJson.Read<WorldTreeUpdateStatusRequest>(Encoding.UTF8.GetBytes(Network.Sent[^1].Body));

    [Fact]
    public void Hatches_are_gathered_for_ten_seconds_and_nothing_is_sent_without_one()
    {
        Network.Usually = Answer(Player(hatched: 15));
        report.RestartInterval();
        for (int egg = 0; egg < 5; egg++) report.Count(null);

        StayAtHome(seconds: 9);
        Assert.Empty(Network.Sent);
        StayAtHome(seconds: 25);
        Assert.Single(Network.Sent);
        Assert.Equal(15, LastRequest.totalHatchedEggCount);
    }

    [Fact]
    public void What_the_server_has_not_taken_goes_out_again()
    {
        Network.Usually = Answer(Player(hatched: 12), taken: [7]);
        report.Count(Egg(7));
        report.Count(Egg(8));
        Game.Run(report.Send(ReportOccasion.Ordinary));
        Game.Run(report.Send(ReportOccasion.Leaving));

        Assert.Equal([8], LastRequest.hatchedUserEggIds);
        Assert.Equal(12, LastRequest.totalHatchedEggCount);
    }

    [Fact]
    public void An_egg_that_hatches_while_a_report_is_under_way_keeps_its_point()
    {
        Network.Usually = Answer(Player(hatched: 11, exp: 4));
        report.Count(null);
        var sending = Game.Start(report.Send(ReportOccasion.Ordinary));
        Assert.Equal(2, report.Count(null)?.rank);
        Game.StepUntil(() => sending.IsDone);

        Assert.Equal((12, 2, 0), (Header.EggCount, Header.Rank, Header.CurrentExp));
    }

    [Theory]
    [InlineData(false, true)]
    [InlineData(true, false)]
    public void A_refused_count_is_set_right_and_empties_the_field_unless_the_trees_egg_waits(bool forTreeEgg, bool isPenalized)
    {
        Network.Usually = Answer(Player(hatched: 10, exp: 3), isValid: false);
        report.Count(null);
        Game.Run(report.Send(forTreeEgg ? ReportOccasion.TreeEgg : ReportOccasion.Ordinary));
        Game.Clock.Advance(TimeSpan.FromSeconds(3600 + 178));

        Assert.Equal((10, 3), (Header.EggCount, Header.CurrentExp));
        Assert.Equal(isPenalized, !new EggTimers().IsDue(14));
        Assert.Equal(isPenalized, Hub.DialogContentParent.Children.Count > 0);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_eggs_of_a_report_that_fails_lie_in_their_nests_again(bool isLast)
    {
        Network.Usually = Replies.Error(ErrorType.Notify);
        timers.Restart(1);
        report.Count(null);
        Game.Run(report.Send(isLast ? ReportOccasion.Leaving : ReportOccasion.Ordinary));

        Assert.Single(Network.Sent);
        Assert.True(timers.IsDue(1) && new EggTimers().IsDue(1));
        Assert.Equal((10, 3), (Header.EggCount, Header.CurrentExp));
    }

    [Fact]
    public void On_the_way_back_to_the_title_nothing_is_sent_or_stored()
    {
        timers.Restart(1);
        Hub.ResetRequestFlag = true;
        Game.Run(report.Send(ReportOccasion.Leaving));

        Assert.Empty(Network.Sent);
        Assert.False(Preferences.HasKey("NextHatchAt_1"));
    }

    [Theory]
    [InlineData(30, 130)]
    [InlineData(150, 200)]
    public void A_new_rank_promises_a_full_tank_of_stamina_up_to_two(int before, int after)
    {
        Header.CurrentStamina = before;
        Assert.Equal(after, RankProgress.Announce(new PlayerRankModel { rank = 2, maxEnergy = 100 }).AfterCurrentStamina);
    }

    static UserModel Player(int hatched, int exp = 0) => new() { rank = 1, exp = exp, totalHatchedEggCount = hatched };

    static FilledEgg Egg(ulong id) => new(new UserEggModel { id = id }, new EggModel(), DateTime.MinValue);

    static Reply Answer(UserModel player, int[]? taken = null, bool isValid = true) => Replies.Success(WireJson.Write(
        new WorldTreeUpdateStatusResponse { user = player, resultHatchedUserEggIds = taken ?? [], isValidRequestForAddCount = isValid }));

    void StayAtHome(int seconds)
    {
        for (var end = Time.UtcNow.AddSeconds(seconds); Time.UtcNow < end; Game.Steps()) report.SendIfDue();
    }
}
