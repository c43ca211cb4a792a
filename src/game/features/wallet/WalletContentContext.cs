namespace Quillmoor.Screens;

/// <summary>A token monster in its wallet.</summary>
public sealed partial class WalletContentContext : PortraitContext
{
    [EventMethod("SelectMonsterDetail")] public Action? OnSelectMonsterDetailEvent;

    public WalletContentContext(UserTokenMonsterModel token, UserMonsterModel monster, PartyMarks marks)
    {
        Monster = monster;
        Introduce(monster);
        Rarity = token.rarity;
        TokenId = token.tokenId;
        ChainType = token.CurrentChain;
        Days = WireTime.Parse(monster.caughtAt) is { } caughtAt ? Math.Max(0, (Time.UtcNow - caughtAt).Days) : 0;
        IsInBox = monster.isInMonsterBox;
        IsPutInBox = IsInBox;
        if (IsInBox) marks.Mark(CellInBox = new MonsterCellContext(new MonsterFacts(monster), SortType.BP));
    }

    public UserMonsterModel Monster { get; }
    public ulong UserMonsterId => Monster.id;
    public bool IsInBox { get; }

    /// <summary>As other lists show it, with the mark of its party; null outside the box.</summary>
    [PropertyName] public partial MonsterCellContext? CellInBox { get; set; }
    [PropertyName] public partial int TokenId { get; set; }
    [PropertyName] public partial ChainType ChainType { get; set; }
    [PropertyName] public partial int Days { get; set; }

    /// <summary>Where the player has chosen it to be; at first, where it is.</summary>
    [PropertyName] public partial bool IsPutInBox { get; set; }
}
