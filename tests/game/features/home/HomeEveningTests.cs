using Quillmoor.Desktop;

namespace Quillmoor.Tests;

[Trait("Pace", "Slow")]
public sealed class HomeEveningTests
{
    [Fact]
    public void After_many_fields_of_eggs_the_header_shows_what_the_server_has_paid()
    {
        using var game = TestGame.Start(Account.Veteran);
        game.Do("give \"UserExp 130\"");
        game.GoHome();
        var before = game.Server.Player.User;

        for (int round = 0; round < 5; round++)
        {
            game.Do("skip 4m", "wait 1s");
            HatchEveryEgg(game);
        }
        game.Do("wait 12s");

        var (header, player) = (SystemManager.Instance.Header, game.Server.Player.User);
        Assert.Equal((player.rank, player.exp, player.gold), (header.Rank, header.CurrentExp, header.Gold));
        Assert.InRange(player.totalHatchedEggCount - before.totalHatchedEggCount, 5 * 14 + 1, 5 * 15);
        Assert.True(player.rank > before.rank && player.gold > before.gold, "The evening should have brought a rank and some gold.");
    }

    [Fact]
    public void Eggs_that_have_hatched_just_before_the_program_ends_are_counted()
    {
        using var game = TestGame.Start(Account.Veteran);
        game.GoHome();
        game.Do("wait 1s", "tap at 300 320", "tap at 590 320");
        int counted = game.Server.Player.User.totalHatchedEggCount;

        Boot.Leave();
        game.Do("wait 1s");

        Assert.Equal(counted + 2, game.Server.Player.User.totalHatchedEggCount);
    }

    [Fact]
    public void Reminders_also_come_if_the_game_was_closed_meanwhile()
    {
        using var game = TestGame.Start(Account.Veteran);
        game.GoHome();
        game.Do("wait 1s", "tap at 518 432", "tap Skip", "tap OK", "set stamina 20", "restart");
        game.GoHome();
        Assert.DoesNotContain(game.Logged, IsReminder);

        game.Do("skip 2h", "wait 1s");
        Assert.Equal(
            ["Reminder: An egg is stirring!", "Reminder: Stamina restored"],
            game.Logged.Where(IsReminder).Select(entry => entry.Message).Order());
    }

    [Fact]
    public void Where_no_desktop_shows_a_reminder_the_game_does_once_nothing_stands_in_front()
    {
        using var game = TestGame.Start(Account.Veteran);
        game.Do("set stamina 20");
        game.GoHome();
        game.Do("tap Tree", "wait for Reminder", "skip 2h", "wait 1s", "don't see #SYSTEM_MESSAGE29");
        game.Do("tap Back", "see #SYSTEM_MESSAGE29", "wait 5s", "don't see #SYSTEM_MESSAGE29");
    }

    [Fact]
    public void A_player_who_was_away_is_told_on_coming_back_unless_another_device_has_spent_the_stamina()
    {
        using var game = TestGame.Start(Account.Veteran);
        game.Do("set stamina 20");
        game.GoHome();
        game.Do("tap Book", "wait for Cell", "skip 2h", "wait 5s", "point at 375 30", "see #SYSTEM_MESSAGE29", "wait 5s");

        game.Do("set stamina 20", "skip 6m", "point at 375 40", "wait 2s", "skip 2h", "set stamina 5", "point at 375 30", "wait 2s");
        game.Do("don't see #SYSTEM_MESSAGE29");
    }

    [Fact]
    public void A_reminder_that_waits_speaks_the_language_chosen_at_the_title_meanwhile()
    {
        using var game = TestGame.Start(Account.Veteran);
        game.Do("set stamina 20");
        game.GoHome();
        SystemManager.Instance.BackToTitle();
        game.Do("tap Splash if there", "tap Japanese", "skip 2h", "wait 1s");
        Assert.Equal("Reminder: スタミナ全回復", Assert.Single(game.Logged, IsReminder).Message);
        game.Do("tap Start", "wait for Quest", "tap Greeting until it is gone", "wait for \"スタミナが全回復しました\"");
    }

    [Fact]
    public void No_reminder_comes_for_stamina_that_a_potion_has_restored()
    {
        using var game = TestGame.Start(Account.Veteran);
        game.Do("set stamina 20", "set \"Item:3 1\"");
        game.GoHome();
        new StaminaItemBox().Open();
        game.Do("tap 3rd #GACHA_TEXT40", "tap Yes", "see #GACHA_TEXT46", "tap Yes", "skip 2h", "wait 1s");
        Assert.DoesNotContain(game.Logged, entry => IsReminder(entry) && entry.Message.Contains("Stamina", StringComparison.Ordinal));
    }

    [Fact]
    public void A_quest_puts_the_reminder_off()
    {
        using var game = TestGame.Start(Account.Veteran);
        var player = game.Server.Player;
        player.SetStamina(game.Server.Content.Ranks[player.User.rank].maxEnergy - 1);
        game.GoHome();
        game.Do("tap Quest", "tap 1st Dungeon", "tap 1st QuestCell", "tap ChooseParty", "tap Start", "tap Yes", "wait for Auto");
        game.Do("skip 4m", "wait 1s");
        Assert.DoesNotContain(game.Logged, entry => IsReminder(entry) && entry.Message.Contains("Stamina", StringComparison.Ordinal));
    }

    static bool IsReminder(LogEntry entry) => entry.Message.StartsWith("Reminder:", StringComparison.Ordinal);

    static void HatchEveryEgg(TestGame game)
    {
        var home = Assert.IsType<MainMenuContext>(SceneLoader.Current?.Object.Children[0].Get<ContextBehaviour>()?.BindContext);
        foreach (var nest in home.Eggs)
        {
            home.Invoke("TouchEgg", nest);
            game.Steps(5);
            while (!SystemManager.Instance.Header.IsOpen) game.Do("tap #OK", "wait 0.5s");
        }
    }
}
