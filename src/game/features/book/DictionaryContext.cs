using static Quillmoor.Protocol.SortType;

namespace Quillmoor.Screens;

/// <summary>The pages of the monster book, in its own scene or in front of auto-play.</summary>
public sealed partial class DictionaryContext : LocalListContext<SpeciesFacts, DictionaryMonsterContext>
{
    // A book is read from its first page, where a player's first friends are. The greatest stats come first.
    static readonly SortMenu Orders =
        new([BookId, HP, Attack, Defense, MagicAttack, MagicDefense, Speed], "DictionarySortType", "DictionarySortReverse")
        {
            ReversedAtFirst = BookId,
        };

    [EventMethod] public Action? SelectBack;
    [EventMethod] public Action? SelectMission;

    /// <summary>Opens the page of a cell. While it is unset, cells can't be chosen.</summary>
    public Action<DictionaryMonsterContext>? SelectMonster;

    readonly MonsterBook book;

    public DictionaryContext(Component host) : this(host, new MonsterBook()) { }

    DictionaryContext(Component host, MonsterBook book) : base(
        host, Orders, new DictionaryMonsterListHelper(listsTokens: false),
        (monster, sortType) => new(monster.Species, sortType, book.Find(monster.Species.id)))
    {
        this.book = book;
        SelectCell = Choose;
        Filter = new DictionaryFilterInfo();
        NewFilterDialog = () => new DictionaryFilterContext();
    }

    enum Tab { Normal, Rare, TokenSearch }

    /// <summary>Whether it lies over another screen, and so needs a frame of its own.</summary>
    [PropertyName] public partial bool NeedBg { get; set; }

    [PropertyName] public partial bool IsActiveNormalMonsterTab { get; set; } = true;
    [PropertyName] public partial bool IsActiveRareMonsterTab { get; set; }
    [PropertyName] public partial bool IsActiveTokenMonsterSearchTab { get; set; }

    [PropertyName]
    public partial bool IsEnableTokenMonsterSearch { get; set; } =
        Caches.Master.GetOperationConfigBoolValue("EnableTokenMonsterSearch");

    [PropertyName] public partial SceneObject? TokenMonsterSearchParentTransform { get; }

    [PropertyName] public partial int MetCount { get; set; }
    [PropertyName] public partial int KindCount { get; set; }
    [PropertyName] public partial float Progress { get; set; }

    /// <summary>Ends when the first page is there.</summary>
    public IEnumerator GetMonsterBookList()
    {
        yield return book.Fetch();
        MetCount = book.MetCount;
        KindCount = book.KindCount;
        Progress = (float)MetCount / Math.Max(KindCount, 1);

        Load();
        yield return new WaitUntil(() => IsUpToDate);
    }

    protected override MonsterBoxSortContext NewSortDialog() => new DictionarySortContext();

    void Choose(DictionaryMonsterContext cell)
    {
        if (SelectMonster is null) return;
        AnalyticsEvents.SelectBookDetail(cell.Monster.id, cell.BookId);
        if (cell.IsKnow) GlobalCoroutine.Run(book.CallDetailApi(cell.Monster.id));
        cell.IsNew = false;
        SelectMonster(cell);
    }

    void Activate(Tab tab)
    {
        IsActiveNormalMonsterTab = tab == Tab.Normal;
        IsActiveRareMonsterTab = tab == Tab.Rare;
        IsActiveTokenMonsterSearchTab = tab == Tab.TokenSearch;
    }

    void ListTab(Tab tab)
    {
        Activate(tab);
        Source = new DictionaryMonsterListHelper(listsTokens: tab == Tab.Rare);
        Sorting = Orders;
        Load();
    }

    [EventMethod] void SelectNormalMonsterTab() => ListTab(Tab.Normal);

    [EventMethod] void SelectRareMonsterTab() => ListTab(Tab.Rare);

    // The search is made at the first visit, and is found as it was left at the next.
    [EventMethod]
    void SelectTokenMonsterSearchTab()
    {
        Activate(Tab.TokenSearch);
        if (TokenMonsterSearchParentTransform is not { Children.Count: 0 } parent) return;

        var search = Hub.CreateTokenMonsterSearch(parent, isFromAutoPlay: NeedBg);
        search.SelectClose = () => SelectBack.SafeInvoke();
        Hub.UpdateTokenMonsterSearchList(search);
    }
}

/// <summary>The book's orders: its numbers, and the six base stats.</summary>
public sealed class DictionarySortContext : MonsterBoxSortContext;
