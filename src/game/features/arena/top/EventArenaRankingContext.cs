namespace Quillmoor.Screens;

/// <summary>The event's players by rate, under the time that was left when the window opened.</summary>
public sealed partial class EventArenaRankingContext : RankingContext
{
    readonly Component host;
    readonly int eventId;

    /// <summary>Null until the pages have been counted.</summary>
    int? pageCount;

    public EventArenaRankingContext(Component host, EventArenaEventModel arena) : base(host)
    {
        this.host = host;
        eventId = arena.id;
        var left = arena.GetSeasonRemainingTime();
        EventName = PlayerLanguage.PickLines(arena.nameJP, arena.nameEN);
        IsEndSeasonBattle = arena.IsEndBattle();
        DaysLeft = left.Days;
        HoursLeft = left.Hours;
    }

    [PropertyName] public partial string EventName { get; set; }
    [PropertyName] public partial bool IsEndSeasonBattle { get; set; }
    [PropertyName("SEASON_COUNTDOWN_TEXT2")] public partial int DaysLeft { get; set; }
    [PropertyName("SEASON_COUNTDOWN_TEXT4")] public partial int HoursLeft { get; set; }

    public override void Open()
    {
        Hub.Header.Close();
        host.StartCoroutine(LoadAnew());
        base.Open();
    }

    protected override IEnumerator Fetch(int pageNum, bool isOwn, Action<RankingPage> show)
    {
        if (pageCount is null) yield return GetRankingInfo();
        if (pageCount is not { } last) yield break;

        yield return new EventArenaGetRankingApi { Request = { pvpBattleEventId = eventId, pageNum = pageNum, isOwn = isOwn } }
            .SendRequest(page => show(new(page.pageNum, last, Array.ConvertAll(page.rankingList, Row))));
    }

    IEnumerator GetRankingInfo() =>
        new EventArenaGetRankingInfoApi { Request = { pvpBattleEventId = eventId } }.SendRequest(info => pageCount = info.maxPageNum);

    static RankingRowContext Row(RankingModel entry) => new PvpMainMenuRankingContentContext(entry, VersusParties.EventArena);
}
