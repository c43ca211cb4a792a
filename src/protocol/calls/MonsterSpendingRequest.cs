namespace Quillmoor.Protocol;

/// <summary>Asks for what monsters are given away for: another device may have raised them since the player chose them.</summary>
public abstract class MonsterSpendingRequest : ApiRequest
{
    public ulong[] materialUserMonsterIds = [];

    /// <summary>
    /// The sum of the <see cref="UserMonsterModel.GrowthCode"/> that the player has seen of each, and of each star. Null if the sender doesn't
    /// say, as an older build.
    /// </summary>
    public long? materialGrowth;
}
