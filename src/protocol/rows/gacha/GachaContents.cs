namespace Quillmoor.Protocol;

/// <summary>What one draw costs.</summary>
[Updatable]
public sealed partial class GachaPriceModel
{
    public int id;
    public GameObjectType gameObjectType;
    public int gameObjectId;
    public int gameObjectAmount;
}

/// <summary>Something that a gacha can give.</summary>
[Updatable]
public sealed partial class GachaContentModel : CommonGameObjectParam
{
    public ulong id;
    [Keep] public int gachaContentGroupId;
    public string iconAssetName = "";
    public int appearRateWeight;
    public int pickUpAssetName;
}

/// <summary>A featured content, with its chance.</summary>
[Updatable]
public sealed partial class GachaPickUpContentModel : CommonGameObjectParam
{
    public int id;
    public int gachaContentGroupId;
    public string iconAssetName = "";
    public float appearRate;
    public string pickUpAssetName = "";
}

/// <summary>A featured content, with its weight.</summary>
[Updatable]
public sealed partial class PickUpGachaContentModel : CommonGameObjectParam
{
    public int id;
    public int gachaContentGroupId;
    public string iconAssetName = "";
    public int appearRateWeight;
    public string pickUpAssetName = "";
}

/// <summary>What a gacha gives on top of the draws.</summary>
[Updatable]
public sealed partial class GachaBonusModel : CommonGameObjectParam
{
    public string iconAssetName = "";
}

/// <summary>One draw.</summary>
[Updatable]
public sealed partial class GachaResultModel
{
    public int rarity;
    public GachaContentModel gachaContent = new();
    public UserMonsterModel? userMonster;
}
