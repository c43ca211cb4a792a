using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The two calls before every arena battle, by hand or in auto-play. What they bring is left in the caches.</summary>
public static class EventArenaMatching
{
    public static bool IsFriendly => Pvp.GetEventArenaBattleType() == EventArenaBattleType.FRIEND;

    /// <summary>Its answer has no user id if there is nobody to fight.</summary>
    public static EventArenaBattleMatchingApi Search() => new()
    {
        Request =
        {
            pvpBattleEventId = Pvp.GetMatchingUserPvpBattleSeasonId(),
            battleType = (int)Pvp.GetEventArenaBattleType(),
            targetUserId = IsFriendly ? Pvp.GetTargetUserId() : "",
        },
    };

    public static EventArenaConsumeStaminaApi ConsumeStamina() => new()
    {
        Request =
        {
            pvpBattleEventId = Pvp.GetMatchingUserPvpBattleSeasonId(),
            targetUserId = Pvp.GetMatchingUserId(),
            userPvpBattleLogId = Pvp.UserPvpBattleLogId,
        },
    };
}
