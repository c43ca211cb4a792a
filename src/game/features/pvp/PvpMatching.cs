using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The four calls of a match, in their order. What was chosen for it, and what each call brings, is in the caches.</summary>
public static class PvpMatching
{
    public static PvPBattleType BattleType => Pvp.GetPvpBattleType();

    public static PvpBattleMatchingApi Search() => new()
    {
        Request =
        {
            battleType = BattleType,
            pvpBattleSeasonId = Pvp.GetMatchingUserPvpBattleSeasonId(),
            targetUserId = BattleType == PvPBattleType.FRIEND ? Pvp.GetTargetUserId() : "",
        },
    };

    public static PvpConsumeStaminaApi ConsumeStamina() => new()
    {
        Request =
        {
            battleType = BattleType,
            pvpBattleSeasonId = Pvp.GetMatchingUserPvpBattleSeasonId(),
            targetUserId = Pvp.GetMatchingUserId(),
            userType = Pvp.GetMatchingUserType(),
            userPvpBattleLogId = Pvp.UserPvpBattleLogId,
        },
    };

    public static PvpBattleStartBattleApi Start() => new()
    {
        Request =
        {
            battleType = BattleType,
            pvpBattleSeasonId = Pvp.GetMatchingUserPvpBattleSeasonId(),
            targetUserId = Pvp.GetMatchingUserId(),
            userType = Pvp.GetMatchingUserType(),
            attackPartyType = Pvp.GetSelectMonsterPartyType(),
        },
    };

    public static PvpBattleEndBattleApi End(DuelBattle battle) => new()
    {
        Request =
        {
            battleType = BattleType,
            pvpBattleSeasonId = Pvp.GetMatchingUserPvpBattleSeasonId(),
            targetUserId = Pvp.GetMatchingUserId(),
            userType = Pvp.GetMatchingUserType(),
            attackPartyType = Pvp.GetSelectMonsterPartyType(),
            result = battle.SealResult(),
        },
    };
}
