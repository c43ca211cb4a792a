namespace Quillmoor.Protocol;

/// <summary>
/// Asks for what can't be taken back, and says what the player was shown when they agreed: another device may have changed it since. A field is
/// null where nothing depends on it, or if the sender doesn't say, as an older build.
/// </summary>
public abstract class AgreedRequest : ApiRequest
{
    /// <summary>How many paid gems it takes. The free ones are spent first.</summary>
    public int? paidGems;

    /// <summary>
    /// The sum of the <see cref="UserMonsterModel.GrowthCode"/> of all monsters, and stars, that it changes, and of the
    /// <see cref="UserMonsterModel.WorthCode"/> of those that it gives away.
    /// </summary>
    public long? growth;

    /// <summary>Who was the leader, if it gives monsters away: the player is asked about that one.</summary>
    public ulong? leaderId;

    /// <summary>
    /// Whether a battle may end with it that is still being fought on another device. The game says no until its player has said yes.
    /// </summary>
    public bool? endsBattle;
}
