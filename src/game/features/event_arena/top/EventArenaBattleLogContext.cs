namespace Quillmoor.Screens;

/// <summary>The player's latest battles of the event.</summary>
public sealed class EventArenaBattleLogContext(Component host) : LeagueLogContext(host, "festival")
{
    protected override IEnumerator Fetch(PageCalls calls, int isAttack, Action<IEnumerable<LeagueLogRowContext>> show) => calls.Ask(
        new GetBattleEventLogApi { Request = { pvpBattleEventId = Caches.Pvp.GetMatchingUserPvpBattleSeasonId(), isAttack = isAttack } },
        answer => show(answer.userPvpBattleEventLogList.Select(match => new EventArenaBattleLogContentContext(match))));
}

/// <summary>One of them, which may also have been called off, or have no result yet.</summary>
public sealed class EventArenaBattleLogContentContext : LeagueLogRowContext
{
    public EventArenaBattleLogContentContext(BattleSeasonLogModel match) : base(match)
    {
        if (match.result == BattleSeasonLogModel.Cancelled) ResultText = Texts.Get("EVENT_ARENA_LOG_CANCELLED");
        else if (match.result == 0) ResultText = "";
    }
}
