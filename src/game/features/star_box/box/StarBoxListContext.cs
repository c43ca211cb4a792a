namespace Quillmoor.Screens;

/// <summary>The box's own list, whose cells tell which star is new, locked or carried in a party.</summary>
public sealed class StarBoxListContext : LocalListContext<StarFacts, StarBoxListContentContext>
{
    static readonly SortMenu Orders = new(MonsterSortData.AllSpeedFirst, "StarBoxSortType", "StarBoxSortReverse") { IsPickList = true };

    public StarBoxListContext(Component host) : base(host, Orders, new StarSource(), (star, sortType) => new(star, sortType))
    {
        NewFilterDialog = () => new StarFilterContext();
        ControlHeader = true;
        PageShown = MarkCells;
    }

    void MarkCells()
    {
        var marks = new PartyMarks { PrefersPvp = false, PrefersLowestNumber = true };
        foreach (var cell in Cells) marks.Mark(cell);
    }
}

/// <summary>One star in the box.</summary>
public sealed class StarBoxListContentContext(StarFacts star, SortType sortType) : StarCellContext(star, sortType);
