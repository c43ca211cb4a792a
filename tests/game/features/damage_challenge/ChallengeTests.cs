/*
 * Plays a damage challenge through the real pages and compares the battle's log, the result
 * screens and the server's records. The constructor leaves each test on the challenge's page, and
 * SetOut goes on from there into the battle and returns its state manager. Settings, party and
 * faults that must affect the start are therefore arranged before SetOut, and those for the report
 * before the battle is skipped.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Quillmoor.Desktop;
using Quillmoor.Server;

namespace Quillmoor.Tests;

/// <summary>The damage challenge, from the dungeon list to the server's books.</summary>
[Trait("Pace", "Slow")]
public sealed partial class ChallengeTests : IDisposable
{
    const int Challenge = 121;

    readonly TestGame game = TestGame.Start(Account.Veteran);

    public ChallengeTests()
    {
        game.GoHome();
        game.Do("tap Quest", "tap Event", "wait for NextPage", "tap NextPage until it is gone", "tap 2nd Dungeon");
    }

    /// <summary>
    /// Null until the client holds a ranking for the challenge; a comparison such as Own?.ranking
    /// &gt; 0 is then false, so the assertion fails instead of throwing.
    /// </summary>
    static DamageRankingModel? Own => Caches.Master.GetDamageChallengeRanking(Challenge)?.userRankings.Single(row => row.isOwn);

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_total_is_the_sum_of_the_log_and_enters_the_ranking()
    {
        int gold = game.Server.Player.User.gold;
        Assert.Equal(0, Own?.ranking);

        var scene = SetOut();
        game.Do("wait 15s", "tap Skip", "wait for #RESULT_LOG");
        // Adds up the hits on the boss from the text the player reads, independently of the total
        // that the battle keeps.
        int logged = scene.LogContents.OfType<LogContentActionContext>().SelectMany(row => DamageToTheBoss().Matches(row.ResultText))
            .Sum(hit => int.Parse(hit.Groups[1].Value, CultureInfo.InvariantCulture));
        // Guards the comparison below: if the pattern matched nothing, a sum of 0 could agree with
        // a total of 0.
        Assert.True(logged > 1000);
        Assert.Equal((logged, 0), (scene.DamageChallengeWaveContext.TotalDamage, scene.DamageChallengeWaveContext.RemainingTurn));

        Assert.Equal(BGMType.Result, SoundManager.Instance.CurrentType);
        Assert.Equal(scene.LogContents, scene.DamageChallengeLogResultContext.LogContents);
        game.Do("tap #NEXT", $"see \"{logged}\"", "tap #INGAME_TEXT6", "wait for Dungeon", $"see \"{gold + 300}\"");
        Assert.True(Own?.ranking > 0);
        Assert.Equal(logged, Own?.totalDamage);
    }

    [Fact]
    public void A_refused_score_is_not_celebrated_and_is_paid_once_when_sent_again()
    {
        SetOut();
        // The fault is armed before the skip, because the score is reported as soon as the battle
        // ends.
        game.Do("fail /quest/endQuest with notify", "tap Skip", "tap #CLOSE", "see #RESULT_UNSENT_TITLE", "don't see #CHALLENGE_VERDICT");
        Assert.Equal(0, game.Server.Player.Clears(Challenge));

        // Sending again meets a fault too, and the count of exactly 1 shows that repeated attempts
        // are not booked twice.
        game.Do("fail /quest/endQuest with cut", "tap #RESULT_SEND_AGAIN", "wait for #RESULT_LOG");
        Assert.Equal(1, game.Server.Player.Clears(Challenge));
    }

    /// <summary>
    /// Threshold 0 switches sending off, although any score would reach it; 1 is reached and the
    /// maximum is not.
    /// </summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    [InlineData(int.MaxValue, false)]
    public void The_replay_is_sent_only_for_a_score_that_reaches_the_threshold(int threshold, bool isSent)
    {
        game.Server.Content.Quests.Quests[Challenge].row.battleLogSendDamageThreshold = threshold;
        SetOut();
        game.Do("tap Skip", "wait for #RESULT_LOG", "wait 1s");
        Assert.Equal(isSent ? 1 : 0, Replays.In(Launch.ServerFolderOf(Stage.Current.Platform.Folders)).Count);
    }

    [Fact]
    public void A_boss_that_has_beaten_the_whole_party_stays_on_the_last_picture()
    {
        game.Do("form a quest party of \"1@1\"");
        var field = SetOut().Battle.Controller;
        game.Do("wait 2m for #CHALLENGE_OVER", "wait 1s");
        // With the party beaten, the boss must be the only view not dead, and it must stand within
        // this stretch of the picture.
        Assert.InRange(Assert.Single(field.Context.MonsterViews, view => !view.Context.IsDead).Object.WorldPosition.X, 300, 450);
    }

    [Fact]
    public void A_challenge_that_closes_during_the_battle_is_not_reported()
    {
        SetOut();
        game.Do("skip 12d", "tap Skip", "wait for #QUEST_ENDED_IN_BATTLE", "tap #OK", "wait for Start");
        Assert.Equal(0, game.Server.Player.Clears(Challenge));
    }

    [Fact]
    public void A_battle_that_is_torn_away_leaves_the_usual_speed_behind()
    {
        SetOut();
        // Waits until the speed has really been raised; otherwise the final check for 1 would
        // prove nothing.
        game.WaitUntil("the battle's speed", () => Time.Scale > 1);
        SystemManager.Instance.BackToTitle();
        game.Do("wait for Start", "wait 3s");
        Assert.Equal(1, Time.Scale);
    }

    [Fact]
    public void A_ranking_that_does_not_come_opens_no_window_and_its_rows_follow_the_setting()
    {
        // The first tap meets the fault and the second succeeds, so a failed request must leave
        // the button usable.
        game.Do("wait for DamageRanking", "fail /questTotalDamageRanking/getRanking with notify", "tap DamageRanking", "tap #CLOSE");
        game.Do("don't see Top", "tap DamageRanking", "wait for OwnRow");

        // The 0 in the list is an empty place, so two monsters remain.
        var entry = new DamageRankingModel { ranking = 4, monsterIds = "12,0,15", leaderMonsterId = 3 };
        Assert.True(new DamageChallengeRankingContentContext(entry) is { Monsters.Count: 2, IsSetLeader: false });
        // With the settings emptied, the same entry shows its leader instead of its party.
        Caches.Master.SetOperationConfigs([]);
        Assert.True(new DamageChallengeRankingContentContext(entry) is { Monsters.Count: 0, IsSetLeader: true });
    }

    /// <summary>
    /// Tied to the English log line, its markup and this boss's name, so hits on the party are not
    /// counted. Group 1 holds the digits.
    /// </summary>
    [GeneratedRegex("Enemy Yozorakujira takes <b><color=red>([0-9]+)<")]
    private static partial Regex DamageToTheBoss();

    DamageChallengeStateManager SetOut()
    {
        // The scene is cast below, so the battle has to be on screen first, which the wait for
        // Total ensures.
        game.Do("tap ChooseParty", "tap Start", "tap Yes", "wait for Total");
        return Assert.IsType<DamageChallengeStateManager>((SceneLoader.Current as DamageChallengeScene)?.Manager);
    }
}
