namespace Quillmoor.Protocol;

/// <summary>The player's place, rate and battle energy in one run of matches for a rate.</summary>
public abstract class LeagueStanding
{
    public int maxEnergy;
    public int currentEnergy;

    /// <summary>Empty while the energy is full.</summary>
    public string endRecoveryEnergyAt = "";

    /// <summary>0 for none.</summary>
    public int rankOrder;
    public int rate;
    public int color;
}
