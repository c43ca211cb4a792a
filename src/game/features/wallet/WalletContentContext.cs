namespace Quillmoor.Screens;

/// <summary>A token monster in its wallet.</summary>
public sealed partial class WalletContentContext : PortraitContext
{
    [EventMethod("SelectMonsterDetail")] public Action? OnSelectMonsterDetailEvent;

    public WalletContentContext(UserTokenMonsterModel token, UserMonsterModel monster)
    {
        Introduce(monster);
        Rarity = token.rarity;
        TokenId = token.tokenId;
        ChainType = token.CurrentChain;
        UserMonsterId = monster.id;
        Days = WireTime.Parse(monster.caughtAt) is { } caughtAt ? Math.Max(0, (Time.UtcNow - caughtAt).Days) : 0;
        IsInBox = monster.isInMonsterBox;
        IsPutInBox = IsInBox;
    }

    public ulong UserMonsterId { get; }
    public bool IsInBox { get; }

    [PropertyName] public partial int TokenId { get; set; }
    [PropertyName] public partial ChainType ChainType { get; set; }
    [PropertyName] public partial int Days { get; set; }

    /// <summary>Where the player has chosen it to be; at first, where it is.</summary>
    [PropertyName] public partial bool IsPutInBox { get; set; }
}
