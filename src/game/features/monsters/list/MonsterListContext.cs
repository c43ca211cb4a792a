/*
 * Keeps the filtered and sorted monsters in listed and shows one page of them as cells. The
 * handlers for order, direction, filter and search end in StartLoading, which stops the former
 * routine before it starts the next. A load lets a job do the work, replaces listed and shows page
 * 1, while turning a page only takes another piece of listed. PageShown follows each page, since
 * its cells are new and don't have the screen's marks yet.
 */
namespace Quillmoor.Screens;

/// <summary>The player's monsters, a page at a time, with their order, filter and search. What a tap means is up to the screen.</summary>
public sealed partial class MonsterListContext : PagedContext
{
    public const int CountPerPage = 30;

    const int SearchDelayFrames = 10;

    [EventMethod] public Action<QuestMonsterBoxListContentContext>? SelectMonster;

    /// <summary>Other cells have come, and want their marks.</summary>
    public Action? PageShown;

    readonly Component host;
    readonly string sortPreference;
    /// <summary>
    /// The whole result of the last load that succeeded, from which the pages are cut.
    /// </summary>
    List<MonsterFacts> listed = [];
    Coroutine? loading;

    /// <param name="host">Runs the list's routines, which end with it.</param>
    /// <param name="sortPreference">Where the device remembers the order that the player has chosen.</param>
    public MonsterListContext(Component host, string sortPreference)
    {
        (this.host, this.sortPreference) = (host, sortPreference);
        // The stored number may fit no offered key, and setting SortType to a key that LabelOf
        // doesn't know would throw, so such a number falls back to Get.
        var remembered = (SortType)Preferences.GetInt(sortPreference);
        SortType = QuestMonsterBoxSortContext.Offered.Contains(remembered) ? remembered : SortType.Get;
        OnSelectPage = UpdateMonsterList;
        FilteredNameProperty.OnValueChangedEvent += _ => OnChangeFormValueForFilteredName();
    }

    [PropertyName] public partial Collection<QuestMonsterBoxListContentContext> Monsters { get; }
    [PropertyName] public partial bool IsEmpty { get; set; }

    [PropertyName] public partial string SortText { get; set; } = "";
    [PropertyName] public partial bool IsReverse { get; set; }
    [PropertyName] public partial string FilteredName { get; set; } = "";
    [PropertyName] public partial bool IsEnteredAnyStrings { get; set; }
    [PropertyName] public partial bool FilteredAny { get; set; }

    public SortType SortType
    {
        get;
        private set => (field, SortText) = (value, MonsterBoxSortContext.LabelOf(value));
    }

    public MonsterFilter Filter
    {
        get;
        // The initializer fills the backing field without running this setter, so FilteredAny
        // stays false until a filter is assigned.
        set => (field, FilteredAny) = (value, value.IsFilteredByAny);
    } = new();

    /// <summary>Filters and sorts anew, and shows the first page. A load that is under way or waits for more letters is dropped.</summary>
    public void Load(Action? onShown = null) => StartLoading(FilterAndSortUserMonsters(onShown));

    public void StopLoading() => host.StopCoroutine(loading);

    /// <summary>Shows the whole box by battle power. The player's own order stays remembered.</summary>
    public void UpdateForRecommend(Action onShown)
    {
        (SortType, IsReverse, FilteredName, Filter) = (SortType.BP, false, "", new());
        // Must come after the assignments. Emptying a search word starts the delayed search, which
        // this call replaces; in the other order that search would stop this load and onShown
        // would not be called.
        Load(onShown);
    }

    void OnSelectSortType(SortType key)
    {
        Preferences.SetInt(sortPreference, (int)key);
        SortType = key;
        Load();
    }

    void OnChangeFormValueForFilteredName()
    {
        IsEnteredAnyStrings = FilteredName != "";
        StartLoading(WaitUntilChangeValueFinished());
    }

    void StartLoading(IEnumerator routine)
    {
        StopLoading();
        loading = host.StartCoroutine(routine);
    }

    IEnumerator WaitUntilChangeValueFinished()
    {
        // Each change of the word starts this routine anew, so the search begins only once the
        // word has stayed the same for 10 frames.
        for (int frame = 0; frame < SearchDelayFrames; frame++) yield return null;
        yield return FilterAndSortUserMonsters(onShown: null);
    }

    IEnumerator FilterAndSortUserMonsters(Action? onShown)
    {
        // The job works on these copies, so assigning another order or filter while it runs can't
        // mix old and new settings.
        var (helper, words, filter, key, isReverse) = (new UserMonsterListHelper(), FilteredName, Filter, SortType, IsReverse);
        var work = Job.Run(() => helper.SortUserMonsters(helper.FilterUserMonsters(words, filter), key, isReverse, filter));
        using (new ConnectingScope()) yield return work;
        // After an error listed keeps its earlier monsters, and the first page and onShown still
        // follow, so a caller can't take onShown as a sign of success.
        if (work.Error is { } error) Log.Exception(error);
        else listed = work.Result;

        IsEmpty = listed.Count == 0;
        UpdateMonsterList(1);
        onShown?.Invoke();
    }

    void UpdateMonsterList(int number)
    {
        var page = TakePage(listed, number, CountPerPage);
        Monsters.Refill(page.Select(monster => new QuestMonsterBoxListContentContext(monster, SortType)));
        // Told only after the refill, so that the listener finds the new cells in Monsters.
        PageShown.SafeInvoke();
    }

    void OnSelectFilterDecide(MonsterFilterContext decided)
    {
        // Until this point the choices live only in the dialog, which was opened with the list's
        // filter.
        Filter = decided.Filter;
        Load();
    }

    /// <summary>
    /// Loads nothing itself: the change of FilteredName starts the delayed search.
    /// </summary>
    [EventMethod("SelectClear")] void OnSelectClear() => FilteredName = "";

    [EventMethod("SelectFilter")]
    void OnSelectFilter() => this.OpenOver(new MonsterFilterContext { Filter = Filter, SelectDecide = OnSelectFilterDecide });

    [EventMethod("SelectSort")]
    void OnSelectSort() =>
        this.OpenOver(new QuestMonsterBoxSortContext(SortType) { SelectDecide = OnSelectSortType }, "MonsterBoxSort");

    [EventMethod("SelectReverse")]
    void OnSelectReverse()
    {
        IsReverse = !IsReverse;
        Load();
    }

    [EventMethod("SelectMonsterDetail")]
    void OnSelectMonsterDetail(QuestMonsterBoxListContentContext cell) => QuestPartyEditMonsterDetailContext.Show(cell.UserMonster, this);
}
