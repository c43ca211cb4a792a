namespace Quillmoor.Screens;

/// <summary>What a lobby tells a player who has closed the game in the middle of a rated match.</summary>
/// <param name="Count">How often they have done so.</param>
/// <param name="Limit">How often it is forgiven.</param>
/// <param name="Penalty">What each further time takes off the rate.</param>
public sealed record LeavingNotice(int Count, int Limit, int Penalty)
{
    public bool IsPunished => Count > Limit;

    public IWait Open()
    {
        string key = IsPunished ? LeagueTexts.LeavingPenalty : LeagueTexts.LeavingWarning;
        return Hub.OpenCommonDialog(new() { text = Texts.Format(key, Count, Limit + 1, Penalty) });
    }

    /// <summary>The server takes the penalty after it has sent the rate, so the lobby works it out as well.</summary>
    public int RateAfter(int rate) => IsPunished ? Math.Max(0, rate - Penalty) : rate;
}
