namespace Quillmoor.Screens;

/// <summary>What the player has asked of a list. It never changes, so a worker may read it.</summary>
/// <param name="SortId">The <see cref="MonsterSortData.Id"/> of the chosen order.</param>
public sealed record ListQuery(string Words, MonsterFilter Filter, int SortId, bool IsReverse)
{
    public SortType SortType => (SortType)SortId;

    /// <summary>Whether names decide who is listed, or where.</summary>
    public bool GoesByNames => SortType == SortType.Name || Words != "";
}

/// <summary>
/// A paged list under its tools: order, direction, filter and search. Every change of those loads the first page, and drops a load
/// that is under way. <see cref="LocalListContext{TRow,TCell}"/> lists what the device knows; a list whose pages come from the
/// server derives from this class itself.
/// </summary>
public abstract partial class ListContext<TCell> : PagedContext where TCell : Context
{
    const int SearchDelayFrames = 10, Few = 6;

    [EventMethod] public Action<TCell>? SelectCell;
    [EventMethod] public Action<TCell>? HoldCell;

    /// <summary>Other cells have come, and want their marks.</summary>
    public Action? PageShown;

    readonly Component host;
    Coroutine? loading;
    bool isReloading;

    /// <summary>The one that the latest load is to show.</summary>
    int nextPage = 1;

    /// <summary>Is told when the list that was asked for shows: also if a reload has taken its place meanwhile.</summary>
    Action? whenShown;

    /// <param name="host">Runs the list's routines, which end with it.</param>
    /// <param name="sorting">The orders on offer.</param>
    protected ListContext(Component host, SortMenu sorting)
    {
        this.host = host;
        Sorting = sorting;
        SelectPage = TurnTo;
        FilteredNameProperty.OnValueChangedEvent += _ => OnChangeFormValueForFilteredName();
    }

    [PropertyName] public partial Collection<TCell> Cells { get; }
    [PropertyName] public partial bool IsEmpty { get; set; }

    /// <summary>There are so few in all that each can stand there larger.</summary>
    [PropertyName] public partial bool IsFew { get; set; }

    /// <summary>The header has made way for a dialog of this list. What a page has put beside the title leaves with it.</summary>
    [PropertyName] public partial bool IsHeaderAway { get; set; }

    [PropertyName] public partial string SortText { get; set; } = "";
    [PropertyName] public partial bool IsReverse { get; set; }
    [PropertyName] public partial string FilteredName { get; set; } = "";
    [PropertyName] public partial bool IsEnteredAnyStrings { get; set; }
    [PropertyName] public partial bool FilteredAny { get; set; }

    /// <summary>Off where filter or search would have no effect.</summary>
    [PropertyName] public partial bool CanFilter { get; set; } = true;
    [PropertyName] public partial bool CanSearch { get; set; } = true;

    /// <summary>Setting it, as a tab does, goes back to the order and the direction that are remembered for it.</summary>
    public SortMenu Sorting
    {
        get;
        set
        {
            field = value;
            SortKey = value.RememberedKey;
            IsReverse = value.RememberedReverse;
        }
    }

    /// <summary>An order that is set by code is not remembered.</summary>
    public MonsterSortData SortKey
    {
        get;
        set
        {
            field = value;
            SortText = Texts.Get(value.Tag);
        }
    }

    /// <summary>The last one that the player has decided on. A dialog that is left by Back changes nothing.</summary>
    public MonsterFilter Filter
    {
        get;
        set
        {
            field = value;
            FilteredAny = value.IsFilteredByAny;
        }
    } = new();

    /// <summary>Makes the filter dialog, and so says which groups of switches it has.</summary>
    public Func<MonsterFilterContext> NewFilterDialog { get; init; } = () => new();

    /// <summary>Whether the list stands under the header, which then gives way to the sort menu and the filter dialog.</summary>
    public bool ControlHeader { get; init; }

    /// <summary>False before the first load, and after a load or a search that was stopped before it had shown anything.</summary>
    public bool IsUpToDate { get; private set; }

    /// <summary>Filters and sorts anew, and shows the first page.</summary>
    public void Load(Action? onShown = null)
    {
        whenShown = onShown;
        StartLoading(FilterAndSort(), page: 1);
    }

    /// <summary>
    /// Filters and sorts anew, and stays on the page, or as near to it as there still is one. So does whoever reads it. A load that it
    /// overtakes still leads to the page that was asked for.
    /// </summary>
    public void Reload() => StartLoading(ShowAnew(), IsUpToDate ? PageNum : nextPage);

    public void StopLoading() => host.StopCoroutine(loading);

    public override void Close()
    {
        StopLoading();
        base.Close();
    }

    /// <summary>Gets one page and hands it to <see cref="ShowPage"/>; after a failure, it leaves the list as it is.</summary>
    protected abstract IEnumerator Fetch(ListQuery query, int page);

    protected virtual MonsterBoxSortContext NewSortDialog() => new();

    protected virtual void TurnTo(int page) => StartLoading(FilterAndSort(), page);

    protected void ShowPage(IEnumerable<TCell> cells, int page, int lastPage)
    {
        SetPage(Math.Max(page, 1), Math.Max(lastPage, 1));
        if (isReloading) Cells.Renew(cells);
        else Cells.Refill(cells);
        IsEmpty = Cells.Count == 0;
        IsFew = Cells.Count <= Few && lastPage <= 1 && !FilteredAny && FilteredName == "";
        PageShown.SafeInvoke();
    }

    void StartLoading(IEnumerator routine, int page)
    {
        StopLoading();
        IsUpToDate = false;
        nextPage = page;
        loading = host.StartCoroutine(routine);
    }

    IEnumerator ShowAnew()
    {
        isReloading = true;
        try
        {
            yield return FilterAndSort();
        }
        finally
        {
            isReloading = false;
        }
    }

    IEnumerator FilterAndSort()
    {
        var query = new ListQuery(FilteredName, Filter, SortKey.Id, IsReverse);
        using (new ConnectingScope(this.Connecting)) yield return Fetch(query, nextPage);
        IsUpToDate = true;
        var shown = whenShown;
        whenShown = null;
        shown.SafeInvoke();
    }

    void OnChangeFormValueForFilteredName()
    {
        IsEnteredAnyStrings = FilteredName != "";
        StartLoading(WaitUntilChangeValueFinished(), page: 1);
    }

    IEnumerator WaitUntilChangeValueFinished()
    {
        for (int frame = 0; frame < SearchDelayFrames; frame++) yield return null;
        yield return FilterAndSort();
    }

    void OnSelectSortType(MonsterSortData key)
    {
        if ((key == Sorting.ReversedAtFirst) != (SortKey == Sorting.ReversedAtFirst))
        {
            // What begins at its beginning still does so in the other order, and what the player has turned stays turned.
            IsReverse = !IsReverse;
            Sorting.RememberReverse(IsReverse);
        }

        SortKey = key;
        Sorting.Remember(key);
        Load();
    }

    void OnSelectFilterDecide(MonsterFilterContext decided)
    {
        Filter = decided.Filter;
        Load();
    }

    void OpenDialog(Context dialog)
    {
        this.OpenOver(dialog);
        if (!ControlHeader) return;

        Hub.Header.Close();
        IsHeaderAway = true;
        dialog.RegisterEvent(nameof(Close), () =>
        {
            Hub.Header.Open();
            IsHeaderAway = false;
        });
    }

    void OpenSortDialog()
    {
        var dialog = NewSortDialog();
        dialog.Offered = [.. Sorting.Keys.Select(key => key.SortType)];
        dialog.SortType = SortKey.SortType;
        dialog.SelectDecide = order => OnSelectSortType(order);
        OpenDialog(dialog);
    }

    void OpenSortPickList()
    {
        var choices = Sorting.Keys.Select(key => new SelectItemContext
        {
            Text = Texts.Get(key.Tag),
            IsCheck = key == SortKey,
            OnSelectEvent = () => OnSelectSortType(key),
        });
        Hub.OpenSelectItemList(Texts.Get("SORT"), choices, opener: this);
    }

    [EventMethod("SelectSort")]
    void OnSelectSort()
    {
        if (Sorting.IsPickList) OpenSortPickList();
        else OpenSortDialog();
    }

    [EventMethod("SelectReverse")]
    void OnSelectReverse()
    {
        IsReverse = !IsReverse;
        Sorting.RememberReverse(IsReverse);
        Load();
    }

    [EventMethod("SelectFilter")]
    void OnSelectFilter()
    {
        var dialog = NewFilterDialog();
        dialog.Configure(Filter);
        dialog.SelectDecide = OnSelectFilterDecide;
        OpenDialog(dialog);
    }

    [EventMethod("SelectClear")] protected virtual void OnSelectClear() => FilteredName = "";
}
