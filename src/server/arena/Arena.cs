namespace Quillmoor.Server;

/// <summary>The league of one arena event: one party a side under the event's rules, with bonuses for monsters and for a streak.</summary>
sealed class Arena(Player player, ArenaPlan plan) : League(player, TermsOf(plan))
{
    public const string Contest = "arena";

    const string Switch = "EnableEventArena";

    public ArenaBonuses Bonuses => field ??= new ArenaBonuses(Player, plan, Id);

    public ArenaAdmission Admission => new(Player, plan.Teams);

    public override ref int RatedMatches => ref Player.Profile.ratedArenaMatches;

    public override ref int RatedLead => ref Player.Profile.ratedArenaLead;

    public override double DropFactor => 1 + Bonuses.Held.DropPercent / 100.0;

    public override int BonusOfWin(int seconds) => plan.streakBonuses[Math.Min(Record.streak, plan.streakBonuses.Length) - 1];

    public override bool LogsLeaving => true;

    public static Arena Of(Player player) => new(player, player.Content.Arena.Present);

    public static Arena Of(Player player, int id)
    {
        var arena = Of(player);
        arena.RequireId(id);
        return arena;
    }

    /// <summary>The operation's switch hides every way to the arena; whoever comes all the same is told that no event is on.</summary>
    public static bool IsSwitchedOn(GameContent content) =>
        content.OperationConfig.Any(row => row.key == Switch && bool.TryParse(row.value, out bool isOn) && isOn);

    /// <summary>What the banners that lead to the arena say: its phase, and when it opens or closes.</summary>
    public static (EventArenaOpening Phase, string TurningPoint) Opening(Player player) => player.Content.Arena.Present.row switch
    {
        _ when !IsSwitchedOn(player.Content) => (EventArenaOpening.Disable, ""),
        var row when !row.IsDurationSeason(player.Now) => (EventArenaOpening.Disable, ""),
        var row when row.IsReady(player.Now) => (EventArenaOpening.Ready, row.startAt),
        var row => (row.IsDurationBattle(player.Now) ? EventArenaOpening.Enable : EventArenaOpening.End, WireTime.LastSecondBefore(row.endAt)),
    };

    public override int GainOfWin(int stake) => (int)Math.Round(stake * (100 + Bonuses.Held.RatePercent) / 100.0);

    public override void AfterRatedMatch(bool won) => Player.Missions.Count(MissionActionType.EventArena);

    public override Drop[] RewardsOf(RewardBand band) => [.. band.rewards, .. plan.drops];

    public EventArenaEventModel Describe()
    {
        var row = WireJson.Copy(plan.row);
        row.id = Id;
        row.endAt = WireTime.LastSecondBefore(row.endAt);
        row.newsContentId = PrizeArticle.IdOf(Contest);
        return row;
    }

    public UserEventArenaEventModel DescribeStanding() =>
        StandingInto(new UserEventArenaEventModel { pvpBattleEventId = Id, winStreakCount = Record.streak });

    static LeagueTerms TermsOf(ArenaPlan plan) => new(
        Contest,
        Run.Of(plan.row.startAt, plan.row.endAt, plan.row.displayEndAt),
        plan.Teams,
        ArenaAdmission.PartyTypes,
        plan.maxEnergy,
        plan.row.requiredSecondsForRecoveryEnergy,
        plan.row.maxTurn,
        plan.row.taskKillCountLimit,
        plan.row.taskKillDecreaseRate,
        ErrorType.BackToEventArenaTop);
}
