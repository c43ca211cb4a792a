namespace Quillmoor.Server;

/// <summary>
/// What a match costs: a point of energy, which comes back by itself, and for a rated one also one of the day's battles.
/// A match against a friend costs nothing.
/// </summary>
sealed class MatchEnergy(League league)
{
    LeagueTerms Terms => league.Terms;

    LeagueRecord Record => league.Record;

    DateTime Now => league.Player.Now;

    DateTime FullTime =>
        Recovery.FullTime(ref Record.energyFullAt, ref Record.energyCountedAt, Now, Terms.MaxEnergy * Terms.SecondsPerEnergy);

    public int Current => StaminaCalculator.CalculateCurrentStamina(Terms.MaxEnergy, FullTime, Terms.SecondsPerEnergy, Now);

    /// <summary>Empty while it is full.</summary>
    public string FullAt => FullTime > Now ? WireTime.Format(FullTime) : "";

    /// <summary>Below 0 where there is no limit.</summary>
    public int RatedLeftToday => Terms.RatedPerDay < 0 ? Terms.RatedPerDay : Math.Max(0, Terms.RatedPerDay - RatedToday);

    int RatedToday
    {
        get => Record.day == GameDay.Of(Now) ? Record.ratedThatDay : 0;
        set
        {
            Record.day = GameDay.Of(Now);
            Record.ratedThatDay = Math.Max(0, value);
        }
    }

    public void RequireEnough(MatchKind kind)
    {
        if (kind != MatchKind.Friendly && Current < 1) throw Refusal.Notify(ServerErrorCode.NotEnoughPvpEnergy, "There is no energy left.");
        if (kind == MatchKind.Rated && RatedLeftToday == 0)
            throw Refusal.Notify(RefusalCode.NoRatedMatchesLeft, "Today's rated matches have been fought.");
    }

    public void Spend(MatchKind kind)
    {
        RequireEnough(kind);
        if (kind != MatchKind.Friendly) Add(-1);
        if (kind == MatchKind.Rated) RatedToday++;
    }

    public void Refund(MatchKind kind)
    {
        if (kind != MatchKind.Friendly) Add(1);
        if (kind == MatchKind.Rated) RatedToday--;
    }

    public void Set(int points) => Add(points - Current);

    /// <summary>What goes beyond the maximum is lost; the seconds already waited for the next point are not.</summary>
    public void Add(int points)
    {
        var from = FullTime > Now ? FullTime : Now;
        Record.energyFullAt = from.AddSeconds(-Math.Min(points, Terms.MaxEnergy) * Terms.SecondsPerEnergy);
        Record.energyCountedAt = Now;
    }
}
