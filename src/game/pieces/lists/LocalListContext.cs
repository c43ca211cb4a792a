namespace Quillmoor.Screens;

/// <summary>Where the rows of a <see cref="LocalListContext{TRow,TCell}"/> come from.</summary>
public interface IListSource<out TRow>
{
    /// <summary>Asks for what the caches lack because an earlier call was refused. Null if they lack nothing.</summary>
    IEnumerator? FetchMissing() => null;

    /// <summary>Takes what it needs from the caches, on the game's thread, and gives a worker's filtering and sorting.</summary>
    Func<IReadOnlyList<TRow>> Prepare(ListQuery query);
}

/// <summary>A cell with a name that shows only while the list goes by names: on other pages it would be restless.</summary>
public interface INamedCell
{
    bool IsNamed { get; set; }
}

/// <summary>A list of what the device knows as a whole. A worker filters and sorts it; turning a page only makes other cells.</summary>
public class LocalListContext<TRow, TCell>(Component host, SortMenu sorting, IListSource<TRow> source, Func<TRow, SortType, TCell> makeCell)
    : ListContext<TCell>(host, sorting) where TCell : Context
{
    public const int COUNT_PER_PAGE = 30;

    // What the rows have been sorted by, which differs from the choice until the worker is done.
    SortType sortedBy;
    bool isByNames;

    /// <summary>Another one, as for a tab, counts from the next load.</summary>
    public IListSource<TRow> Source { get; set; } = source;

    /// <summary>All pages, in their order.</summary>
    public IReadOnlyList<TRow> Rows { get; private set; } = [];

    protected override IEnumerator Fetch(ListQuery query, int page)
    {
        if (Source.FetchMissing() is { } missing) yield return missing;
        var work = Job.Run(Source.Prepare(query));
        yield return work;
        if (work.Error is { } error)
        {
            Log.Exception(error);
            yield break;
        }

        Rows = work.Result;
        sortedBy = query.SortType;
        isByNames = query.GoesByNames;
        TurnTo(page);

        // Refused again: nobody knows whether there are none.
        if (Source.FetchMissing() is not null) IsEmpty = false;
    }

    protected override void TurnTo(int page)
    {
        int lastPage = PagesFor(Rows.Count, COUNT_PER_PAGE);
        int shown = Math.Clamp(page, 1, lastPage);
        ShowPage(TakePage(Rows, shown, COUNT_PER_PAGE).Select(MakeCell), shown, lastPage);
    }

    TCell MakeCell(TRow row)
    {
        var cell = makeCell(row, sortedBy);
        if (isByNames && cell is INamedCell named) named.IsNamed = true;
        return cell;
    }
}
