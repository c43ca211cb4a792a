namespace Quillmoor.Screens;

/// <summary>The token monsters of all players. The server sorts, filters and pages them.</summary>
public sealed partial class TokenMonsterSearchContext : ListContext<TokenMonsterSearchContentContext>
{
    static readonly SortMenu Orders = new(
        [.. Enum.GetValues<TokenSortType>().Select(type => new MonsterSortData((int)type, LabelOf(type)))],
        "TokenMonsterSortType",
        "TokenMonsterSortReverse")
    {
        IsPickList = true,
    };

    [EventMethod] public Action? SelectClose;

    /// <param name="host">Runs the list's routines, which end with it.</param>
    public TokenMonsterSearchContext(Component host) : base(host, Orders)
    {
        NewFilterDialog = () => new TokenMonsterFilterContext();
        SelectCell = cell => OpenDetail(cell.Monster);
        SelectClose = Close;
    }

    /// <summary>Whether it stands in a window over auto-play, where a monster's page must be a window too.</summary>
    public bool SmallShow { get; init; }

    protected override IEnumerator Fetch(ListQuery query, int page)
    {
        var sortType = (TokenSortType)query.SortId;
        var search = new TokenMonsterListApi
        {
            Request =
            {
                pageNum = page,
                sortColumn = sortType.ToSortColumn(),
                direction = query.IsReverse ? "asc" : "desc",
                saleStatus = query.Filter.GetSelling(),
                rarity = query.Filter.GetRarity(),
                castTime = query.Filter.GetCT(),
                commonAttackType = query.Filter.GetAttackType(),
                elementType = query.Filter.GetElement(),
                filterWords = query.Words,
            },
        };
        return search.SendRequest(answer => ShowPage(
            from monster in answer.userMonsters
            where Caches.Master.GetMonster(monster.monsterId) is not null
            select new TokenMonsterSearchContentContext(monster, sortType),
            answer.currentPageNum,
            answer.maxPageNum));
    }

    // Nothing more will be typed, so the server is asked at once.
    protected override void OnSelectClear()
    {
        base.OnSelectClear();
        Load();
    }

    void OpenDetail(UserMonsterModel monster)
    {
        if (SmallShow) Hub.OpenTokenMonsterDetailPopUpFromAutoPlay(monster);
        else Hub.OpenTokenMonsterDetail(monster);
    }

    static string LabelOf(TokenSortType type) => type switch
    {
        TokenSortType.New => "SORT_NEW",
        TokenSortType.Spd => "SORT_TOTAL_SPD",
        TokenSortType.Atk => "SORT_TOTAL_ATK",
        TokenSortType.Def => "SORT_TOTAL_DEF",
        TokenSortType.Mat => "SORT_TOTAL_MAT",
        TokenSortType.Mdf => "SORT_TOTAL_MDF",
        TokenSortType.Hp => "SORT_TOTAL_HP",
        TokenSortType.IVSpd => "SORT_IV_SPD",
        TokenSortType.IVAtk => "SORT_IV_ATK",
        TokenSortType.IVDef => "SORT_IV_DEF",
        TokenSortType.IVMat => "SORT_IV_MAT",
        TokenSortType.IVMdf => "SORT_IV_MDF",
        TokenSortType.IVHp => "SORT_IV_HP",
        TokenSortType.KizunaLv => "SORT_KIZUNA_LV",
        TokenSortType.KizunaSpd => "SORT_KIZUNA_SPD",
        TokenSortType.KizunaAtk => "SORT_KIZUNA_ATK",
        TokenSortType.KizunaDef => "SORT_KIZUNA_DEF",
        TokenSortType.KizunaMat => "SORT_KIZUNA_MAT",
        TokenSortType.KizunaMdf => "SORT_KIZUNA_MDF",
        TokenSortType.KizunaHp => "SORT_KIZUNA_HP",
    };
}
