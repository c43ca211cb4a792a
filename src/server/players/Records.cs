namespace Quillmoor.Server;

// What the server keeps beside the rows of the wire, stored as JSON under their field names. StoredFieldsTests watches over these.

/// <summary>What a player has only one of.</summary>
sealed class Profile
{
    public string name = "";
    public string formerName = "";
    public string mainAddress = "";
    public LanguageType language = LanguageType.En;
    public List<DeviceLanguage> languages = [];
    public int nameChanges;
    public int rank = 1;
    public int exp;
    public int gold;
    public GemModel gems = new();
    public int boxExpansions;

    /// <summary>In all seasons so far; <see cref="ratedArenaMatches"/> likewise in all events of the arena.</summary>
    public int ratedMatches;
    public int ratedArenaMatches;

    /// <summary>Wins less defeats in those. Until a rate tells it, they say how strong a rival may be.</summary>
    public int ratedLead;
    public int ratedArenaLead;
    public DateTime staminaFullAt;
    public DateTime staminaCountedAt;

    /// <summary>Stamina above the rank's maximum.</summary>
    public int spareStamina;

    /// <summary>At home. <see cref="HatchCount.InAll"/> has the others, too.</summary>
    public int hatchedEggs;
    public DateTime hatchesReportedAt;
    public string hatchesDevice = "";

    /// <summary>The plain eggs that had been taken from the field by then, and had not grown again.</summary>
    public double eggsMissing;

    /// <summary>When a count of hatched eggs was last refused.</summary>
    public DateTime hatchesRefusedAt;

    /// <summary>The <see cref="GameDay"/> on which the home was last seen.</summary>
    public int lastSeenDay;
    public DateTime joinedAt;

    /// <summary>The minute of the last request.</summary>
    public DateTime seenAt;

    /// <summary>The latest that has ever been. The clock may be behind it for a while.</summary>
    public DateTime latestSeenAt;

    /// <summary>Where the latest quest was begun or taken up again.</summary>
    public string questDevice = "";

    /// <summary>And when, which tells the runs of an event apart.</summary>
    public DateTime questBegunAt;

    /// <summary>The monster that others see beside the player's name; 0 for none.</summary>
    public ulong leaderId;

    /// <summary>The <see cref="GameDay"/> on which made-up players last had their turn to ask for friendship.</summary>
    public int askedOnDay;
}

/// <summary>An egg on the home's field. What it holds is fixed when it is laid.</summary>
sealed class LaidEgg
{
    public int id;
    public UserEggType type;
    public int place;
    public GameObjectType kind;
    public int contentId;
    public int amount;
    public DateTime laidAt;
    public DateTime readyAt;

    public Reward Inside => new(kind, contentId, amount);
}

/// <summary>How far a player has come with a mission. A daily one holds for its day only.</summary>
sealed class MissionRecord
{
    public int missionId;
    public int day;
    public int count;
    public bool received;
    public PaidDays paid = new();

    /// <summary>What was counted on the days before. One of them comes again when a clock that was ahead is put right.</summary>
    public DayCount[] earlier = [];

    /// <summary>The days, as far as they are known, on which so much was done and nothing received.</summary>
    public IEnumerable<int> DaysWith(int enough) =>
        earlier.Where(other => other.count >= enough).Select(other => other.day).Concat(count >= enough && !received ? [day] : []);

    public int CountOn(int day) => day == this.day ? count : Array.Find(earlier, other => other.day == day)?.count ?? 0;

    public void TurnTo(int day)
    {
        if (day == this.day) return;
        // The first builds noted only that.
        if (received) paid.Add(this.day);
        int counted = CountOn(day);
        earlier = [.. earlier.Where(other => other.day != day).TakeLast(2), new DayCount { day = this.day, count = count }];
        this.day = day;
        count = counted;
        received = false;
    }
}

sealed class DayCount
{
    public int day;
    public int count;
}

/// <summary>How many rewards of a login bonus a player has had, and on which day the last.</summary>
sealed class LoginBonusRecord
{
    public int bonusId;
    public int count;
    public int day;
    public PaidDays paid = new();

    /// <summary>The player has not yet seen that day's receipt.</summary>
    public bool isUnread;
}

/// <summary>A player's counters and wishes in one gacha.</summary>
sealed class GachaRecord
{
    public int gachaId;
    public int timesPlayed;
    public int drawsTowardsCeiling;
    public int[] wishes = [];
}

/// <summary>A number that a player has for one row of a table: tickets held, or draws on a step-up.</summary>
sealed class Tally
{
    public int id;
    public int count;
}

/// <summary>The mark on a piece of news that the player has read.</summary>
sealed class ReadMark
{
    public int newsId;
}
