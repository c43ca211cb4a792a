namespace Quillmoor.Screens;

/// <summary>The monsters with which most players have cleared a quest. Equal counts share a place.</summary>
public sealed partial class PartyRankingWindowContext : Context
{
    public PartyRankingWindowContext(ClearMonsterRankingModel[] entries)
    {
        foreach (var entry in entries.OrderByDescending(entry => entry.UU).ThenBy(entry => entry.monsterId))
        {
            int rank = 1 + entries.Count(other => other.UU > entry.UU);
            if (Caches.Master.GetMonster(entry.monsterId) is { } monster) List.Add(new PartyRankingContentContext(monster, rank, entry.UU));
        }
    }

    [PropertyName] public partial Collection<PartyRankingContentContext> List { get; }

    [EventMethod] void SelectOK() => Close();
}

/// <summary>One monster among those that cleared a quest. Its score is the number of players who took it along.</summary>
public sealed partial class PartyRankingContentContext : RankingPlaceContext
{
    readonly int monsterId;

    public PartyRankingContentContext(MonsterModel monster, int rank, int players) : base(rank, players)
    {
        monsterId = monster.id;
        AssetName = monster.iconAssetName;
        MonsterName = monster.GetName();
        ElementType = monster.elementType;
    }

    [PropertyName] public partial string AssetName { get; set; }
    [PropertyName] public partial string MonsterName { get; set; }
    [PropertyName] public partial ElementType ElementType { get; set; }

    [EventMethod] void Select() => Hub.OpenMonsterInfoDialog(monsterId);
}
