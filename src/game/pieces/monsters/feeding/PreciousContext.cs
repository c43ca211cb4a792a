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
        Cells.AddRange(precious.Take(MostShown).Select(one => new MonsterCellContext(one, SortType.Level)));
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
        one.Species.rarity >= LowestRarity || one.Level >= LowestLevel || one.Owned.isToken || Master.IsEvolved(one.Species.id)
        || IsLeader(one);

    static bool IsLeader(OwnedFacts one) => one is MonsterFacts && one.Id == User.LeaderId;
}
