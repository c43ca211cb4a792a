namespace Quillmoor.Protocol;

/// <summary>Asks for what gems of either kind pay for: the free ones are spent first, and another device may have spent those.</summary>
public abstract class GemSpendingRequest : ApiRequest
{
    /// <summary>How many paid gems the player has been told that it takes. Null if the sender doesn't say, as an older build.</summary>
    public int? paidGems;
}
