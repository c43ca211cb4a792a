using Quillmoor.Desktop;

namespace Quillmoor.Tests;

/// <summary>Whole matches, in the real scene and against the local server.</summary>
[Trait("Pace", "Slow")]
public sealed class MatchTests : IDisposable
{
    TestGame game = NewGame();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_seeded_match_tells_the_same_log_at_any_speed_and_its_replay_can_be_read()
    {
        string[] slow = LogOf(Fight(speed: 1));
        game.Dispose();
        game = NewGame();
        var match = Fight(speed: 3);
        Assert.Equal(slow, LogOf(match));
        Assert.Equal(("BATTLE START", "BATTLE END"), (slow[0], slow[^1]));
        Assert.Equal(1, Time.Scale);

        game.Do("wait for Onwards");
        var replay = new StringWriter();
        string folder = Launch.ServerFolderOf(Stage.Current.Platform.Folders);
        Assert.Equal(0, BattleCommand.Run(new CommandLine(["--replay", "latest", "--data", folder]), replay));
        Assert.Contains(match.OpponentParty.Name, replay.ToString());
    }

    [Fact]
    public void Without_auto_a_match_waits_for_each_tap()
    {
        Preferences.SetInt("PvP_IsAuto", 0);
        var log = game.StartMatch().Battle.Log.Whole;
        game.Do("wait for #INGAME_TAP");
        Assert.Single(log);

        game.Do("tap Field", "wait until #INGAME_TAP is gone", "wait for #INGAME_TAP");
        int rows = log.Count;
        game.Do("wait 5s");
        Assert.True(rows > 1);
        Assert.Equal(rows, log.Count);

        game.Do("tap Auto", "wait 5s");
        Assert.True(log.Count > rows);
    }

    [Fact]
    public void A_choice_of_party_is_dropped_by_a_second_tap_and_by_the_automatic_change()
    {
        Preferences.SetInt("PvP_IsAuto", 0);
        var hud = game.StartMatch(PvPBattleType.FREE).PvpMenuContext;
        game.Do("wait for #INGAME_TAP");
        (string Step, int Chosen)[] steps =
        [
            ("tap \"Party 2\"", 2), ("tap \"Party 3\"", 3), ("tap \"Party 3\"", 0),
            ("tap \"Party 2\"", 2), ("tap AutoChange", 0), ("tap \"Party 2\"", 0),
        ];
        foreach (var (step, chosen) in steps)
        {
            game.Do(step);
            Assert.Equal(chosen, hud.Partys.SingleOrDefault(row => row.IsSelected)?.PartyNumber ?? 0);
            Assert.Equal((chosen != 0, chosen), (hud.IsChangeParty, hud.ChangePartyNumber));
        }

        game.Do("tap Speed");
        Assert.Equal((1, 3), (Preferences.GetInt("PvpFree_IsAutoMode"), Preferences.GetInt("PvPFree_GameSpeed")));
        Assert.False(Preferences.HasKey("PvP_GameSpeed"));
    }

    [Fact]
    public void A_party_that_leaves_the_field_can_be_called_back_at_once()
    {
        var match = game.StartMatch(PvPBattleType.FREE);
        game.Do("wait for #DUEL_FIGHTING", "tap \"Party 3\"", "see #DUEL_HINT_CHOSEN", "wait 2m for #DUEL_HINT_CHOOSE");
        Assert.Equal(1, match.PvpMenuContext.ActiveParty?.PartyNumber);

        game.Do("tap \"Party 2\"", "tap \"Party 1\"", "see #DUEL_HINT_CHOSEN", "wait 2m for #DUEL_HINT_CHOOSE", "wait 4s");
        Assert.Equal(["Your party 3 steps in!", "Your party 1 steps in!"], LogOf(match).Where(line => line.StartsWith("Your party")));
    }

    [Theory]
    [InlineData("fail /pvpBattle/startBattle with notify")]
    [InlineData("fail /pvpBattle/endBattle with notify")]
    public void A_refused_call_leads_back_to_the_lobby_at_normal_speed(string fault)
    {
        Preferences.SetInt("PvP_GameSpeed", 3);
        game.LogInQuickly();
        game.Do("set rate 2400", fault);
        game.StartMatch();
        game.Do("wait 10m for #CLOSE", "tap #CLOSE", "wait 1s", "tap #RESULT_GIVE_UP if there");
        game.WaitUntil("the lobby", () => SceneLoader.Current is PvPMainMenuScene);
        Assert.Equal((1, false), (Time.Scale, Caches.Pvp.GetIsPvpBattle()));
    }

    [Fact]
    public void A_win_that_the_server_could_not_save_is_sent_again_and_counts_once()
    {
        game.LogInQuickly();
        game.Do("set rate 1000", "fail /pvpBattle/endBattle with notify 2 times");
        Fight(speed: 3);
        game.Do("tap #CLOSE", "tap #RESULT_SEND_AGAIN", "tap #CLOSE", "tap #RESULT_SEND_AGAIN", "wait for #RESULT_WIN");
        game.Do("tap Onwards", "tap #OK until #DUEL_REWARDS", "tap Onwards");
        game.WaitUntil("the new rate", () => Caches.Pvp.GetPlayerRate() != 1000);
        Assert.InRange(Caches.Pvp.GetPlayerRate(), 1010, 1025);
    }

    [Fact]
    public void A_result_for_another_battle_counts_as_lost_and_shows_no_victory()
    {
        Preferences.SetInt("PvP_GameSpeed", 3);
        game.StartMatch();
        Caches.Pvp.SetUserPvpBattleLogId(Caches.Pvp.UserPvpBattleLogId + 1);
        game.Do("wait 10m for #DUEL_OVERTAKEN", "don't see Onwards", "tap #OK");
        game.WaitUntil("the lobby", () => SceneLoader.Current is PvPMainMenuScene);
    }

    [Fact]
    public void An_error_that_leads_away_ends_the_match_and_its_speed()
    {
        Preferences.SetInt("PvP_GameSpeed", 3);
        var log = game.StartMatch().Battle.Log.Whole;
        game.WaitUntil("some turns", () => log.Count > 20);
        Assert.Equal((3, true), (Time.Scale, Caches.Pvp.GetIsPvpBattle()));

        SystemManager.Instance.BackToPvpTop();
        game.WaitUntil("the lobby", () => SceneLoader.Current is PvPMainMenuScene);
        Assert.Equal((1, false), (Time.Scale, Caches.Pvp.GetIsPvpBattle()));
    }

    [Fact]
    public void A_new_rank_comes_first_then_a_show_for_each_new_monster_then_all_finds_and_the_time_bonus()
    {
        game.LogInQuickly();
        game.Do("set rate 1000");
        var match = Fight(speed: 3);
        game.Do("wait for #RESULT_WIN");
        var before = match.Battle.Before;
        before.BeforeUser.rank--;
        before.NotNewMonsterIds.ExceptWith([1, 2]);
        before.NotNewMonsterIds.Add(3);
        int eggId = game.Server.Content.Items.EggsByRarity.First().id;

        match.ChangeState(PvpStateType.Reward, new PvpBattleEndBattleResponse
        {
            rateDiff = 20,
            timeBonus = 5,
            hatchResults = [Hatch(1), Hatch(3), Hatch(2), Hatch(3)],
        });
        game.Do("wait for #STAMINA_MAX", "tap #OK");
        foreach (int id in (int[])[1, 2]) game.Do($"wait for \"{NameOf(id)}\"", "don't see Finds", "tap #OK");
        game.Do($"wait for \"{NameOf(3)}\"", "wait for #DUEL_TIME_BONUS", "wait for \"1025\"", "tap Onwards");
        game.WaitUntil("the lobby", () => SceneLoader.Current is PvPMainMenuScene);

        static string NameOf(int id) => Caches.Master.GetMonster(id)?.GetName() ?? "";

        EggHatchResultModel Hatch(int id) =>
            new() { eggId = eggId, rewardItem = new() { gameObjectType = GameObjectType.Monster, gameObjectId = id } };
    }

    static TestGame NewGame() => new(new PlaySetup { Account = Account.Veteran, Page = Boot.EmptyPage });

    PvpStateManager Fight(int speed)
    {
        Preferences.SetInt("PvP_GameSpeed", speed);
        Preferences.SetInt("PvP_IsAutoMode", 1);
        var match = game.StartMatch();
        game.Steps();
        Assert.Equal((speed, true), (match.PvpMenuContext.GameSpeed, match.PvpMenuContext.IsAutoMode));
        while (match.CurrentState is not PvpStateResult) game.Steps();
        return match;
    }

    static string[] LogOf(PvpStateManager match) => match.Battle.Log.Whole.Lines();
}
