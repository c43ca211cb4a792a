namespace Quillmoor.Server;

/// <summary>The profile of a player who has none: blank for a newcomer, else as much of the lost one as can be found.</summary>
static class MissingProfile
{
    public static Profile Make(Player player)
    {
        var profile = new Profile
        {
            name = $"Player {player.Id}",
            mainAddress = player.Transaction.Wallets.Of(player.Id).FirstOrDefault(""),
            gems = new GemModel { id = (int)player.Id, userId = (int)player.Id },
        };
        if (new AnswerLog(player.World.Database).LatestUser(player.Id) is not { } told) return profile;

        profile.name = told.name;
        profile.language = (LanguageType)told.langType;
        profile.rank = told.rank;
        profile.exp = told.exp;
        profile.gold = told.gold;
        profile.gems = told.gem ?? profile.gems;

        // Nobody knows any more how many of them came at home. It only shifts when the next filled egg comes.
        profile.hatchedEggs = told.totalHatchedEggCount;
        profile.boxExpansions = MonsterBox.ExpansionsFor(told.monsterCountInMonsterBox);
        return profile;
    }
}
