namespace Quillmoor.Screens;

/// <summary>The player's monsters, a page at a time, with their order, filter and search. What a tap means is up to the screen.</summary>
public sealed partial class MonsterListContext : PagedContext
{
    public const int CountPerPage = 30;

    const int SearchDelayFrames = 10;

    public Action<QuestMonsterBoxListContentContext>? SelectMonster;

    /// <summary>Other cells have come, and want their marks.</summary>
    public Action? PageShown;

    readonly Component host;
    readonly string sortPreference;
    List<MonsterFacts> listed = [];
    Coroutine? loading;

    /// <param name="host">Runs the list's routines, which end with it.</param>
    /// <param name="sortPreference">Where the device remembers the order that the player has chosen.</param>
    public MonsterListContext(Component host, string sortPreference)
    {
        (this.host, this.sortPreference) = (host, sortPreference);
        var remembered = (SortType)Preferences.GetInt(sortPreference);
        SortType = MonsterBoxSortContext.UsualKeys.Contains(remembered) ? remembered : SortType.Get;
        OnSelectPage = ShowPage;
        FilteredNameProperty.OnValueChangedEvent += _ => Load(afterFrames: SearchDelayFrames);
    }

    [PropertyName] public partial Collection<QuestMonsterBoxListContentContext> Monsters { get; }
    [PropertyName] public partial bool IsEmpty { get; set; }

    [PropertyName] public partial string SortText { get; set; } = "";
    [PropertyName] public partial bool IsReverse { get; set; }
    [PropertyName] public partial string FilteredName { get; set; } = "";
    [PropertyName] public partial bool FilteredAny { get; set; }

    public SortType SortType
    {
        get;
        private set => (field, SortText) = (value, MonsterBoxSortContext.LabelOf(value));
    }

    public MonsterFilter Filter
    {
        get;
        set => (field, FilteredAny) = (value, value.IsFilteredByAny);
    } = new();

    static SceneObject Windows => Hub.OverContentParent;

    /// <summary>Filters and sorts anew, and shows the first page. A load that is under way or waits for more letters is dropped.</summary>
    public void Load(int afterFrames = 0, Action? onShown = null)
    {
        StopLoading();
        loading = host.StartCoroutine(FilterAndSortUserMonsters(afterFrames, onShown));
    }

    public void StopLoading() => host.StopCoroutine(loading);

    /// <summary>Shows the whole box by battle power. The player's own order stays remembered.</summary>
    public void ShowStrongest(Action onShown)
    {
        (SortType, IsReverse, FilteredName, Filter) = (SortType.BP, false, "", new());
        Load(onShown: onShown);
    }

    public void SortBy(SortType key)
    {
        Preferences.SetInt(sortPreference, (int)key);
        SortType = key;
        Load();
    }

    IEnumerator FilterAndSortUserMonsters(int afterFrames, Action? onShown)
    {
        for (int frame = 0; frame < afterFrames; frame++) yield return null;

        var (helper, words, filter, key, isReverse) = (new UserMonsterListHelper(), FilteredName, Filter, SortType, IsReverse);
        var work = Job.Run(() => helper.SortUserMonsters(helper.FilterUserMonsters(words, filter), key, isReverse, filter));
        using (new ConnectingScope()) yield return work;
        if (work.Error is { } error) Log.Exception(error);
        else listed = work.Result;

        IsEmpty = listed.Count == 0;
        ShowPage(1);
        onShown?.Invoke();
    }

    void ShowPage(int number)
    {
        var page = TakePage(listed, number, CountPerPage);
        Monsters.Refill(page.Select(monster => new QuestMonsterBoxListContentContext(monster, SortType)));
        PageShown.SafeInvoke();
    }

    void ApplyFilter(MonsterFilterContext decided)
    {
        Filter = decided.Filter;
        Load();
    }

    [EventMethod] void SelectClear() => FilteredName = "";
    [EventMethod] void SelectFilter() => Windows.OpenWindow(new MonsterFilterContext { Filter = Filter, SelectDecide = ApplyFilter });

    [EventMethod]
    void SelectSort() => Windows.OpenWindow(new MonsterBoxSortContext(MonsterBoxSortContext.UsualKeys, SortType) { SelectDecide = SortBy });

    [EventMethod]
    void SelectReverse()
    {
        IsReverse = !IsReverse;
        Load();
    }

    [EventMethod("SelectMonster")] void OnSelectMonster(QuestMonsterBoxListContentContext cell) => SelectMonster?.Invoke(cell);

    [EventMethod]
    void SelectMonsterDetail(QuestMonsterBoxListContentContext cell) => QuestPartyEditMonsterDetailContext.Show(cell.UserMonster);
}
