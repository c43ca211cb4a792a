namespace Quillmoor.Api;

/// <summary>
/// The rate that a player's defence has earned since they last heard of it. The server tells it only once, so it is kept until it shows.
/// </summary>
public sealed class DefenceGain
{
    int untold, run;

    /// <param name="gain">What the server has just told.</param>
    /// <param name="run">The season or event in which it was earned. Of an earlier one there is nothing left to tell: rates begin anew.</param>
    public void Add(int gain, int run)
    {
        if (run != this.run) untold = 0;
        this.run = run;
        untold += gain;
    }

    /// <summary>For whoever tells the player now.</summary>
    public int Take()
    {
        int gain = untold;
        untold = 0;
        return gain;
    }
}
