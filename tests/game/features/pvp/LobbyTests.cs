using Quillmoor.Desktop;
using static Quillmoor.Api.Caches;

namespace Quillmoor.Tests;

/// <summary>The lobby of ranked matches against the local server.</summary>
[Trait("Pace", "Slow")]
public sealed class LobbyTests : IDisposable
{
    const string ArenaTea = "Item:4";

    readonly TestGame game = TestGame.Start(Account.Veteran);

    public void Dispose() => game.Dispose();

    [Fact]
    public void Without_energy_both_battles_offer_a_potion_which_counts_only_if_the_server_agrees()
    {
        game.GoToLobby();
        game.Do("set match energy 0", $"set \"{ArenaTea} 2\"", "restart");
        game.GoHome();
        game.Do("tap PvP", "wait for Recovery", "tap FreeBattle", "see #GACHA_TEXT48", "tap No", "tap RatedBattle", "tap Yes");

        game.Do("fail /item/consume with notify", "tap 1st #GACHA_TEXT40", "tap Yes", "wait 1s", "don't see #GACHA_TEXT46", "tap Yes");
        Assert.Equal((0, 2), (game.Server.Player.MatchEnergy, game.Server.Player.Count(ArenaTea)));

        game.Do("fail /item/consume with cut", "tap 1st #GACHA_TEXT40", "tap Yes", "wait for #GACHA_TEXT46", "tap Yes");
        game.Do("don't see Recovery", "tap FreeBattle", "wait for PartyCard");
        Assert.Equal((5, 1), (game.Server.Player.MatchEnergy, game.Server.Player.Count(ArenaTea)));
        Assert.Equal(PvPBattleType.FREE, Pvp.GetPvpBattleType());
    }

    [Fact]
    public void Energy_and_the_battles_of_the_day_come_back_while_the_page_is_open()
    {
        game.GoToLobby();
        var standing = Pvp.GetUserPvpBattleSeasons()[0];
        standing.rankingBattleCurrentCount = 0;
        standing.endRecoveryEnergyAt = WireTime.Format(Time.UtcNow.AddMinutes(50));
        game.Do("see #PVP_MAINMENU_TEXT33", "see Refill", "tap RatedBattle", "see #SYSTEM_MESSAGE69", "tap #OK");

        game.Do("skip 10m", "wait until Refill is gone");
        Assert.Contains(Eyes.Words, words => words.Contains("39:5"));
        game.Skip(GameDay.EndOf(Time.UtcNow) - Time.UtcNow - TimeSpan.FromSeconds(5));
        game.Do("wait 1s");
        Pvp.GetUserPvpBattleSeasons()[0].rankingBattleCurrentCount = 0;
        game.Do("see #PVP_MAINMENU_TEXT33", "don't see Recovery", "wait 5s for \"10 of 10\"");
    }

    [Fact]
    public void A_season_may_close_its_free_battles_and_need_not_limit_the_rated_ones()
    {
        game.GoToLobby();
        var season = Pvp.GetActivePvpBattleSeasons()[0];
        season.freeBattleStartAt = season.startAt;
        season.freeBattleEndAt = WireTime.Format(Time.UtcNow.AddSeconds(3));
        season.rankingBattleMaxCount = -1;
        game.Do("wait until #PVP_MAINMENU_TEXT32 is gone", "don't see #PVP_MAINMENU_TEXT9", "wait 5s for #PVP_MAINMENU_TEXT9");
        game.Do("tap FreeBattle", "see #SYSTEM_MESSAGE50", "tap #OK", "tap RatedBattle", "wait for PartyCard");
    }

    [Fact]
    public void The_third_match_that_is_left_costs_rate_and_the_page_shows_what_the_server_holds()
    {
        game.GoToLobby();
        game.Do("set rate 1320");
        foreach (var (notice, rate) in new[] { ("SYSTEM_MESSAGE67", 1320), ("SYSTEM_MESSAGE67", 1320), ("SYSTEM_MESSAGE68", 1290) })
        {
            game.StartMatch();
            game.Do("wait for #DUEL_FIGHTING", "restart");
            game.GoHome();
            game.Do("tap PvP", $"wait for #{notice}", "tap #OK", $"see \"{rate}\"");
        }
        game.Do("see \"10\""); // To the next crown, of 1300.
        game.Do("tap Rewards", "see \"1100–1299\"", "see OwnBand", "tap Back");
        game.Do("tap Missions", "wait for Mission", "tap Back", "wait for \"1290\"", "wait 1s", "don't see #OK");
    }

    [Fact]
    public void A_match_counts_if_the_game_is_closed_while_its_last_blow_is_shown()
    {
        game.GoToLobby();
        var battle = game.StartMatch().Battle;
        game.Do("wait for #DUEL_FIGHTING");
        var duel = battle.Duel;
        PvpUserParty[] sides = [duel.MyParty, duel.OpponentParty];
        while (!Array.Exists(sides, side => side.PvpBattleParties.All(party => party.IsAllDead()))) game.Steps();
        Assert.False(duel.IsDecided);

        Boot.Leave();
        game.Steps(5);
        game.Do("restart");
        game.GoHome();
        game.Do("tap PvP", "wait for Rewards", "wait 1s", "don't see #OK");
    }

    [Fact]
    public void However_slow_the_line_a_match_that_was_left_is_told_of_before_the_next_is_made()
    {
        game.GoToLobby();
        game.StartMatch();
        game.Do("wait for #DUEL_FIGHTING", "restart");
        game.GoHome();
        game.Do("delay /pvpBattle/getRewardInfo by 5s", "tap PvP", "wait 2s", "can't tap RatedBattle", "wait for #SYSTEM_MESSAGE67");
        game.Do("tap #OK", "tap RatedBattle", "tap Start", "tap Yes", "wait for BattleStart");
    }

    [Theory]
    [InlineData("getRewardInfo", "Rewards", "OwnBand")]
    [InlineData("getRankingInfo", "Ranking", "OwnRow")]
    [InlineData("getRanking", "Ranking", "OwnRow")]
    [InlineData("getBattleSeasonLog", "Log", "Match")]
    [InlineData("getFriendList", "Friends", "Fight")]
    public void A_panel_whose_call_is_refused_can_be_left_and_is_filled_the_next_time(string call, string panel, string filling)
    {
        game.GoToLobby();
        game.Do($"fail /pvpBattle/{call} with notify always", "tap Missions", "wait for Mission", "tap Back");
        game.Do("wait for RatedBattle", "wait 1s", "tap Yes if there");

        game.Do($"tap {panel}", "tap Yes", $"don't see {filling}", "tap Back", "see #PVP_MAINMENU_TITLE");
        game.Do("mend the server", $"tap {panel}", $"wait for {filling}");
    }

    [Fact]
    public void A_lobby_that_gets_no_answer_leads_home_and_does_not_say_that_the_season_is_over()
    {
        game.GoToLobby();
        game.Do("fail /pvpBattle/showTop with notify", "tap News", "wait until Lobby is gone", "tap Back");
        game.Do("tap Yes", "wait for Quest", "don't see #SYSTEM_MESSAGE63");
    }
}
