namespace Quillmoor.Server;

/// <summary>The league of ranked matches: three parties a side, with a ranking for each week's wins and one for newcomers.</summary>
sealed class Season(Player player, SeasonPlan plan) : League(player, TermsOf(plan))
{
    public const string Contest = "season";
    public const string WeeklyContest = "week";
    public const string RookieContest = "rookie";

    public Ranking Rookies => field ??= new Ranking(Player.Transaction, RookieContest, Terms.Run);

    /// <summary>The week whose wins are counted or shown now. The season's first is 1.</summary>
    public int PresentWeek => 1 + (int)Math.Max(0, (Weeks.RunAt(Player.Now).Opens - Terms.Run.Opens) / Weeks.every.Span);

    public override ref int RatedMatches => ref Player.Profile.ratedMatches;

    public override ref int RatedLead => ref Player.Profile.ratedLead;

    public override bool HoldsFreeMatches => plan.row.IsDurationFreeBattle(Player.Now);

    public override bool TakesEnergy => base.TakesEnergy || HoldsFreeMatches;

    CalendarEvent Weeks => Player.Content.Calendar[plan.weeks];

    /// <summary>The season that is on, or else the next.</summary>
    public static Season Of(Player player) =>
        new(player, player.Content.Matches.Seasons.OrderBy(plan => WireTime.Parse(plan.row.startAt)).First());

    public static Season Of(Player player, int id)
    {
        var season = Of(player);
        season.RequireId(id);
        return season;
    }

    /// <summary>Who enters the season at a low rank stays a rookie until its end.</summary>
    public bool IsRookie(IPerson person) =>
        Ladder.ScoreOf(person) is null ? person.Rank <= Rookies.Contest.highestRank : Rookies.ScoreOf(person) is not null;

    public Run RunOf(int week) => Weeks.RunAt(Terms.Run.Opens + (week - 1) * Weeks.every.Span);

    public Ranking WinsOf(int week) =>
        week >= 1 && week <= PresentWeek ? new Ranking(Player.Transaction, WeeklyContest, RunOf(week)) : throw PeriodOver();

    public override void SetRate(IPerson person, int rate)
    {
        if (IsRookie(person)) Rookies.Set(person, rate);
        base.SetRate(person, rate);
    }

    public override int BonusOfWin(int seconds) => plan.timeBonuses.Count(limit => seconds < limit);

    public override void AfterRatedMatch(bool won)
    {
        if (won && RunOf(PresentWeek).IsOpen(Player.Now)) WinsOf(PresentWeek).Add(Player.AsPerson, 1);
    }

    public ActivePvpBattleSeasonModel Describe()
    {
        var row = WireJson.Copy(plan.row);
        row.id = Id;
        row.initialRate = Ladder.Contest.start;
        row.newsContentId = PrizeArticle.IdOf(Contest, WeeklyContest, RookieContest);
        return row;
    }

    public UserPvpBattleSeasonModel DescribeStanding()
    {
        var standing = StandingInto(new UserPvpBattleSeasonModel { pvpBattleSeasonId = Id, rankingBattleCurrentCount = Energy.RatedLeftToday });
        standing.targetRate = Player.Content.Crowns.FirstOrDefault(band => band.minRate > standing.rate)?.minRate ?? standing.rate;
        return standing;
    }

    public ActivePvpBattleWeeklyModel DescribeWeek(int week)
    {
        var run = RunOf(week);
        return new ActivePvpBattleWeeklyModel
        {
            id = run.Id,
            pvpBattleSeasonId = Id,
            weekId = week,
            openAt = WireTime.Format(run.Opens),
            closeAt = WireTime.LastSecondBefore(WireTime.Format(run.Closes)),
            displayCloseAt = WireTime.Format(run.Ends),
        };
    }

    public UserPvpBattleWeeklyModel DescribeWins(int week)
    {
        var wins = WinsOf(week);
        return new UserPvpBattleWeeklyModel
        {
            id = wins.Run.Id,
            userId = (int)Player.Id,
            pvpBattleSeasonId = Id,
            weekId = week,
            wins = wins.ScoreOf(Player.AsPerson) ?? 0,
            rankOrder = wins.PlaceOf(Player.AsPerson),
        };
    }

    static LeagueTerms TermsOf(SeasonPlan plan) => new(
        Contest,
        Run.Of(plan.row.rankingStartAt, plan.row.rankingEndAt, plan.row.endAt),
        TeamRules.ThreeParties,
        [MonsterPartyType.PvpAttack1, MonsterPartyType.PvpAttack2, MonsterPartyType.PvpDefense],
        plan.maxEnergy,
        plan.row.requiredSecondsForRecoveryEnergy,
        plan.row.maxTurn,
        plan.row.taskKillCountLimit,
        plan.row.taskKillDecreaseRate,
        ErrorType.BackToPvpTop)
    {
        RatedPerDay = plan.row.rankingBattleMaxCount,
    };
}
