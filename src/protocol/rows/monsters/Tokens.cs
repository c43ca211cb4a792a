namespace Quillmoor.Protocol;

/// <summary>A wallet that is registered with the account.</summary>
public sealed class UserWalletAddressModel
{
    public string address = "";
    public bool isMain;

    public bool Holds(UserTokenMonsterModel token) => token.ownerAddress.Equals(address, StringComparison.OrdinalIgnoreCase);
}

/// <summary>A token monster in one of the player's wallets.</summary>
[Updatable]
public sealed partial class UserTokenMonsterModel
{
    public ulong id;
    public int monsterId;
    public ulong userMonsterId;
    public string ownerAddress = "";
    public int tokenId;
    public int rarity;
    public int status;
    public int createdType;
    public ChainType createdChainType;
    public ChainType currentChainType;
    public bool isNew;
    public string activeAt = "";
    public string createdAt = "";
    public string updatedAt = "";

    /// <summary>Where it is kept now; Ethereum if the row doesn't say.</summary>
    public ChainType CurrentChain => currentChainType == 0 ? ChainType.Ethereum : currentChainType;
}
