namespace Quillmoor.Screens;

/// <summary>The event's players by rate, under the time that was left when the window opened.</summary>
public sealed partial class EventArenaRankingContext : LeagueRankingContext
{
    readonly Component host;
    readonly int eventId;

    public EventArenaRankingContext(Component host, EventArenaEventModel arena) : base(host)
    {
        this.host = host;
        eventId = arena.id;
        EventName = PlayerLanguage.PickLines(arena.nameJP, arena.nameEN);
        ShowCountdown(arena.IsEndBattle(), arena.GetSeasonRemainingTime());
    }

    [PropertyName] public partial string EventName { get; set; }

    protected override bool ListsUnrankedOthers => true;

    public override void Open()
    {
        base.Open();
        host.StartCoroutine(LoadAnew());
    }

    protected override IEnumerator CountPages(Action<int> take) =>
        new EventArenaGetRankingInfoApi { Request = { pvpBattleEventId = eventId } }.SendRequest(info => take(info.maxPageNum));

    protected override IEnumerator FetchRows(int pageNum, bool isOwn, Action<int, RankingRowContext[]> show) =>
        new EventArenaGetRankingApi { Request = { pvpBattleEventId = eventId, pageNum = pageNum, isOwn = isOwn } }
            .SendRequest(page => show(page.pageNum, Array.ConvertAll(page.rankingList, Row)));

    static RankingRowContext Row(RankingModel entry) => new PvpMainMenuRankingContentContext(entry, VersusParties.EventArena);
}
