namespace Quillmoor.Protocol;

/// <summary>One rank of the player: the experience it takes and the energy it allows.</summary>
[Updatable]
public sealed partial class PlayerRankModel : ILevelModel
{
    public int rank;

    /// <summary>0 for the last rank.</summary>
    public int requiredExpToNext;

    public int maxEnergy;

    public int Level => rank;
    public int NeedExp => requiredExpToNext;

    /// <summary>How full the gauge is. That of the last rank always is.</summary>
    public float RateOf(int exp) => requiredExpToNext > 0 ? (float)exp / requiredExpToNext : 1;
}

/// <summary>How fast the player's energy comes back.</summary>
[Updatable]
public sealed partial class PlayerEnergyModel
{
    public int id;
    public int requiredSecondsForRecovery;
}
