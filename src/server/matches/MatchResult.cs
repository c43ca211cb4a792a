namespace Quillmoor.Server;

/// <summary>What a finished match does: to both rates and logs, to the missions, and to the winner's belongings.</summary>
sealed class MatchResult(League league, OpenMatch match, bool won)
{
    const int LongestBelievedSeconds = 3600;

    readonly Player player = league.Player;

    int Seconds => (int)Math.Clamp((player.Now - match.startedAt).TotalSeconds, 0, LongestBelievedSeconds);

    /// <summary>What the rate has gained besides the match's own change.</summary>
    public int Bonus { get; private set; }

    /// <summary>What could drop, as likely as it was for this player; nothing after a loss.</summary>
    public Drop[] Chances { get; private set; } = [];

    public void Settle(MatchEndResponse answer)
    {
        if (won && match.kind != MatchKind.Friendly) PayRewards(answer);
        if (match.kind != MatchKind.Friendly) player.Missions.Count(MissionActionType.Arena);
        answer.rateDiff = Enter();
    }

    /// <summary>Writes the match into the rates and logs.</summary>
    /// <returns>What it did to the player's rate.</returns>
    public int Enter()
    {
        var own = player.AsPerson;
        var opponent = player.Transaction.People.Find(match.opponent);
        int ownRate = league.Rate;
        int opposingRate = opponent is null ? ownRate : league.RateOf(opponent);
        var change = match.kind == MatchKind.Rated ? RateChange.Of(ownRate, opposingRate, won) : default;

        int gained = match.kind == MatchKind.Rated ? ApplyToRate(change.Attacker) : 0;
        if (match.kind != MatchKind.Friendly) league.Record.lastOpponent = match.opponent;
        if (opponent is null) return gained;

        Log(Logged(opponent, opposingRate, match.opposingSpecies, won, gained + Bonus));
        if (opponent.Id != player.Id) league.Defences.Enter(opponent, Logged(own, ownRate, match.ownSpecies, !won, change.Defender));
        return gained;
    }

    /// <summary>Writes a match that the player has left into their log. The opponent never hears of it.</summary>
    /// <param name="penalty">What leaving has done to the rate.</param>
    public void EnterAsCancelled(int penalty)
    {
        if (player.Transaction.People.Find(match.opponent) is not { } opponent) return;
        var attack = Logged(opponent, league.RateOf(opponent), match.opposingSpecies, hasWon: false, penalty);
        attack.isCancelled = true;
        attack.time = match.startedAt;
        Log(attack);
    }

    void Log(LoggedMatch attack) => league.Record.attacks = attack.AddedTo(league.Record.attacks);

    int ApplyToRate(int change)
    {
        int gained = league.MoveRate(player.AsPerson, won ? league.GainOfWin(change) : change);
        league.RatedMatches++;
        league.RatedLead += won ? 1 : -1;
        league.Record.streak = won ? league.Record.streak + 1 : 0;
        if (won && league.BonusOfWin(Seconds) is > 0 and var bonus) Bonus = league.MoveRate(player.AsPerson, bonus);
        league.AfterRatedMatch(won);
        return gained;
    }

    void PayRewards(MatchEndResponse answer)
    {
        var bands = player.Content.Matches.BandsOf(league.Terms.Contest).ToList();
        var band = bands.Find(band => league.Rate <= band.maxRate) ?? bands.LastOrDefault();
        var battleRewards = new BattleRewards(player, player.Texts.Get("PRESENT_MATCH"), monsters: [], stars: []);
        double factor = league.DropFactor;
        Chances = band is null ? [] : Array.ConvertAll(league.RewardsOf(band), drop => drop.Likelier(factor));
        battleRewards.Pay(Chances);
        answer.rewardItems = battleRewards.Shown;
        answer.hatchResults = battleRewards.Hatched;
        answer.masterDataList = battleRewards.MasterRows;
    }

    LoggedMatch Logged(IPerson other, int rate, int[] species, bool hasWon, int rateChange) => new()
    {
        nameJP = other.NameJP,
        nameEN = other.NameEN,
        rate = rate,
        species = species,
        won = hasWon,
        rateChange = rateChange,
        time = player.Now,
        seconds = Seconds,
    };
}
