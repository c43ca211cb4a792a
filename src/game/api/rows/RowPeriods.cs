namespace Quillmoor.Protocol;

/// <summary>The periods of rows, asked at the game's present time.</summary>
public static class RowPeriods
{
    public static bool IsInDuration(this EvolutionModel evolution) => evolution.IsInDuration(Time.UtcNow);
    public static bool IsInDuration(this StarEvolutionModel evolution) => evolution.IsInDuration(Time.UtcNow);
    public static bool IsDuration(this QuestModel quest) => quest.IsDuration(Time.UtcNow);
    [UnusedByGame] public static bool IsDuration(this LoginBonusModel bonus) => bonus.IsDuration(Time.UtcNow);
    public static bool InDuration(this DungeonEvolutionItemRankingModel ranking) => ranking.InDuration(Time.UtcNow);

    /// <summary>The last moment at which a quest can be started; null if it stays.</summary>
    public static DateTime? GetLastSecond(this QuestModel quest) => WireTime.Parse(quest.endAt)?.AddSeconds(-1);

    // A page may lie open over the end of what it shows, so it looks at the clock before it asks the player whether to go on.
    // Of a quest that has ended, the server tells the dates of its next run: so that, too, is no longer the one that the player looks at.
    public static bool HasEnded(this QuestModel quest) => !Period.Of(quest.startAt, quest.endAt).HasBegunAndNotEnded(Time.UtcNow);
    public static bool HasEnded(this EvolutionModel form) => HasPassed(form.endAt);
    public static bool HasEnded(this ExchangeModel offer) => HasPassedLastSecond(offer.closeAt);
    public static bool HasEnded(this GachaModel gacha) => HasPassedLastSecond(gacha.endAt);

    extension(UserMonsterModel monster)
    {
        public bool IsIssued() => monster.IsIssued(Time.UtcNow);
        public bool IsLimited() => monster.IsLimited(Time.UtcNow);
        public int GetRemainingLimitedAt() => monster.GetRemainingLimitedAt(Time.UtcNow);
    }

    extension(ActivePvpBattleSeasonModel season)
    {
        public bool IsDurationSeason() => season.IsDurationSeason(Time.UtcNow);
        public bool IsDurationRateBattle() => season.IsDurationRateBattle(Time.UtcNow);
        public bool IsDurationFreeBattle() => season.IsDurationFreeBattle(Time.UtcNow);

        public bool HasEnded(PvPBattleType battle) => battle switch
        {
            PvPBattleType.RATE => HasPassed(season.rankingEndAt),
            PvPBattleType.FREE => HasPassed(season.freeBattleEndAt),
            _ => HasPassed(season.endAt),
        };

        public TimeSpan GetSeasonRemainingTime() => season.GetSeasonRemainingTime(Time.UtcNow);
        public TimeSpan GetRankingBattleRemainingTime() => season.GetRankingBattleRemainingTime(Time.UtcNow);
        [UnusedByGame] public TimeSpan GetFreeBattleRemainingTime() => season.GetFreeBattleRemainingTime(Time.UtcNow);
    }

    extension(ActivePvpBattleWeeklyModel week)
    {
        public bool IsDurationWeekly() => week.IsDurationWeekly(Time.UtcNow);
        public bool IsDurationWeeklyDisp() => week.IsDurationWeeklyDisp(Time.UtcNow);
        public bool IsDurationWeeklyDispOnly() => week.IsDurationWeeklyDispOnly(Time.UtcNow);
        public bool IsEndWeekly() => week.IsEndWeekly(Time.UtcNow);
        public TimeSpan GetRemainingTime() => week.GetRemainingTime(Time.UtcNow);
    }

    extension(EventArenaEventModel arena)
    {
        public bool IsDurationSeason() => arena.IsDurationSeason(Time.UtcNow);
        public bool IsDurationBattle() => arena.IsDurationBattle(Time.UtcNow);
        public bool IsReady() => arena.IsReady(Time.UtcNow);
        public bool IsEndBattle() => arena.IsEndBattle(Time.UtcNow);
        public bool HasEnded(EventArenaBattleType battle) =>
            battle == EventArenaBattleType.RATE ? HasPassedLastSecond(arena.endAt) : HasPassed(arena.displayEndAt);
        public TimeSpan GetSeasonRemainingTime() => arena.GetSeasonRemainingTime(Time.UtcNow);
    }

    extension(DungeonBonusTimeModel bonus)
    {
        public bool IsDuration() => bonus.IsDuration(Time.UtcNow);
        public string GetStartAt() => Show(bonus.startAt);
        public string GetEndAt() => Show(bonus.endAt);
    }

    extension(EventPeriod period)
    {
        public bool IsDuration() => period.IsDuration(Time.UtcNow.Hour);
        [UnusedByGame] public int GetStartHour() => (period.startHour + PlayerLanguage.HoursAhead) % EventPeriod.HoursPerDay;
        public int GetEndHour() => (period.endHour + PlayerLanguage.HoursAhead) % EventPeriod.HoursPerDay;
    }

    /// <summary>Of an end, which is the first moment after its period. What has none doesn't end.</summary>
    public static bool HasPassed(string endAt) => HasPassed(WireTime.Parse(endAt));
    public static bool HasPassed(DateTime? end) => end <= Time.UtcNow;

    /// <summary>Where players read the end as the server writes it, that is the last second in which something still goes.</summary>
    static bool HasPassedLastSecond(string endAt) => HasPassed(WireTime.Parse(endAt)?.AddSeconds(1));

    static string Show(string at) => WireTime.Parse(at)?.ToLanguageTime().ToDisplayShortTime() ?? "";
}
