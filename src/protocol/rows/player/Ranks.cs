namespace Quillmoor.Protocol;

/// <summary>One rank of the player: the experience it takes and the energy it allows.</summary>
[Updatable]
public sealed partial class PlayerRankModel : ILevelModel
{
    public int rank;
    public int requiredExpToNext;
    public int maxEnergy;

    public int Level => rank;
    public int NeedExp => requiredExpToNext;
}

/// <summary>How fast the player's energy comes back.</summary>
[Updatable]
public sealed partial class PlayerEnergyModel
{
    public int id;
    public int requiredSecondsForRecovery;
}
