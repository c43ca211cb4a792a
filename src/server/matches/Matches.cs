namespace Quillmoor.Server;

/// <summary>
/// A match from the search to its result. It is fought on the client: the server opens it, takes the price, and settles it once.
/// </summary>
sealed class Matches(League league)
{
    /// <summary>Until a player has fought so many rated matches, their rate says little about them.</summary>
    public const int PlacementMatches = 10;

    // Fifty turns by hand, and a pause for tea.
    static readonly TimeSpan LongestMatch = TimeSpan.FromHours(1);

    const int LookedAtEachWay = 20;
    const int NearestToChooseFrom = 8;

    // Whoever is stronger by so much wins five matches in six.
    const double StrongerForEachWin = 1.1;

    // As a share of the player's own strength. About four newcomers in five win that match.
    const double FirstRival = 0.79;

    Player Player => league.Player;

    LeagueTerms Terms => league.Terms;

    LeagueRecord Record => league.Record;

    public Pairing Find(MatchKind kind, string friendId, bool endsOther = false) =>
        TryFind(kind, friendId, endsOther) ?? throw Refusal.Notify(ServerErrorCode.OpponentGone, "There is nobody to fight.");

    /// <summary>Costs nothing yet, and is refused for all that would keep the match from starting. Null if nobody is found.</summary>
    /// <param name="friendId">For a friendly match; it may be the player's own.</param>
    /// <param name="endsOther">Else it is refused while one is being fought on another device.</param>
    public Pairing? TryFind(MatchKind kind, string friendId, bool endsOther = false)
    {
        if (!IsOpenFor(kind) || kind == MatchKind.Free && !league.HoldsFreeMatches) throw league.PeriodOver();
        if (!endsOther && Record.open is { step: MatchStep.Started } other && IsElsewhere(other)) throw Refusal.BattleElsewhere();
        DropUnstarted(onAnyDevice: true);
        Leave(onAnyDevice: true);
        league.Energy.RequireEnough(kind);
        if (kind != MatchKind.Friendly) Player.Box.RequireRoom();
        if (Array.TrueForAll(Terms.AttackTypes, type => league.AdmittedTeam(Player.AsPerson, type) is null)) throw UnfitParty();

        if (FirstWithADefence(kind == MatchKind.Friendly ? Friend(friendId) : Candidates()) is not var (opponent, defence)) return null;
        Record.open = new OpenMatch
        {
            id = Player.World.Database.Next("match"),
            kind = kind,
            opponent = opponent.Id,
            opposingSpecies = defence.Species,
            startedAt = Player.Now,
            device = Player.Transaction.Device,
        };
        int rate = league.RateOf(opponent);
        return new Pairing(Record.open.id, opponent, new() { rate = rate, color = league.CrownOf(rate) }, defence);
    }

    public void Pay(int matchId, string opponentId)
    {
        var match = OpenAgainst(opponentId) is { } open && open.id == matchId ? open : throw NotOpen();
        if (match.step != MatchStep.Found) return;
        if (!IsOpenFor(match.kind)) throw league.PeriodOver();
        league.Energy.Spend(match.kind);
        match.step = MatchStep.Paid;
    }

    public TAnswer Start<TAnswer>(MonsterPartyType attack, string opponentId, TAnswer answer) where TAnswer : MatchStartResponse
    {
        var match = OpenAgainst(opponentId) is { step: MatchStep.Paid } open ? open : throw NotOpen();
        if (!IsOpenFor(match.kind)) throw league.PeriodOver();
        var team = (Terms.AttackTypes.Contains(attack) ? league.AdmittedTeam(Player.AsPerson, attack) : null) ?? throw UnfitParty();
        match.step = MatchStep.Started;
        match.startedAt = Player.Now;
        match.ownSpecies = team.Species;

        answer.userMonsterParties = team.Parties;
        answer.partyUserMonsters = team.Monsters;
        answer.userStarEvolutionMonsters = team.Stars;
        answer.systemConfigUser = true;
        answer.maxTurn = Terms.MaxTurn;
        return answer;
    }

    /// <summary>A result that is not the started match's, or comes after the close, counts for nothing: a forced loss.</summary>
    /// <returns>Null for such a result.</returns>
    public MatchResult? End(string sealedResult, string opponentId, MatchEndResponse answer)
    {
        var result = Close(sealedResult, opponentId);
        answer.isForceLose = result is null;
        result?.Settle(answer);
        answer.user = Player.User();
        answer.changedUserDataList = Player.Changes();
        return result;
    }

    /// <summary>The player is back on the league's page: what they paid for a match that never started is theirs again.</summary>
    /// <param name="onAnyDevice">Else a look at that page leaves the match alone that the player is about to fight on another.</param>
    public void DropUnstarted(bool onAnyDevice = false)
    {
        if (Record.open is not { step: not MatchStep.Started } match || !onAnyDevice && IsElsewhere(match)) return;
        if (match.step == MatchStep.Paid) league.Energy.Refund(match.kind);
        Record.open = null;
    }

    /// <summary>
    /// The league's page asks whether there is a match to tell of that the player has left. Only when they have read of it is it counted,
    /// and after a few times costs rate: so no rate sinks unexplained, on whatever device they play on.
    /// </summary>
    /// <param name="read">As in a <see cref="NoticeRequest"/>.</param>
    /// <returns>How often they have left one, with that match.</returns>
    public (bool HasLeft, int Times) TellOfLeaving(int read)
    {
        Leave();
        if (!IsOpenFor(MatchKind.Rated)) return (false, Record.timesLeft);

        if (read == Record.timesLeft + 1) CountLeaving();
        if (Record.untoldLeft is []) return (false, Record.timesLeft);

        int times = Record.timesLeft + 1;
        if (read < 0) CountLeaving();
        return (true, times);
    }

    void CountLeaving()
    {
        if (Record.untoldLeft is not [var left, .. var others]) return;
        Record.untoldLeft = others;
        bool isForgiven = ++Record.timesLeft <= Terms.LeavesForgiven;
        int penalty = isForgiven ? 0 : league.MoveRate(Player.AsPerson, -Terms.LeavingPenalty);
        if (league.LogsLeaving) new MatchResult(league, left, won: false).EnterAsCancelled(penalty);
    }

    /// <summary>Ends the match that is being fought. One that is still to start stays: on a slow line, the page asks that late.</summary>
    void Leave(bool onAnyDevice = false)
    {
        if (Record.open is not { step: MatchStep.Started } left || !onAnyDevice && IsElsewhere(left)) return;
        Record.open = null;
        if (left.kind != MatchKind.Rated || !IsOpenFor(MatchKind.Rated)) return;

        Record.streak = 0;
        Record.untoldLeft = [.. Record.untoldLeft, left];
    }

    static Refusal UnfitParty() => Refusal.Notify(ServerErrorCode.InvalidPvpParty, "These parties can't take part.");

    Refusal NotOpen() => new(Terms.BackToTop, ServerErrorCode.InvalidRequest, "No such match is open.");

    bool IsElsewhere(OpenMatch match) => Player.IsBusyElsewhere(match.device, match.startedAt, LongestMatch);

    OpenMatch? OpenAgainst(string opponentId) => Record.open is { } open && open.opponent == People.IdOf(opponentId) ? open : null;

    bool IsOpenFor(MatchKind kind) =>
        Terms.Run.Opens <= Player.Now && Player.Now < (kind == MatchKind.Rated ? Terms.Run.Closes : Terms.Run.Ends);

    // The summary is match : 1 for a win or 2 for a loss : battle power : largest hit.
    MatchResult? Close(string sealedResult, string opponentId)
    {
        if (OpenAgainst(opponentId) is not { step: MatchStep.Started } match
            || !Player.World.Keys.Parameters.TryDecryptParameter(sealedResult, out string? summary)
            || PackedList.Integers(summary, ':') is not [var id, (int)PvPResultType.WON or (int)PvPResultType.LOST, _, _] numbers
            || id != match.id) return null;

        Record.open = null;
        return IsOpenFor(match.kind) ? new MatchResult(league, match, won: numbers[1] == (int)PvPResultType.WON) : null;
    }

    IEnumerable<IPerson> Friend(string id) =>
        Player.Transaction.People.Find(id) is { } friend && (friend.Id == Player.Id || Player.Friends.Includes(friend)) ? [friend] : [];

    /// <summary>The nearest in any order, then those further off: in rate, or for a newcomer in strength.</summary>
    IPerson[] Candidates()
    {
        IEnumerable<IPerson> people = league.Ladder.Near(league.Rate, LookedAtEachWay);
        if (league.RatedMatches < PlacementMatches) people = NearestInStrength(people.Concat(Player.Transaction.People.MadeUp));
        IPerson[] near = [.. people.Where(one => one.Id != Player.Id && one.Id != Record.lastOpponent)];
        Player.Chance.Shuffle(near.AsSpan(0, Math.Min(near.Length, NearestToChooseFrom)));
        return near;
    }

    /// <summary>
    /// The first rival is weaker than the player, who should seldom lose their first match. Each rated win raises the aim, and each
    /// defeat lowers it.
    /// </summary>
    IEnumerable<IPerson> NearestInStrength(IEnumerable<IPerson> people)
    {
        int own = Terms.AttackTypes.Max(type => league.AdmittedTeam(Player.AsPerson, type)?.Strength ?? 0);
        double wanted = own * FirstRival * Math.Pow(StrongerForEachWin, league.RatedLead);
        return people
            .DistinctBy(one => one.Id)
            .OrderBy(one => league.DefenceOf(one) is { } defence ? Math.Abs(defence.Strength - wanted) : double.MaxValue);
    }

    (IPerson, Team)? FirstWithADefence(IEnumerable<IPerson> people)
    {
        foreach (var person in people)
            if (league.DefenceOf(person) is { } defence) return (person, defence);
        return null;
    }
}
