using System.Collections.Concurrent;

namespace Quillmoor.Tests;

public sealed class ServiceTests : HubTest, IDisposable
{
    readonly ConcurrentQueue<string> lines = [];

    public ServiceTests()
    {
        Log.Written += Note;
        AnalyticsClient.Instance.EnableCollection();
    }

    void IDisposable.Dispose()
    {
        Log.Written -= Note;
        Dispose();
    }

    [Fact]
    public void Lists_are_numbered_in_their_place_and_keep_their_kinds()
    {
        var monster = new UserMonsterModel { id = 9, monsterId = 7, level = 3, bp = 120, skillLevel = 1 };
        var reward = new CommonGameObjectParam { gameObjectType = GameObjectType.Monster, gameObjectId = 6, gameObjectAmount = 5 };

        AnalyticsEvents.FinishQuest(4, "win", [monster, null], 120, [reward], 8);
        AnalyticsEvents.EditParty(1, 2, [7, 4], isAuto: true);

        Assert.Equal(
        [
            """finish_quest(quest_id=4, quest_result="win", total_bp=120, monster_1="7,3,120,1,9", """
                + """monster_2="0,0,0,0,0", reward_1="2,6,5", turn=8)""",
            """edit_party(party_id=1, formation_id=2, monster_id_1=7, monster_id_2=4, is_omakase="True")""",
        ], Reported("Analytics"));
    }

    [Fact]
    public void Listed_counts_are_reported_though_the_list_has_a_mistake()
    {
        Hub.Attribution.SetPvpWinSendList("1,x,3");

        for (int win = 0; win < 4; win++) Hub.Attribution.PvpWin();
        Hub.Attribution.PvpFreeWin();
        Hub.Attribution.RankUp(5);

        Assert.Equal(
            ["""af_pvp_win(win_count="1")""", """af_pvp_win(win_count="3")""", """af_pvp_free_win(win_count="1")"""],
            Reported("Attribution"));
    }

    [Fact]
    public void Only_the_first_launch_of_a_later_listed_day_is_reported()
    {
        Hub.Attribution.SetLaunchApplicationSendList("1,2");

        foreach (int hours in new[] { 0, 1, 16, 1, 24 })
        {
            Game.Clock.Advance(TimeSpan.FromHours(hours));
            Game.Steps();
            Hub.Attribution.LaunchApplication();
        }

        Assert.Equal(["""launch_application_2day(launch_day="2")"""], Reported("Attribution"));
    }

    [Theory]
    [InlineData("""{"af_status":"Non-organic","media_source":"owl","campaign":"dawn","is_first_launch":true}""", true, true, "owl", 3)]
    [InlineData("""{"af_status":"Organic","media_source":"owl"}""", true, false, "", 1)]
    [InlineData("""{"af_status":"Other","is_first_launch":true}""", true, true, "", 0)]
    [InlineData("no json", false, false, "", 0)]
    public void Conversion_data_tells_where_the_player_came_from(string json, bool isFinished, bool isFirst, string source, int properties)
    {
        var attribution = Hub.Attribution;

        attribution.onConversionDataSuccess(json);

        Assert.Equal((isFinished, isFirst, source), (attribution.IsConversionFinished, attribution.IsFirstLaunch, attribution.MediaSource));
        Assert.Equal(properties, Reported("Analytics").Length);
    }

    [Fact]
    public void The_link_that_started_the_game_is_noted()
    {
        Hub.Attribution.Initialize();

        Assert.Contains(lines, line => line.EndsWith("""onAppOpenAttribution {"link":"quillmoor://home/"}""", StringComparison.Ordinal));
    }

    [Fact]
    public void Crashes_are_reported_once_and_only_in_listed_scenes()
    {
        Stage.Provide(new GameSettings { CrashReportUrl = new Uri("https://crashes.example/1") });
        Network.Usually = Replies.Text("");
        var reports = SentryHelper.Instance;
        reports.Initialize();
        reports.SetSentryLogOutputScenes("Quest");

        Crash("early");
        StartAt(SceneType.MainMenu);
        Crash("at home");
        StartAt(SceneType.Quest);
        Crash("on a quest");
        Crash("on a quest");
        Crash("Application not responding for at least 5000 ms.");

        Assert.Collection(Network.Sent,
            first => Assert.Contains("early", first.Body), second => Assert.Contains("on a quest", second.Body));

        void Crash(string message) => reports.Report(new LogEntry(LogLevel.Error, message, new InvalidOperationException(message)));
    }

    [Fact]
    public void The_crash_that_ended_the_game_is_reported_at_its_next_start()
    {
        Stage.Provide(new GameSettings { CrashReportUrl = new Uri("https://crashes.example/1") });
        Network.Usually = Replies.Text("");
        using (var ending = new SentryHelper())
        {
            ending.Initialize();
            ending.KeepLast(null, new UnhandledExceptionEventArgs(new InvalidOperationException("the end"), isTerminating: true));
            Assert.Empty(Network.Sent);
        }

        for (int start = 0; start < 2; start++)
        {
            using var next = new SentryHelper();
            next.Initialize();
        }
        Assert.Contains("the end", Assert.Single(Network.Sent).Body);
    }

    void Note(LogEntry entry) => lines.Enqueue(entry.Message);

    string[] Reported(string service) =>
        [.. lines.Where(line => line.StartsWith($"{service}: ", StringComparison.Ordinal)).Select(line => line[(service.Length + 2)..])];
}
