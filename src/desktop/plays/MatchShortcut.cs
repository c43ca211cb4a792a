using Quillmoor.Api;
using Quillmoor.Protocol;
using Quillmoor.Screens;
using Quillmoor.Shell;
using static Quillmoor.Api.Caches;

namespace Quillmoor.Desktop;

/// <summary>Straight into a match with the first attack parties, for plays that are not about the way there.</summary>
static class MatchShortcut
{
    const MonsterPartyType Attack = MonsterPartyType.PvpAttack1;
    const int MostSearches = 60;

    /// <summary>Ends when the scene stands, behind its cover.</summary>
    public static PvpStateManager StartMatch(this TestGame game, PvPBattleType type = PvPBattleType.RATE)
    {
        game.LogInQuickly();
        game.Await("the parties", new MonsterPartyListApi { Request = { partyType = $"{(int)Attack}" } }.SendRequest());
        Pvp.SetMatchingUserPvpBattleSeasonId(game.FetchSeason());
        Pvp.SetPvpBattleType(type);
        Pvp.SetSelectMonsterPartyType(Attack);

        game.Await("an opponent", PvpMatching.Search().SendRequest());
        var payment = PvpMatching.ConsumeStamina();
        game.Await("the energy", payment.SendRequest());
        if (!payment.Succeeded) throw new PlayFailure("The server does not grant a match.");
        return game.GoToBattle(SceneType.Pvp, () => (SceneLoader.Current as PvpScene)?.Manager);
    }

    /// <summary>From the parties of ranked matches: searches and cancels, which costs nothing, until that player is found.</summary>
    public static void SearchUntilFound(this TestGame game, string name)
    {
        for (int search = 0; search < MostSearches; search++)
        {
            game.Do("tap Start", "tap Yes", "wait for Cancel", "wait 5 frames");
            if (Pvp.GetMatchingUser().name == name) return;
            game.Do("tap Cancel");
        }
        throw new PlayFailure($"{MostSearches} searches have not found {name}.");
    }

    /// <summary>Does what the lobby does for a match, and returns the season's id.</summary>
    static int FetchSeason(this TestGame game)
    {
        var top = new PvpBattleShowTopApi();
        game.Await("the season", top.SendRequest());
        var standing = Pvp.GetUserPvpBattleSeasons().FirstOrDefault() ?? throw new PlayFailure("No season is running.");
        Pvp.SetPlayerRate(standing.rate);
        Pvp.SetPlayerCrownColor(top.Answer.color);
        return standing.pvpBattleSeasonId;
    }
}
