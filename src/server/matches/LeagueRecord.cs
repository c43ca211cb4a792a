namespace Quillmoor.Server;

// Stored as JSON under their field names, like the player's other records.

/// <summary>What a player has in one run of a league, apart from the rate, which is their score in its ranking.</summary>
sealed class LeagueRecord
{
    public long key;
    public DateTime energyFullAt;
    public DateTime energyCountedAt;

    /// <summary>The <see cref="GameDay"/> for which <see cref="ratedThatDay"/> counts.</summary>
    public int day;
    public int ratedThatDay;
    public int streak;

    /// <summary>How often a rated match has been abandoned.</summary>
    public int timesLeft;

    public long lastOpponent;
    public OpenMatch? open;

    /// <summary>Rated matches that the player has left, but not yet read of.</summary>
    public OpenMatch[] untoldLeft = [];

    /// <summary>When made-up players last had their turn to attack.</summary>
    public DateTime attackedAt;

    /// <summary>What defending has won and lost since the player last read of it.</summary>
    public int untoldDefenceRate;
    public LoggedMatch[] attacks = [];
    public LoggedMatch[] defences = [];
}

/// <summary>What a match is fought for: the rate and rewards, rewards alone, or nothing.</summary>
enum MatchKind { Rated, Free, Friendly }

/// <summary>How far a match has come. Each step is taken once, and in this order.</summary>
enum MatchStep { Found, Paid, Started }

/// <summary>The one match that a player can have under way in a league.</summary>
sealed class OpenMatch
{
    public int id;
    public MatchKind kind;
    public MatchStep step;
    public long opponent;
    public int[] opposingSpecies = [];
    public int[] ownSpecies = [];

    /// <summary>When its opponent was found, and from the first blow on, when that fell.</summary>
    public DateTime startedAt;

    /// <summary>Where it is fought.</summary>
    public string device = "";
}

/// <summary>A past match as one of its sides saw it. It keeps the other's name, who may have left since.</summary>
sealed class LoggedMatch
{
    const int Kept = 30;

    public string nameJP = "";
    public string nameEN = "";
    public int rate;
    public int[] species = [];
    public bool won;

    /// <summary>The player has left it.</summary>
    public bool isCancelled;
    public int rateChange;
    public DateTime time;
    public int seconds;

    /// <summary>The log with this match in it, the latest first.</summary>
    public LoggedMatch[] AddedTo(LoggedMatch[] log) => [.. log.Prepend(this).OrderByDescending(match => match.time).Take(Kept)];
}
