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

    /// <summary>Opens the page with this monster. The search ends, and so does a filter that would hide it.</summary>
    public void ShowPageOf(UserMonsterModel monster)
    {
        FilteredName = "";
        Load(onShown: () =>
        {
            if (PlaceOf(monster) == Rows.Count)
            {
                Filter = new();
                Load(onShown: TurnToIt);
            }
            else TurnToIt();
        });

        void TurnToIt() => TurnTo(PlaceOf(monster) / COUNT_PER_PAGE + 1);
    }

    /// <summary>The number of rows for one that isn't there.</summary>
    int PlaceOf(UserMonsterModel monster)
    {
        int place = 0;
        while (place < Rows.Count && Rows[place].Id != monster.id) place++;
        return place;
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
