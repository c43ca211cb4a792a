using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>
/// The four calls of an arena battle, in their order. What was chosen for it, and what each call brings, is in the caches.
/// </summary>
public static class EventArenaMatching
{
    /// <summary>What a rated battle can be paid with again.</summary>
    public static EnergyItemBox EnergyItems => new(ArenaPotionType.EventArena)
    {
        UnlessOver = static goOn => UnlessOver(EventArenaBattleType.RATE, goOn),
    };

    public static bool IsFriendly => Pvp.GetEventArenaBattleType() == EventArenaBattleType.FRIEND;

    public static bool HasEnded => IsOver(Pvp.GetEventArenaBattleType());

    /// <summary>For each step on the way to a battle: any of its pages may lie open over the end, and then tells the player so.</summary>
    public static void UnlessOver(Action goOn) => UnlessOver(Pvp.GetEventArenaBattleType(), goOn);

    public static void UnlessOver(EventArenaBattleType battle, Action goOn)
    {
        if (IsOver(battle)) TellOfTheEnd();
        else goOn();
    }

    public static void TellOfTheEnd() =>
        Hub.OpenCommonDialog(new() { text = Texts.Get(DuelTexts.PeriodOver), selectOk = Hub.BackToEventArenaTop });

    static bool IsOver(EventArenaBattleType battle) => Pvp.ActiveEventArena is { } arena && arena.HasEnded(battle);

    /// <summary>Its answer has no user id if there is nobody to fight.</summary>
    public static EventArenaBattleMatchingApi Search() => new()
    {
        Request =
        {
            pvpBattleEventId = Pvp.GetMatchingUserPvpBattleSeasonId(),
            battleType = Pvp.GetEventArenaBattleType(),
            targetUserId = IsFriendly ? Pvp.GetTargetUserId() : "",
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
