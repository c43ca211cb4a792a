using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>
/// Those among monsters to be given away whom the player would miss: rare, evolved, well raised, tokens, or the leader. The
/// rarest come first.
/// </summary>
public sealed partial class PreciousContext : Context
{
    const int LowestRarity = 4;
    const int LowestLevel = 10;
    const int MostShown = 8;
    const int MostInARow = 4;

    public PreciousContext(IEnumerable<OwnedFacts> leaving)
    {
        var precious = leaving.Where(IsPrecious).OrderByDescending(one => one.Species.rarity).ThenByDescending(one => one.Level).ToList();
        Cells.AddRange(precious.Take(MostShown).Select(ShowWorth));
        HasAny = precious.Count > 0;
        Columns = EvenRows.Columns(Cells.Count, MostInARow);
        if (precious.Count > MostShown) Others = Texts.Format("PRECIOUS_OTHERS", precious.Count - MostShown);
        if (precious.Find(IsLeader) is { } leader) LeaderText = Texts.Format("PRECIOUS_LEADER", leader.Name);
    }

    [PropertyName] public partial Collection<MonsterCellContext> Cells { get; }
    [PropertyName] public partial bool HasAny { get; set; }
    [PropertyName] public partial int Columns { get; set; }

    /// <summary>How many more there are; empty for none.</summary>
    [PropertyName] public partial string Others { get; set; } = "";

    /// <summary>Says who of them is the leader; empty for nobody.</summary>
    [PropertyName] public partial string LeaderText { get; set; } = "";

    public static bool IsPrecious(OwnedFacts one) =>
        one.Species.rarity >= LowestRarity || one.Level >= LowestLevel || one.Owned is { isToken: true } or { skillLevel: > 1 }
        || LimitBreaksOf(one) > 0 || Master.IsEvolved(one.Species.id) || IsLeader(one);

    /// <summary>Those that it was born with don't count.</summary>
    static int LimitBreaksOf(OwnedFacts one) => one.Species.LimitOverRule.GetCopies(one.Owned.limitOverMonsterCount) - 1;

    /// <summary>With its level, or else with what it has been given, which would not show on one of a low level.</summary>
    static MonsterCellContext ShowWorth(OwnedFacts one)
    {
        var cell = new MonsterCellContext(one, SortType.Level);
        if (one is StarFacts && one.Owned.level >= LowestLevel) cell.ShowValue(Texts.Get("PRECIOUS_STAR_WAS"), one.Owned.level);
        if (one.Level >= LowestLevel || cell.IsViewParam) return cell;
        if (one.Owned.skillLevel > 1) cell.ShowValue(Texts.Get("SKILL_LEVEL"), one.Owned.skillLevel);
        else if (LimitBreaksOf(one) is > 0 and var limitBreaks) cell.ShowValue(Texts.Get(MonsterTexts.LimitOver), limitBreaks);
        return cell;
    }

    static bool IsLeader(OwnedFacts one) => one is MonsterFacts && one.Id == User.LeaderId;
}
