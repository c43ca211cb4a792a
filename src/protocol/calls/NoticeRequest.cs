namespace Quillmoor.Protocol;

/// <summary>Asks for what the player has to be told. The server repeats that until it hears that they have read it.</summary>
public abstract class NoticeRequest : ApiRequest
{
    /// <summary>
    /// What they have read since the last question: how much rate defending has won, the count of matches left, or the
    /// <see cref="GameDay"/> of login bonuses; 0 for nothing. Below 0 the sender, an older build, never says so, and is told only once.
    /// </summary>
    public int read = -1;
}
