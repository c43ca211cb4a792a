namespace Quillmoor.UI;

/// <summary>A list that is shown a page at a time, above a <c>Pager</c>.</summary>
public abstract partial class PagedContext : Context
{
    /// <summary>Asked for a page that exists; it sets <see cref="PageNum"/> when it shows it.</summary>
    public Action<int>? SelectPage;

    [PropertyName] public partial int PageNum { get; private set; } = 1;
    [PropertyName] public partial int MaxPageNum { get; private set; } = 1;
    [PropertyName] public partial bool IsShowPage { get; private set; }
    [PropertyName] public partial bool HasNextPage { get; private set; }

    /// <summary>While it is, the player's commands count for nothing.</summary>
    public bool IsBusy { get; set; }

    /// <summary>An empty list has one empty page.</summary>
    public static int PagesFor(int rows, int rowsOnAPage) => Math.Max(rows - 1, 0) / rowsOnAPage + 1;

    /// <summary>Turns to a page of a list that is known as a whole, and gives its rows.</summary>
    public IEnumerable<T> TakePage<T>(IReadOnlyCollection<T> rows, int number, int rowsOnAPage)
    {
        SetPage(number, PagesFor(rows.Count, rowsOnAPage));
        return rows.Skip((number - 1) * rowsOnAPage).Take(rowsOnAPage);
    }

    public void SetPage(int number, int last)
    {
        PageNum = number;
        MaxPageNum = last;
        IsShowPage = last > 1;
        HasNextPage = number < last;
    }

    protected void Do(Action? command)
    {
        if (!IsBusy) command.SafeInvoke();
    }

    protected void Do<T>(Action<T>? command, T argument)
    {
        if (!IsBusy) command.SafeInvoke(argument);
    }

    [EventMethod] void SelectPrev() => TurnTo(PageNum - 1);

    [EventMethod] void SelectNext() => TurnTo(PageNum + 1);

    void TurnTo(int page)
    {
        if (page >= 1 && page <= MaxPageNum) Do(SelectPage, page);
    }
}
