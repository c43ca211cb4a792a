using Quillmoor.Api;
using Quillmoor.Protocol;
using Quillmoor.Screens;
using Quillmoor.Server;
using Quillmoor.Shell;

namespace Quillmoor.Desktop;

/// <summary>
/// What the game believes that the player owns is what the server has stored: whoever changes something has told all who show it.
/// They may differ only in what a play has changed behind the game's back, until the game has learned of it.
/// </summary>
sealed class Agreement(TestGame game)
{
    /// <summary>In all four seconds: the header takes its time to count gold up.</summary>
    const int Patience = 40, FramesBetweenLooks = 3;

    readonly HashSet<string> excused = [];
    readonly Dictionary<string, string> differences = [];

    /// <exception cref="PlayFailure">They differ, and go on to.</exception>
    public void Check()
    {
        for (int look = 0; ; look++)
        {
            Compare();
            excused.IntersectWith(differences.Keys);
            if (differences.Keys.Except(excused).FirstOrDefault() is not { } first) return;
            if (look == Patience) throw new PlayFailure($"The game and the server disagree on {first}: {differences[first]}.");
            game.Steps(FramesBetweenLooks);
        }
    }

    /// <summary>Changes something on the server of which the game is not told.</summary>
    public void Arrange(Action<Arrange> change)
    {
        Compare();
        string[] before = [.. differences.Keys];
        change(game.Server.Player);
        Compare();
        excused.UnionWith(differences.Keys.Except(before));
    }

    void Compare()
    {
        differences.Clear();
        var known = Caches.User;
        // The title still has what an earlier login told, and the game asks anew behind it.
        if (!game.IsServed || known.User.id == 0 || SceneLoader.Current?.SceneType == SceneType.Title) return;

        var stored = game.Server.Player;
        ComparePlayer(known.User, stored.User);
        CompareHeader(SystemManager.Instance.Header, stored.User);

        UserMonsterModel[] monsters = [.. stored.Monsters.Where(row => row.isInMonsterBox)];
        UserStarModel[] stars = [.. stored.Stars.Where(row => row.deleteFlag == 0)];
        CompareRows(
            "monster", known.GetUserMonsters().Where(row => row.isInMonsterBox), monsters, known.KnowsAllMonsters, row => row.id, Describe);
        CompareRows("star", known.GetUserStars().Where(row => row.deleteFlag == 0), stars, known.KnowsAllStars, row => row.id, Describe);
        CompareRows(
            "item", known.GetUserItems(), stored.Items, known.KnowsAllItems, row => row.itemId, row => row.amount > 0 ? $"{row.amount}" : null);
        CompareLists(monsters, stars);

        // The game makes up those that were never saved.
        var saved = stored.Parties.Select(KeyOf).ToHashSet();
        var parties = known.GetUserMonsterParties().Where(row => saved.Contains(KeyOf(row)));
        CompareRows("party", parties, stored.Parties, isWhole: false, KeyOf, Describe);
    }

    void ComparePlayer(UserModel known, UserModel stored)
    {
        Compare("the name", known.name, stored.name);
        Compare("the gold", known.gold, stored.gold);
        Compare("the gems", known.gem.GetTotalGemCount(), stored.gem.GetTotalGemCount());
        Compare("how full the box is", known.monsterCountInMonsterBox, stored.monsterCountInMonsterBox);
    }

    void CompareHeader(GlobalHeaderContext header, UserModel stored)
    {
        if (!header.IsOpen) return;
        Compare("the gold in the header", header.Gold, stored.gold);
        Compare("the gems in the header", header.Gem, stored.gem.GetTotalGemCount());

        // At home it is ahead of the server, who hears of hatched eggs only now and then.
        if (SceneLoader.Current?.SceneType == SceneType.MainMenu) return;
        Compare("the rank in the header", header.Rank, stored.rank);
        Compare("the experience in the header", header.CurrentExp, stored.exp);
        Compare("the eggs in the header", header.EggCount, stored.totalHatchedEggCount);
        Compare("the stamina in the header", header.CurrentStamina, stored.energy);
    }

    /// <summary>Nobody who has left stands in a list, and nobody with an earlier level.</summary>
    void CompareLists(UserMonsterModel[] monsters, UserStarModel[] stars)
    {
        foreach (var cell in Eyes.Models.OfType<MonsterCellContext>())
        {
            if (cell.UserStar is { id: var star }) Compare($"star {star} in a list", cell.Level, LevelOfStar(star));
            else Compare($"monster {cell.UserMonsterId} in a list", cell.Level, LevelOfMonster(cell.UserMonsterId));
        }

        int? LevelOfStar(ulong id) => Array.Find(stars, row => row.id == id)?.level;
        int? LevelOfMonster(ulong id) => Array.Find(monsters, row => row.id == id)?.level;
    }

    /// <param name="isWhole">Whether the game knows them all, and not only some.</param>
    void CompareRows<T, TKey>(
        string what, IEnumerable<T> known, IEnumerable<T> stored, bool isWhole, Func<T, TKey> keyOf, Func<T, string?> describe)
        where TKey : notnull
    {
        var inTheGame = known.ToDictionary(keyOf, describe);
        var onTheServer = stored.ToDictionary(keyOf, describe);
        foreach (var key in isWhole ? inTheGame.Keys.Union(onTheServer.Keys) : inTheGame.Keys)
            Compare($"{what} {key}", inTheGame.GetValueOrDefault(key), onTheServer.GetValueOrDefault(key));
    }

    void Compare(string what, object? inTheGame, object? onTheServer)
    {
        if (!Equals(inTheGame, onTheServer)) differences[what] = $"'{inTheGame}' and '{onTheServer}'";
    }

    static (MonsterPartyType, int) KeyOf(UserMonsterPartyModel party) => (party.partyType, party.partyNumber);

    static string Describe(UserMonsterModel row) =>
        $"{row.monsterId} at {row.level} + {row.exp}, skill {row.skillLevel}, limit {row.limitOverMonsterCount}, "
        + $"locked {row.isLock}, star {row.isStar}";

    static string Describe(UserStarModel row) =>
        $"{row.starEvolutionMonsterId} at {row.level} + {row.exp}, limit {row.limitOverMonsterCount}";

    static string Describe(UserMonsterPartyModel row) =>
        $"{row.formationId}: {string.Join(' ', row.userMonsterIds)}, stars {string.Join(' ', row.equippedUserStarEvolutionMonsterIds)}";
}
