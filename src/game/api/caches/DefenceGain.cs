namespace Quillmoor.Api;

/// <summary>
/// The rate that a player's defence has earned since they last heard of it. The server tells it only once, so it is kept until it shows.
/// </summary>
public sealed class DefenceGain
{
    int untold;

    public void Add(int gain) => untold += gain;

    /// <summary>For whoever tells the player now.</summary>
    public int Take()
    {
        int gain = untold;
        untold = 0;
        return gain;
    }
}
