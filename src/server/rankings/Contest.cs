namespace Quillmoor.Server;

/// <summary>A line of Contest.csv: something that players are ranked in, and how the made-up ones fare in a run of it.</summary>
public sealed class Contest
{
    const double SwingOfForm = 0.12;

    /// <summary>A rate finds opponents. Where it says less about their strength, most matches are decided by whom one meets.</summary>
    const double SwingOfRatedForm = 0.04;

    public string name = "";
    public string nameJP = "";
    public string nameEN = "";

    /// <summary>Where a rate begins; 0 for a score that is counted up.</summary>
    public int start;

    /// <summary>What a beginner has at the close, and what a champion has.</summary>
    public int least;
    public int most;

    /// <summary>The share of that way which a made-up player has gone when they first play; of a rate, also what the next run keeps.</summary>
    public double headStart;
    public int wobble;

    /// <summary>The share of the made-up players who take part in a run.</summary>
    public double turnout;

    /// <summary>The contest whose scores this one ranks again, among fewer players.</summary>
    public string scoresOf = "";
    public int highestRank = int.MaxValue;

    /// <summary>What the made-up player has by then, apart from matches against accounts; null while they have not taken part.</summary>
    public int? ScoreOf(Rival rival, Run run, DateTime time)
    {
        var played = rival.LastPlayedAt(time);

        // Those with a rate are there from the first minute: somebody must be, to be matched with.
        if (FixedChance.Of(name, rival.id, run.Id) >= turnout || start == 0 && played < run.Opens) return null;

        double form = 1 + (start == 0 ? SwingOfForm : SwingOfRatedForm) * FixedChance.Swing(name + " form", rival.id, run.Id);
        double goal = double.Lerp(least, most, rival.RelativeStrength * rival.RelativeStrength * form);
        double progress = Math.Max(0, (played - run.Opens) / (run.Closes - run.Opens));
        double luck = wobble * FixedChance.Swing(name + " luck", rival.id, played.Ticks);
        return Math.Max(1, (int)Math.Round(double.Lerp(start, goal, double.Lerp(headStart, 1, progress)) + luck));
    }
}
