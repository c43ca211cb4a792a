namespace Quillmoor.Screens;

/// <summary>What a lobby tells a player who has closed the game in the middle of a rated match.</summary>
/// <param name="Count">How often they have done so.</param>
/// <param name="Limit">How often it is forgiven.</param>
/// <param name="Penalty">What each further time takes off the rate.</param>
public sealed record LeavingNotice(int Count, int Limit, int Penalty)
{
    const string WarningText = "SYSTEM_MESSAGE67";
    const string PenaltyText = "SYSTEM_MESSAGE68";

    public bool IsPunished => Count > Limit;

    public IWait Open() =>
        Hub.OpenCommonDialog(new() { text = Texts.Format(IsPunished ? PenaltyText : WarningText, Count, Limit + 1, Penalty) });

    /// <summary>The server takes the penalty after it has sent the rate, so the lobby works it out as well.</summary>
    public int RateAfter(int rate) => IsPunished ? Math.Max(0, rate - Penalty) : rate;
}
