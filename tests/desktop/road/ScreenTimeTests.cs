/*
 * Plays battles through the real screens and checks that the seconds they take agree with the
 * figures in ScreenTime. One test fights the same quest twice, first watched and then with the
 * skip preference set. The other lets the game repeat a quest by itself and times its wins. Both
 * read the stage's clock and accept a ratio from 0.6 to 1.4.
 */
using Quillmoor.Desktop;
using Quillmoor.Server;

namespace Quillmoor.Tests;

/// <summary>
/// The clock of simulated players against the real screens: whoever changes the pace of battles changes the length of the road.
/// </summary>
[Trait("Pace", "Slow")]
public sealed class ScreenTimeTests : IDisposable
{
    // Three waves, the last with a boss; the second party needs some turns for them.
    const int QuestId = 10, Party = 2;

    readonly TestGame game = TestGame.Start(Account.Veteran);

    static double Now => Stage.Current.Platform.Clock.GetUtcNow().ToUnixTimeMilliseconds() / 1000.0;

    /// <summary>
    /// A turn counts once if at least one of its skill results belongs to a known skill that is not
    /// passive.
    /// </summary>
    static int TurnsRecorded => ReplayController.Recorder.ReplayData.TurnDatas.Count(turn => turn.ActionDatas
        .SelectMany(action => action.ResultDatas).OfType<ReplaySkillResult>()
        .Any(skill => Caches.Master.GetSkill(skill.SkillId) is { categoryType: not SkillModel.PassiveCategory }));

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_watched_turn_a_skipped_battle_and_a_repeated_one_take_as_long_as_simulated_players_need()
    {
        // The left side is evaluated first, so the battle is over before its turns are counted.
        double watched = SecondsOfABattle() / TurnsRecorded;
        Preferences.SetInt("QUEST_IsSkip", 1);
        double skipped = SecondsOfABattle();

        AssertNear(ScreenTime.Action, watched);
        AssertNear(ScreenTime.SkippedBattle, skipped);
    }

    [Fact]
    public void Repeat_wins_as_often_as_simulated_players_believe()
    {
        game.GoHome();
        game.Do("tap Quest", "tap Main", "tap 2nd Dungeon", "tap last QuestCell", "tap ChooseParty", "tap Repeat", "tap Yes");
        WaitForWins(1);
        // Starting after the first win leaves the menus out; the two wins from 1 to 3 are then
        // averaged.
        double start = Now;
        WaitForWins(3);
        AssertNear(ScreenTime.RepeatedBattle, (Now - start) / 2);
    }

    static void AssertNear(double believed, double measured) => Assert.InRange(measured / believed, 0.6, 1.4);

    double SecondsOfABattle()
    {
        var battle = game.StartQuest(QuestId, Party);
        double start = Now;
        battle.FightToTheEnd(() => game.Steps());
        return Now - start;
    }

    void WaitForWins(int count) => game.WaitUntil($"{count} wins", () => AutoPlayController.TotalWinCount >= count, TimeSpan.FromMinutes(2));
}
