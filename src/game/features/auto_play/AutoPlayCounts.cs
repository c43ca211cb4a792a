namespace Quillmoor.Screens;

/// <summary>How a run of auto-play stands.</summary>
public sealed class AutoPlayCounts
{
    public int Wins { get; set; }
    public int Losses { get; set; }

    /// <summary>Since the last win.</summary>
    public int LossesInARow { get; set; }

    /// <summary>How many it may still drink.</summary>
    public int Potions { get; set; }
    public int PotionsAtFirst { get; set; }

    /// <summary>Of real time. A float that sums frames would be minutes off after a day.</summary>
    public double Seconds { get; set; }
}
