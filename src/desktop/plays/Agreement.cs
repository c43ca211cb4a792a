using Quillmoor.Api;
using Quillmoor.Protocol;
using Quillmoor.Screens;
using Quillmoor.Server;
using Quillmoor.Shell;

namespace Quillmoor.Desktop;

/// <summary>
/// What the game believes that the player owns is what the server has stored: whoever changes something has told all who show it.
/// They may differ only in what a play has changed behind the game's back, until the game has learned of it: when it has fetched again all
/// that the player owns, no page may go on to show what was before.
/// Nor do the screens contradict themselves.
/// </summary>
sealed class Agreement(TestGame game)
{
    /// <summary>In all four seconds: the header takes its time to count gold up.</summary>
    const int Patience = 40, FramesBetweenLooks = 3;

    /// <summary>While a play goes on: what is on its way may take so many seconds.</summary>
    const int PatienceOnTheWay = 5, FramesBetweenGlances = 30;

    const string InHeader = "in the header";

    readonly HashSet<Claim> excused = [];
    int refetches;
    readonly Dictionary<Claim, string> differences = [];

    /// <summary>What the last look has found right. All else was different, or out of sight.</summary>
    readonly HashSet<Claim> agreed = [];

    /// <summary>How many glances in a row have found each of them.</summary>
    readonly Dictionary<(Claim, string), int> lasting = [];

    Possessions? stored;
    long writes;
    int frames;

    /// <summary>Called after each frame.</summary>
    /// <exception cref="PlayFailure">They have differed for long.</exception>
    public void Watch()
    {
        if (++frames % FramesBetweenGlances != 0) return;
        CompareUnlessBehind();
        ForgetExcuses();
        var found = differences.Where(each => !IsExcused(each.Key)).Select(each => (each.Key, each.Value)).ToList();
        foreach (var gone in lasting.Keys.Except(found).ToList()) lasting.Remove(gone);
        foreach (var difference in found)
        {
            lasting[difference] = lasting.GetValueOrDefault(difference) + 1;
            if (lasting[difference] > PatienceOnTheWay) Fail(difference.Key);
        }
    }

    /// <summary>Also looks for what is wrong on the screens themselves, which takes longer.</summary>
    /// <exception cref="PlayFailure">They differ, and go on to.</exception>
    public void Check()
    {
        for (int look = 0; ; look++)
        {
            CompareUnlessBehind();
            if (Caches.User.User.id != 0)
                foreach (var (what, one, other) in Plausibility.Contradictions) Compare(what, one, other);
            ForgetExcuses();
            Claim[] found = [.. differences.Keys.Where(claim => !IsExcused(claim))];
            if (found.Length == 0) return;
            if (look == Patience) Fail(found[0]);
            game.Steps(FramesBetweenLooks);
        }
    }

    /// <summary>Changes something on the server of which the game is not told.</summary>
    public void Arrange(Action<Arrange> change)
    {
        Compare();
        Claim[] before = [.. differences.Keys];
        change(game.Server.Player);
        Compare();
        excused.UnionWith(differences.Keys.Except(before));
        game.PriceTags.LookIntoPurse();
    }

    void Fail(Claim claim) => throw new PlayFailure($"The game contradicts itself or the server on {claim}: {differences[claim]}.");

    /// <summary>As long as the game has not learned of a change, no page can show it, not even one that opens only now.</summary>
    bool IsExcused(Claim claim) => excused.Contains(claim) || excused.Contains(claim with { Page = "" }) || IsInClosedHeader(claim);

    /// <summary>Nobody sees that, but the header may open before the game has learned of a change.</summary>
    static bool IsInClosedHeader(Claim claim) => claim.Page == InHeader && !SystemManager.Instance.Header.IsOpen;

    void ForgetExcuses() => excused.ExceptWith(agreed.Except(differences.Keys));

    void CompareUnlessBehind()
    {
        Compare();
        if (SystemManager.Instance.IsBehind) differences.Clear();
    }

    void Compare()
    {
        if (refetches != CacheEvents.Instance.WholeRefetches) excused.Clear();
        refetches = CacheEvents.Instance.WholeRefetches;
        differences.Clear();
        agreed.Clear();
        if (!game.IsServed) return;
        if (Caches.User.User.id == 0 || SceneLoader.Current?.SceneType == SceneType.Title)
        {
            // The title still has what an earlier login told, and the game asks anew behind it.
            excused.Clear();
            return;
        }

        // Most of the time nothing has been stored since the last look, and stamina alone grows by itself.
        if (stored is not null && writes == game.Server.Player.Writes) CompareWith(stored);
        if (stored is not null && writes == game.Server.Player.Writes && differences.Count == 0) return;
        writes = game.Server.Player.Writes;
        stored = game.Server.Player.Possessions;
        differences.Clear();
        agreed.Clear();
        if (stored is not null) CompareWith(stored);
    }

    void CompareWith(Possessions stored)
    {
        var known = Caches.User;
        if (stored.User.id != known.User.id) return;
        ComparePlayer(known.User, stored.User);
        CompareHeader(SystemManager.Instance.Header, stored.User);

        UserMonsterModel[] monsters = [.. stored.Monsters.Where(row => row.isInMonsterBox)];
        UserStarModel[] stars = [.. stored.Stars.Where(row => row.deleteFlag == 0)];
        CompareRows(
            "monster", known.GetUserMonsters().Where(row => row.isInMonsterBox), monsters, known.KnowsAllMonsters, row => row.id, Describe);
        CompareRows("star", known.GetUserStars().Where(row => row.deleteFlag == 0), stars, known.KnowsAllStars, row => row.id, Describe);
        CompareRows(
            "item", known.GetUserItems(), stored.Items, known.KnowsAllItems, row => row.itemId, row => row.amount > 0 ? $"{row.amount}" : null);
        foreach (var item in stored.EvolutionItems)
            if (known.GetUserEvolutionItem(item.evolutionItemId) is { } row)
                Compare($"evolution item {item.evolutionItemId}", row.amount, item.amount);
        foreach (var formation in stored.Formations)
            if (known.GetUserFormationByFormationId(formation.formationId) is { } row)
                Compare($"the level of formation {formation.formationId}", row.level, formation.level);
        CompareScreens(monsters, stars);
        CompareAmounts(stored);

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
        Compare("the gold", header.Gold, stored.gold + Caches.User.JustHatched.Gold, InHeader);
        Compare("the gems", header.Gem, stored.gem.GetTotalGemCount(), InHeader);

        // At home it is ahead of the server, who hears of hatched eggs only now and then.
        if (SceneLoader.Current?.SceneType == SceneType.MainMenu) return;
        Compare("the rank", header.Rank, stored.rank, InHeader);
        Compare("the experience", header.CurrentExp, stored.exp, InHeader);
        Compare("the eggs", header.EggCount, stored.totalHatchedEggCount, InHeader);
        Compare("the stamina", header.CurrentStamina, stored.energy, InHeader);
    }

    /// <summary>Nobody who has left stands in a list or has a page, and nobody with earlier numbers.</summary>
    void CompareScreens(UserMonsterModel[] monsters, UserStarModel[] stars)
    {
        foreach (var model in Eyes.Models)
        {
            if (model is MonsterCellContext { UserStar.id: var starId } starCell)
            {
                var star = Array.Find(stars, row => row.id == starId);
                Compare($"star {starId}", $"{starCell.Level}, BP {starCell.BP}", $"{star?.level}, BP {star?.bp}", "in a list");
            }
            else if (model is MonsterCellContext cell)
            {
                var monster = Array.Find(monsters, row => row.id == cell.UserMonsterId);
                Compare($"monster {cell.UserMonsterId}", $"{cell.Level}, BP {cell.BP}", $"{monster?.level}, BP {monster?.bp}", "in a list");
            }
            else if (model is WalletEditContext wallet)
            {
                int now = wallet.InBoxCount - wallet.InUserMonsterIds.Count + wallet.OutUserMonsterIds.Count;
                Compare("how many token monsters are in the box", now, monsters.Count(row => row is { isToken: true, isStar: false }));
            }
            else if (model is AutoPlayContext run and not EventArenaAutoPlayContext)
                Compare("the greatest stamina in a run", run.StaminaMax, SystemManager.Instance.Header.MaxStamina);
        }

        // Below the window that tells how somebody has grown, the page still shows who they were.
        foreach (var sheet in Eyes.ModelsInReach<MonsterSheetContext>())
        {
            if (Array.Find(monsters, monster => monster.id == sheet.UserMonsterId) is not { } row) continue;
            string stats = string.Join(' ', sheet.Stats.Lines.Select(line => line.Value + line.Kizuna));
            Compare(
                $"monster {row.id}",
                $"{sheet.MonsterId} at {sheet.Level.Level}, BP {sheet.Stats.BP}, {stats}, skill {sheet.Skills.SkillLevel}",
                $"{row.monsterId} at {row.level}, BP {row.bp}, "
                + $"{row.hp} {row.attack} {row.defense} {row.magicAttack} {row.magicDefense} {row.speed}, skill {row.skillLevel}",
                "on its page");
        }
    }

    /// <summary>Wherever a page tells what the player could spend.</summary>
    void CompareAmounts(Possessions stored)
    {
        foreach (var model in Eyes.Models)
        {
            if (model is ItemBoxContentContext item)
                Compare(
                    $"item {item.ItemId}", item.CountText, $"{Array.Find(stored.Items, row => row.itemId == item.ItemId)?.amount ?? 0}", "in a box");
            else if (model is FormationUpgradeContext formation)
                Compare("the gold", formation.OwnedGold, stored.User.gold, "on a formation's page");
            else if (model is GrowContext meal)
                Compare("the gold", meal.Gold, stored.User.gold, "beside a meal");
            else if (model is StarRevertContext revert)
                Compare("the gems", revert.NeedGem.TotalGem, stored.User.gem.GetTotalGemCount(), "beside a star");
        }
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

    /// <param name="page">Where the game shows it; empty for what it knows.</param>
    void Compare(string what, object? inTheGame, object? onTheServer, string page = "")
    {
        var claim = new Claim(what, page);
        if (Equals(inTheGame, onTheServer)) agreed.Add(claim);
        else differences[claim] = $"'{inTheGame}' and '{onTheServer}'";
    }

    static (MonsterPartyType, int) KeyOf(UserMonsterPartyModel party) => (party.partyType, party.partyNumber);

    static string Describe(UserMonsterModel row) =>
        $"{row.monsterId} at {row.level} + {row.exp}, skill {row.skillLevel}, limit {row.limitOverMonsterCount}, "
        + $"locked {row.isLock}, star {row.isStar}";

    static string Describe(UserStarModel row) =>
        $"{row.starEvolutionMonsterId} at {row.level} + {row.exp}, limit {row.limitOverMonsterCount}";

    static string Describe(UserMonsterPartyModel row) =>
        $"{row.formationId}: {string.Join(' ', row.userMonsterIds)}, stars {string.Join(' ', row.equippedUserStarEvolutionMonsterIds)}";

    readonly record struct Claim(string What, string Page)
    {
        public override string ToString() => $"{What} {Page}".TrimEnd();
    }
}
