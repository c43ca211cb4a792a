using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The four calls of a match, in their order. What was chosen for it, and what each call brings, is in the caches.</summary>
public static class PvpMatching
{
    public static PvPBattleType BattleType => Pvp.GetPvpBattleType();

    public static BattlePeriod Period => new(
        static () => Pvp.GetActivePvpBattleSeasons().Find(season => season.id == Pvp.GetMatchingUserPvpBattleSeasonId()) is { } season
            && season.HasEnded(BattleType),
        Hub.BackToPvpTop);

    /// <summary>The kind of match, and what it costs. Empty for a friendly one, which costs nothing.</summary>
    public static string Price => BattleType switch
    {
        PvPBattleType.RATE => $"{Texts.Get("PVP_MAINMENU_TEXT31")}\n{Texts.Get(LeagueTexts.Price)}",
        PvPBattleType.FREE => $"{Texts.Get("PVP_MAINMENU_TEXT7")}\n{Texts.Get(LeagueTexts.Price)}",
        _ => "",
    };

    public static PvpBattleMatchingApi Search() => new()
    {
        Request =
        {
            battleType = BattleType,
            pvpBattleSeasonId = Pvp.GetMatchingUserPvpBattleSeasonId(),
            targetUserId = BattleType == PvPBattleType.FRIEND ? Pvp.GetTargetUserId() : "",
            endsBattle = false,
        },
        Remedy = new EnergyItemBox(ArenaPotionType.Season).AgainstRefusal,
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
        Remedy = new EnergyItemBox(ArenaPotionType.Season).AgainstRefusal,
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
