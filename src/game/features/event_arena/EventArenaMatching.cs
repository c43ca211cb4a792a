using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>
/// The four calls of an arena battle, in their order. What was chosen for it, and what each call brings, is in the caches.
/// </summary>
public static class EventArenaMatching
{
    /// <summary>What a rated battle can be paid with again.</summary>
    public static EnergyItemBox EnergyItems =>
        new(ArenaPotionType.EventArena) { UnlessOver = PeriodOf(EventArenaBattleType.RATE).UnlessOver };

    public static bool IsFriendly => Pvp.GetEventArenaBattleType() == EventArenaBattleType.FRIEND;

    public static BattlePeriod Period => PeriodOf(Pvp.GetEventArenaBattleType());

    static BattlePeriod PeriodOf(EventArenaBattleType battle) =>
        new(() => Pvp.ActiveEventArena is { } arena && arena.HasEnded(battle), Hub.BackToEventArenaTop);

    /// <summary>Its answer has no user id if there is nobody to fight.</summary>
    public static EventArenaBattleMatchingApi Search() => new()
    {
        Request =
        {
            pvpBattleEventId = Pvp.GetMatchingUserPvpBattleSeasonId(),
            battleType = Pvp.GetEventArenaBattleType(),
            targetUserId = IsFriendly ? Pvp.GetTargetUserId() : "",
            endsBattle = false,
        },
        Remedy = EnergyItems.AgainstRefusal,
    };

    public static EventArenaConsumeStaminaApi ConsumeStamina() => new()
    {
        Request =
        {
            pvpBattleEventId = Pvp.GetMatchingUserPvpBattleSeasonId(),
            targetUserId = Pvp.GetMatchingUserId(),
            userPvpBattleLogId = Pvp.UserPvpBattleLogId,
        },
        Remedy = EnergyItems.AgainstRefusal,
        Success = _ => AutoPlayController.Run?.AutoPlayBeginBattle(),
    };

    public static EventArenaStartBattleApi Start() => new()
    {
        Request =
        {
            pvpBattleEventId = Pvp.GetMatchingUserPvpBattleSeasonId(),
            targetUserId = Pvp.GetMatchingUserId(),
            attackPartyType = Pvp.GetSelectMonsterPartyType(),
        },
    };

    public static EventArenaEndBattleApi End(DuelBattle battle) => new()
    {
        Request =
        {
            battleType = Pvp.GetEventArenaBattleType(),
            pvpBattleEventId = Pvp.GetMatchingUserPvpBattleSeasonId(),
            targetUserId = Pvp.GetMatchingUserId(),
            attackPartyType = Pvp.GetSelectMonsterPartyType(),
            result = battle.SealResult(),
        },
    };
}
