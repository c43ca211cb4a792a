namespace Quillmoor.Screens;

/// <summary>What a lobby tells a player who has closed the game in the middle of a rated match.</summary>
/// <param name="Count">How often they have done so.</param>
/// <param name="Limit">How often it is forgiven.</param>
/// <param name="Penalty">What each further time takes off the rate.</param>
public sealed record LeavingNotice(int Count, int Limit, int Penalty)
{
    /// <summary>An event may count without a word.</summary>
    public bool IsShown { get; init; } = true;

    public bool EndsStreak { get; init; }

    public IWait? Open()
    {
        if (!IsShown) return null;
        string key = Count > Limit ? LeagueTexts.LeavingPenalty : LeagueTexts.LeavingWarning;
        string text = Texts.Format(key, Count, Limit + 1, Penalty);
        return Hub.OpenCommonDialog(new() { text = EndsStreak ? $"{text}\n{Texts.Get("LEAVING_ENDS_STREAK")}" : text });
    }
}
