/*
 * Plays quests in the full game while chosen server calls fail, then compares the server's player
 * with what the screen shows. Each fault is set before the action that will run into it, and the
 * taps that follow dismiss the message or ask for another try. A setting to skip battles lets the
 * winning tests reach the result without play.
 */
using Quillmoor.Desktop;

namespace Quillmoor.Tests;

/// <summary>Whichever call of a quest fails, and however: the player pays once, is paid once, and goes on.</summary>
[Trait("Pace", "Slow")]
public sealed class QuestFaultTests : IDisposable
{
    const int QuestId = 1, Cost = 3, Gold = 120, Stamina = 50;

    readonly TestGame game = TestGame.Start(Account.Veteran);

    public QuestFaultTests() => game.GoHome();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The faults strike before, during and after the payment: the start takes the stamina, and the
    /// end grants the gold and the clear. The extra commands are the taps that each fault calls
    /// for; a cut start needs none.
    /// </summary>
    [Theory]
    [InlineData("fail /quest/startQuest with cut")]
    [InlineData("fail /monster/bookList with notify", "tap #CLOSE")]
    [InlineData("fail /quest/list with notify", "tap #CLOSE")]
    [InlineData("fail /quest/endQuest with cut 5 times", "tap #OK")]
    [InlineData("fail /quest/endQuest with garbage", "tap #OK")]
    [InlineData("fail /quest/endQuest with retry", "tap #OK")]
    [InlineData("fail /quest/endQuest with notdisplay 2 times", "tap #RESULT_SEND_AGAIN", "wait 1s", "tap #RESULT_SEND_AGAIN")]
    public void A_win_counts_once(string fault, params string[] answers)
    {
        game.Do("set \"Gold 0\"", $"set stamina {Stamina}");
        // The veteran may have cleared this quest before, so the test compares with the count from
        // before the win.
        int clears = game.Server.Player.Clears(QuestId);
        Preferences.SetInt("QUEST_IsSkip", 1);

        game.Do([fault, $"start quest {QuestId}", .. answers, "wait for #RESULT_WIN", $"see \"+{Gold}\"", "tap #NEXT until #INGAME_TEXT6"]);

        var player = game.Server.Player;
        // Exact sums reveal a double charge or reward after a repeated call: 50 less 3 stamina,
        // 120 gold and one more clear.
        Assert.Equal((Gold, Stamina - Cost, clears + 1), (player.User.gold, player.User.energy, player.Clears(QuestId)));
        Assert.Equal(Gold, SystemManager.Instance.Header.Gold);
        // A quest still under way would mean that the server has not settled the win.
        Assert.Null(player.QuestUnderWay);
    }

    [Fact]
    public void Only_a_first_clears_present_is_told_of_though_the_quest_list_has_failed()
    {
        Preferences.SetInt("QUEST_IsSkip", 1);
        Win();
        game.Do("see #RESULT_PRESENT");
        Win();
        game.Do("don't see #RESULT_PRESENT");

        // The fault is set again for each win, so neither run gets the list and the difference
        // cannot come from it.
        void Win() => game.Do("fail /quest/list with notify", "start quest 101", "tap #CLOSE", "tap #NEXT until #RESULT_REWARDS");
    }

    [Fact]
    public void Without_the_monster_book_nobody_in_the_box_counts_as_new()
    {
        game.Do("fail /monster/bookList with notify");
        var scene = game.StartQuest(QuestId);
        game.Do("tap #CLOSE", "wait for #INGAME_AUTO");
        // The book is what tells known monsters, and without it the box has to stand in. Superset
        // allows further ids but requires each owned one.
        Assert.Superset(game.Server.Player.Monsters.Select(monster => monster.monsterId).ToHashSet(), scene.NotNewMonsterIds);
    }

    [Fact]
    public void A_quest_that_has_ended_during_its_battle_is_not_reported()
    {
        game.Do("start quest 101", "tap Skip", "skip 12d", "wait for #QUEST_ENDED_IN_BATTLE", "tap #OK", "wait for Start");
        // No clear is counted and the server still holds the quest as under way, which shows that
        // no end was sent.
        Assert.Equal((0, 101), (game.Server.Player.Clears(101), game.Server.Player.QuestUnderWay?.questId));
    }
}
