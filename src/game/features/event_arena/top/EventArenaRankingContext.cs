namespace Quillmoor.Screens;

/// <summary>The event's players by rate, under the time that is left.</summary>
public sealed partial class EventArenaRankingContext : LeagueRankingContext
{
    readonly Component host;
    readonly EventArenaEventModel arena;

    public EventArenaRankingContext(Component host, EventArenaEventModel arena) : base(host)
    {
        this.host = host;
        this.arena = arena;
        EventName = PlayerLanguage.PickLines(arena.nameJP, arena.nameEN);
        ShowCountdown();
    }

    [PropertyName] public partial string EventName { get; set; }

    protected override bool ListsUnrankedOthers => true;

    public override void Open()
    {
        base.Open();
        host.StartCoroutine(LoadAnew());
    }

    /// <summary>To be called in each second.</summary>
    public void ShowCountdown() => ShowCountdown(arena.IsEndBattle(), arena.GetSeasonRemainingTime());

    protected override IEnumerator CountPages(PageCalls calls, Action<int> take) =>
        calls.Ask(new EventArenaGetRankingInfoApi { Request = { pvpBattleEventId = arena.id } }, info => take(info.maxPageNum));

    protected override IEnumerator FetchRows(PageCalls calls, int pageNum, bool isOwn, Action<int, RankingRowContext[]> show) => calls.Ask(
        new EventArenaGetRankingApi { Request = { pvpBattleEventId = arena.id, pageNum = pageNum, isOwn = isOwn } },
        page => show(page.pageNum, Array.ConvertAll(page.rankingList, Row)));

    static RankingRowContext Row(RankingModel entry) => new PvpMainMenuRankingContentContext(entry, VersusParties.EventArena);
}
