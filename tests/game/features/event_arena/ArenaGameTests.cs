using Quillmoor.Desktop;
using Quillmoor.Server;
using static Quillmoor.Api.Caches;

namespace Quillmoor.Tests;

/// <summary>The veteran in the arena, by hand and in auto-play, checked against the server's books.</summary>
[Trait("Pace", "Slow")]
public sealed class ArenaGameTests : IDisposable
{
    const string Tea = "Item:5";
    const int SureWin = 900, SureLoss = 2400;

    static readonly DateTime Closes = new(2030, 1, 5, 3, 0, 0, DateTimeKind.Utc);

    readonly TestGame game = TestGame.Start(Account.Veteran);

    Arrange Books => game.Server.Player;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Auto_play_drinks_only_at_no_energy_and_stops_when_both_are_gone()
    {
        Books.Set($"{Tea} 1");
        Repeat(SureWin, energy: 1);
        game.Do("wait for #DUEL_VERSUS");
        var battlefield = SceneLoader.Current;
        Assert.Equal(1, AutoPlayController.RemainPotion);

        game.Do("wait 8m for #AUTOPLAY_END2");
        Assert.Same(battlefield, SceneLoader.Current);
        Assert.Equal((4, 0), (AutoPlayController.TotalWinCount, AutoPlayController.RemainPotion));
        Assert.Equal(Books.ArenaStanding.rate, Pvp.ActiveUserEventArena.rate);
        game.Do("tap #OK", "tap Close", "wait for Refill");
    }

    [Theory]
    [InlineData("defeats", "#AUTOPLAY_END7")]
    [InlineData("box", "#AUTOPLAY_END1")]
    [InlineData("nobody", "#AUTOPLAY_END8")]
    [InlineData("close", "#EVENTARENA_AUTOPLAY_CLOSED")]
    [InlineData("refusal", "#AUTOPLAY_END5")]
    public void Auto_play_stops_with_its_reason_and_pays_for_no_battle_that_it_does_not_fight(string trouble, string message)
    {
        if (trouble == "close") game.Skip(Closes - Time.UtcNow - TimeSpan.FromMinutes(4));
        if (trouble == "nobody") ThinTheFieldTo(rivals: 1);
        Repeat(trouble == "defeats" ? SureLoss : SureWin, energy: 5);
        game.Do("wait for #DUEL_VERSUS");
        if (trouble == "box") Books.FillBox();
        if (trouble == "refusal") game.Do("fail /pvpBattleEvent/consumePvpStamina with notify always");
        if (trouble == "close")
        {
            game.WaitUntil("the win", () => AutoPlayController.TotalWinCount == 1, TimeSpan.FromMinutes(2));
            game.Skip(TimeSpan.FromMinutes(4));
        }

        game.Do($"wait 5m for {message}");
        int battles = AutoPlayController.TotalWinCount + AutoPlayController.TotalLoseCount;
        Assert.Equal(trouble == "defeats" ? 3 : 1, battles);
        Assert.Equal(5 - battles, Books.ArenaStanding.currentEnergy);
        Assert.Equal(Books.ArenaStanding.rate, Pvp.ActiveUserEventArena.rate);
        game.Do("tap Yes", "wait 1s", "tap Yes if there", "wait 2s", "tap Close", "wait for Stage");
    }

    [Fact]
    public void An_event_that_closes_during_a_battle_of_a_run_ends_it_and_pays_nothing()
    {
        Repeat(SureWin, energy: 5);
        game.Do("wait for #DUEL_VERSUS");
        int gold = Books.Count("Gold");
        game.Skip(Closes - Time.UtcNow);

        game.Do("wait 2m for #DUEL_TOO_LATE");
        Assert.False(AutoPlayController.IsPlaying);
        Assert.Equal((0, SureWin, gold), (AutoPlayController.TotalWinCount, Books.ArenaStanding.rate, Books.Count("Gold")));
        game.Do("tap Yes", "tap Close", "wait for Lobby");
    }

    [Fact]
    public void A_battle_that_is_stopped_waits_behind_the_panel_and_is_finished_by_hand()
    {
        Repeat(SureWin, energy: 5);
        game.Do("wait for #DUEL_VERSUS", "tap Stop", "wait 30s", "don't see #RESULT_WIN", "tap Close");
        game.Do("wait 2m for #RESULT_WIN", "wait 5s", "tap Onwards", "tap #OK until #DUEL_REWARDS", "tap Onwards", "wait for Stage");
        Assert.Equal(4, Books.ArenaStanding.currentEnergy);
    }

    [Fact]
    public void A_run_that_is_stopped_while_it_looks_for_an_opponent_pays_for_no_battle()
    {
        game.Do("delay /pvpBattleEvent/searchBattleTargets by 5s");
        Repeat(SureWin, energy: 5);
        game.Do("tap Stop", "wait 10s");
        Assert.Equal(5, Books.ArenaStanding.currentEnergy);
        game.Do("tap Close", "wait for Auto");
    }

    [Theory]
    [InlineData("searchBattleTargets")]
    [InlineData("consumePvpStamina")]
    [InlineData("startBattle")]
    public void A_refusal_on_the_way_in_costs_nothing_and_leaves_the_arena_usable(string call)
    {
        Enter(SureWin);
        game.Do($"fail /pvpBattleEvent/{call} with notify", "tap Battle", "tap Start", "tap Yes", "wait 1s");
        if (call == "startBattle") game.Do("tap BattleStart");
        game.Do("tap #CLOSE", "wait 3s", "tap Battle if there", "tap Start", "tap Yes", "wait for BattleStart");
        Assert.Equal(4, Books.ArenaStanding.currentEnergy);
    }

    [Theory]
    [InlineData("cut 10 times")]
    [InlineData("notify 2 times")]
    public void A_win_that_can_not_be_reported_ends_the_run_and_is_paid_once(string fault)
    {
        Repeat(SureWin, energy: 5);
        int gold = Books.Count("Gold");
        game.Do($"fail /pvpBattleEvent/endBattle with {fault}", "wait 2m for #AUTOPLAY_END5", "tap Yes", "wait 1s", "tap Yes if there", "wait 5s");
        Assert.Equal(0, AutoPlayController.TotalWinCount);

        game.Do("tap Close", "tap #RESULT_SEND_AGAIN", "tap Onwards", "tap #OK until #DUEL_REWARDS", "tap Onwards", "wait for Stage", "wait 2s", "don't see #SYSTEM_MESSAGE67");
        Assert.Equal((gold + 400, 4), (Books.Count("Gold"), Books.ArenaStanding.currentEnergy));
    }

    [Fact]
    public void A_run_passes_a_new_rank_and_a_hatching_and_its_find_is_on_the_panel()
    {
        game.Server.Content.Arena.Present.drops = [Drop.Parse("Monster:122 1"), Drop.Parse("UserExp 300")];
        int rank = Books.User.rank;
        Repeat(SureWin, energy: 5);
        game.Do("wait 2m for #RANK_UP", "wait for #HATCH_MONSTER_TEXT", "wait for #DUEL_VERSUS", "don't see #SYSTEM_MESSAGE56", "tap Stop");
        Assert.True(Books.User.rank > rank);
        Assert.Single(AutoPlayController.Run?.Overlay.Rewards ?? [], find => find is { IsToken: true, Count: 1 });
        game.Do("tap Share", "see #SHARE_SAVED");
    }

    [Fact]
    public void Two_rare_finds_are_followed_by_one_request_for_a_review()
    {
        Stage.Provide(GameSettings.Current with { StorePageUrl = "https://store.example/quillmoor" });
        game.Server.Content.Arena.Present.drops = [Drop.Parse("Monster:122 1"), Drop.Parse("Monster:118 1")];
        Enter(SureWin);
        game.Do("tap Battle", "tap Start", "tap Yes", "tap BattleStart", "tap Speed", "wait 5m for Onwards", "tap Onwards");
        game.Do("tap #OK until #SYSTEM_MESSAGE56", "tap #CANCEL", "wait 2s", "don't see #SYSTEM_MESSAGE56");
    }

    [Fact]
    public void A_page_that_is_left_open_shows_the_final_place_once_the_battles_are_over()
    {
        const int Middling = 1700;
        Enter(Middling);
        int early = Pvp.ActiveUserEventArena.rankOrder;
        game.Skip(Closes - Time.UtcNow);
        game.Do("wait for #EVENT_ARENA_OVER", "wait 1s");
        int final = Pvp.ActiveUserEventArena.rankOrder;
        Assert.NotEqual(early, final);
        game.Do($"see \"{final}\"");
    }

    [Theory]
    [InlineData("tap Battle", "\"This round is over\"")]
    [InlineData("tap Friends, tap 2nd Fight", "Speed")]
    public void A_close_during_the_meeting_ends_a_rated_match_with_its_reason_and_leaves_a_friendly_one(string way, string outcome)
    {
        Enter(SureWin);
        game.Do(way.Split(", "));
        game.Do("tap Start", "tap Yes", "wait for BattleStart");
        game.Skip(Closes - Time.UtcNow);
        game.Do("wait 2s", "tap BattleStart", $"wait for {outcome}");
    }

    [Fact]
    public void A_close_while_a_friendly_match_is_being_made_leaves_it()
    {
        Enter(SureWin);
        game.Do("tap Friends", "tap 2nd Fight", "wait for Start");
        game.Skip(Closes - Time.UtcNow - TimeSpan.FromSeconds(8));
        game.Do("wait 1s", "tap Held if there", "delay /pvpBattleEvent/consumePvpStamina by 15s", "tap Start", "tap Yes", "tap BattleStart", "wait for Speed");
    }

    [Fact]
    public void A_match_that_is_looked_for_while_the_lobby_still_asks_is_not_taken_back()
    {
        Enter(SureWin);
        game.Do("wait 1s", "delay /pvpBattleEvent/showTop by 6s", "skip 1h", "tap Battle", "tap Start", "tap Yes");
        game.Do("wait for BattleStart", "wait 6s", "tap BattleStart", "wait for Speed");
    }

    [Fact]
    public void The_operations_switch_closes_every_way_to_the_arena()
    {
        game.GoHome();
        var settings = game.Server.Content.OperationConfig;
        settings.First(row => row.key == "EnableEventArena").value = "False";
        Master.SetOperationConfigs([.. settings]);
        game.Do("tap Missions", "tap Limited", "don't see \"Lantern Night\"", "tap Back");
        game.Do("tap PvP", "wait for Parties", "wait 2s", "don't see EventArena");
        SystemManager.Instance.BackToEventArenaTop();
        game.Do("wait for #EVENT_ARENA_END_DIALOG", "tap #OK", "wait for Quest");
    }

    [Fact]
    public void Kin_fight_together_in_the_cup_until_an_evolution_bars_one_of_them()
    {
        const int Kogaribi = 8;
        game.Skip(TimeSpan.FromDays(7));
        Books.GiveMonster(Kogaribi, level: 1);
        Books.GiveMonster(Kogaribi, level: 1);
        Enter(SureWin);
        game.Do("tap Battle", "tap Attack2", "tap Edit", "tap 1st Cell", "tap 2nd Cell", "tap Save", "tap Start", "tap Yes");
        game.Do("tap BattleStart", "tap Speed", "wait 5m for Onwards");
        var duel = Assert.IsType<EventArenaScene>(SceneLoader.Current).Manager?.Battle.Duel;
        Assert.Equal([Kogaribi, Kogaribi], duel?.PartyOf(BattleSide.Player).Units.Select(unit => unit.MonsterModel.id));

        // The box lists the newest first, and the win may have brought an egg.
        string kogaribi = Books.Monsters[^1].monsterId == Kogaribi ? "1st Cell" : "2nd Cell";
        game.Do("tap Onwards", "tap #OK until Onwards", "tap Onwards if there", "tap #MAINMENU_TEXT1", $"tap {kogaribi}");
        game.Do("tap Evolution", "tap Evolve", "tap Yes", "tap #YES beside #EVOLUTION_LEAVES_ARENA", "tap Next");
        game.Do("see #EVENTARENA_LIMIT_EXCLUDE", "tap Yes", "wait for Grow", "tap Back", "wait for Capacity", "tap Back", "tap Battle", "wait for Edit");
        Assert.Single(VersusParties.Find(MonsterPartyType.EventArenaAttack2, number: 1)?.userMonsterIds ?? [], id => id != 0);
    }

    [Fact]
    public void A_run_that_finds_nobody_at_its_start_ends_without_a_panel()
    {
        ThinTheFieldTo(rivals: 0);
        Repeat(SureWin, energy: 5);
        game.Do("wait for #EVENT_ARENA_TARGET_NOT_FOUND", "don't see #AUTOPLAYRESULT_TITLE", "tap Yes", "tap Battle");
        Assert.False(AutoPlayController.IsPlaying);
    }

    [Fact]
    public void Leaving_a_battle_puts_the_lanterns_out_and_the_fourth_time_costs_rate()
    {
        Enter(SureWin);
        for (int time = 1; time <= 4; time++)
        {
            game.Do("tap Battle", "tap Start", "tap Yes", "tap BattleStart", "tap Speed");
            SystemManager.Instance.BackToEventArenaTop();
            game.Do("wait for \"A battle was cut short\"", $"see \"{(time < 4 ? "Once that reaches" : "That is 4 or more")}\"", "see \"winning streak ends each time\"");
            CacheEvents.Instance.Refetches++; // Behind the notice, the page asks for the rate again.
            game.Do("wait 1s", "tap Yes", "wait 1s", "don't see Lit");
            Assert.Equal(1, Time.Scale);
        }

        Assert.Equal(SureWin - 50, Books.ArenaStanding.rate);
        game.Do($"see \"{SureWin - 50}\"", "tap Log", "see #EVENT_ARENA_LOG_CANCELLED", "see \"-50\"");
    }

    [Fact]
    public void A_battle_with_a_friend_takes_the_chosen_attack_and_has_no_auto_play_price_or_rewards()
    {
        Enter(SureWin);
        game.Do("tap Friends", "tap 2nd Fight", "tap Attack2", "tap Copy", "tap Yes", "wait 1s", "don't see Auto");
        game.Do("tap #PVP_FRIEND_BATTLE", "tap Yes", "tap BattleStart", "tap Speed", "wait 5m for Onwards", "tap Onwards", "wait for Stage");
        Assert.Equal(MonsterPartyType.EventArenaAttack2, Pvp.GetSelectMonsterPartyType());
        Assert.True(Books.ArenaStanding is { rate: SureWin, currentEnergy: 5 });
    }

    [Fact]
    public void The_battle_keeps_the_terms_of_the_event_that_is_on()
    {
        game.Skip(TimeSpan.FromDays(14));
        Books.FormArenaParty();
        Enter(SureWin);
        game.Do("tap Battle", "see \"+2%\"", "tap Start", "tap Yes", "tap BattleStart", "wait for Speed");
        var duel = Assert.IsType<EventArenaScene>(SceneLoader.Current).Manager?.Battle.Duel;
        var units = duel?.PartyOf(BattleSide.Player).Units.ToList() ?? [];
        Assert.All(units.SelectMany(unit => unit.Skills), skill => Assert.Equal(2, skill.Turn));

        game.WaitUntil("the defenders' party skill", () => units.Exists(unit => unit.Has(PassiveEffectType.SpeedDown)));
        Assert.All(units, unit => Assert.Equal(2, unit.Find(PassiveEffectType.AttackBoost)?.Amount));
    }

    void Enter(int rate)
    {
        Books.SetArenaRate(rate);
        game.GoHome();
        game.Do("tap EventArena", "wait for Stage", "wait 1s", "tap Held if there");
    }

    void Repeat(int rate, int energy)
    {
        Books.SetArenaEnergy(energy);
        Enter(rate);
        game.Do("tap Battle", "tap Auto", "wait 1s", "tap Most", "tap Yes");
    }

    /// <summary>Moves on to the event's next run, for which all other made-up players are too high in rank.</summary>
    void ThinTheFieldTo(int rivals)
    {
        var others = game.Server.Content.Others;
        foreach (var (index, rival) in others.Rivals.Index()) rival.strength = index < rivals ? 1 : Rival.Champion;
        others.Contest("arena").highestRank = 10;
        game.Skip(TimeSpan.FromDays(21));
    }
}
