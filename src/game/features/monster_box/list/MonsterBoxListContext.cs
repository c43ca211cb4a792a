namespace Quillmoor.Screens;

/// <summary>The box's own list, whose cells tell who is new, who is locked and who stands in a party.</summary>
public sealed class MonsterBoxListContext : LocalListContext<MonsterFacts, MonsterBoxListContentContext>
{
    static readonly SortMenu Orders = new(MonsterSortData.All, "SortType");

    public MonsterBoxListContext(Component host) : base(host, Orders, new MonsterSource(), (monster, order) => new(monster, order)) =>
        PageShown = MarkCells;

    /// <summary>Shows what has changed about the monsters on the page. Nobody comes, goes or moves.</summary>
    public void UpdateCells()
    {
        foreach (var cell in Cells) cell.Update();
    }

    void MarkCells()
    {
        var marks = new PartyMarks();
        foreach (var cell in Cells) marks.Mark(cell);
    }
}

/// <summary>One monster in the box.</summary>
public sealed class MonsterBoxListContentContext(MonsterFacts monster, SortType sortType) : MonsterCellContext(monster, sortType)
{
    public override void Update()
    {
        base.Update();
        IsNew = Facts.IsNew;
    }
}
