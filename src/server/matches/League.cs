namespace Quillmoor.Server;

/// <summary>The rules in which one league differs from another.</summary>
/// <param name="Contest">Names its ranking, its prizes and its reward bands in the tables.</param>
/// <param name="Run">Rated matches are fought until it closes, the others until it ends.</param>
/// <param name="PartyTypes">First attack, second attack, defence.</param>
/// <param name="LeavesForgiven">How often a rated match may be left before each time costs <paramref name="LeavingPenalty"/>.</param>
/// <param name="BackToTop">The error that sends the game to the league's own page.</param>
sealed record LeagueTerms(
    string Contest,
    Run Run,
    TeamRules Teams,
    MonsterPartyType[] PartyTypes,
    int MaxEnergy,
    int SecondsPerEnergy,
    int MaxTurn,
    int LeavesForgiven,
    int LeavingPenalty,
    ErrorType BackToTop)
{
    /// <summary>Below 0 for as many as there is energy for.</summary>
    public int RatedPerDay { get; init; } = -1;

    public MonsterPartyType[] AttackTypes => PartyTypes[..^1];

    public MonsterPartyType DefenceType => PartyTypes[^1];
}

/// <summary>One run of matches for a rate, as one player takes part in it: a ranked season, or an event of the arena.</summary>
abstract class League(Player player, LeagueTerms terms)
{
    public Player Player => player;

    public LeagueTerms Terms => terms;

    /// <summary>Its id on the wire.</summary>
    public int Id => terms.Run.Id;

    /// <summary>A player enters it with their first rated match.</summary>
    public Ranking Ladder => field ??= new Ranking(player.Transaction, terms.Contest, terms.Run);

    public LeagueRecord Record => RecordOf(player);

    public int Rate => RateOf(player.AsPerson);

    /// <summary>How many the player has fought in all runs of this kind of league, which has a rate of its own.</summary>
    public abstract ref int RatedMatches { get; }

    /// <summary>Wins less defeats in those.</summary>
    public abstract ref int RatedLead { get; }

    public MatchEnergy Energy => new(this);
    public Matches Matches => new(this);
    public Defences Defences => new(this);
    public LeagueLists Lists => new(this);

    /// <summary>How much likelier than in the tables a win's drops are for this player.</summary>
    public virtual double DropFactor => 1;

    /// <summary>What the win that has just been counted adds to the player's rate besides its stake.</summary>
    /// <param name="seconds">How long the match took.</param>
    public virtual int BonusOfWin(int seconds) => 0;

    /// <summary>Whether a free match can be found now. One that has been found is fought to its end.</summary>
    public virtual bool HoldsFreeMatches => true;

    /// <summary>Whether matches that cost energy can be found now.</summary>
    public virtual bool TakesEnergy => terms.Run.IsOpen(player.Now);

    /// <summary>Whether the log also tells of matches that the player has left.</summary>
    public virtual bool LogsLeaving => false;

    /// <summary>For a request that names a run: it may have ended since the game asked which one is on.</summary>
    public void RequireId(int id)
    {
        if (id != Id) throw PeriodOver();
    }

    public Refusal PeriodOver() => new(terms.BackToTop, ServerErrorCode.PvpPeriodOver, "These matches are not being fought now.");

    public LeagueRecord RecordOf(Player account)
    {
        long key = (long)terms.DefenceType << 32 | (uint)Id;
        return account.LeagueRecords.FindOrAdd(key, () =>
        {
            DropOldLogs(account);
            return new LeagueRecord { key = key };
        });
    }

    public int RateOf(IPerson person)
    {
        if (Ladder.ScoreOf(person) is { } rate) return rate;
        var contest = Ladder.Contest;
        return (int)double.Lerp(contest.start, Ladder.EarlierScoreOf(person) ?? contest.start, contest.headStart);
    }

    /// <returns>By how much it has changed: no rate falls below 0.</returns>
    public int MoveRate(IPerson person, int change)
    {
        int before = RateOf(person);
        int after = Math.Max(0, before + change);
        SetRate(person, after);
        return after - before;
    }

    public virtual void SetRate(IPerson person, int rate) => Ladder.Set(person, rate);

    /// <summary>Called for the player after each of their rated matches, when the rates have moved and the streak is counted.</summary>
    public virtual void AfterRatedMatch(bool won) { }

    /// <summary>What the player gains by a win that has so much at stake.</summary>
    public virtual int GainOfWin(int stake) => stake;

    public virtual Drop[] RewardsOf(RewardBand band) => band.rewards;

    /// <summary>Fills in what the player's standing consists of in every league.</summary>
    public TRow StandingInto<TRow>(TRow row) where TRow : LeagueStanding
    {
        row.maxEnergy = terms.MaxEnergy;
        row.currentEnergy = Energy.Current;
        row.endRecoveryEnergyAt = Energy.FullAt;
        row.rankOrder = Ladder.PlaceOf(player.AsPerson);
        row.rate = Rate;
        row.color = CrownOf(row.rate);
        return row;
    }

    public int CrownOf(int rate) => player.Content.Crowns.LastOrDefault(band => band.minRate <= rate)?.color ?? 0;

    public Team? AdmittedTeam(IPerson person, MonsterPartyType type) =>
        person.TeamOf(type, terms.Teams) is var team && terms.Teams.Admits(team, player.Content.Monsters) ? team : null;

    /// <summary>Only the present run's can be read. That before it stays, too: a clock that is put back finds it again.</summary>
    void DropOldLogs(Player account)
    {
        foreach (var record in account.LeagueRecords.Where(record => record.key >> 32 == (long)terms.DefenceType).SkipLast(1))
            record.attacks = record.defences = [];
    }

    /// <summary>Their defence, or else the first of their attacks that is admitted. Null if none is.</summary>
    public Team? DefenceOf(IPerson person) =>
        terms.AttackTypes.Prepend(terms.DefenceType).Select(type => AdmittedTeam(person, type)).FirstOrDefault(team => team is not null);
}
