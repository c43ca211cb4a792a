namespace Quillmoor.Server.Tests;

public sealed class CalendarTests : ServerTest
{
    const int Festival = 101;
    const int Daybreak = 7;
    const int FestivalMission = 301;
    const int LimitedEvolution = 116;

    [Fact]
    public void An_event_that_comes_round_is_fresh_and_a_clock_put_back_finds_the_old_run_as_it_was_left()
    {
        Player.Give("Gem:99 1000");
        int UseUp()
        {
            int gifts = Player.WaitingPresents.Length;
            WinQuest(Festival);
            CollectMission(FestivalMission);
            for (int draw = 0; draw < 3; draw++) Draw(Daybreak, draws: 1);
            return Player.WaitingPresents.Length - gifts;
        }
        void AssertUsedUp()
        {
            Assert.Equal(1, Player.Clears(Festival));
            AssertRefused(RefusalCode.MissionNotAchieved, () => CollectMission(FestivalMission));
            AssertRefused(RefusalCode.GachaLimitReached, () => Draw(Daybreak, draws: 1));
        }

        Assert.Equal(1, UseUp());
        Restart();
        AssertUsedUp();

        Wait(TimeSpan.FromDays(28));
        Assert.Equal(0, Player.Clears(Festival));
        Clock.Advance(TimeSpan.FromDays(-28));
        AssertUsedUp();

        Wait(TimeSpan.FromDays(28));
        Assert.Equal(1, UseUp());
    }

    [Fact]
    public void A_master_table_that_gets_new_dates_gets_a_new_version()
    {
        (int Version, string Start) Evolution() => (
            Client.Get<GetCommonTableVersionsResponse>("/master/getCommonTableVersions").commonTableVersions.Evolution,
            Client.Get<GetCommonTableResponse>("/master/getCommonTable").commonTables.Evolutions.Single(row => row.id == LimitedEvolution).startAt);

        var first = Evolution();
        Wait(TimeSpan.FromDays(20));
        Assert.Equal(first, Evolution());

        Wait(TimeSpan.FromDays(20));
        Assert.True(Evolution().Version > first.Version);
        Assert.Equal("2030-02-23 00:00:00", Evolution().Start);
    }
}
