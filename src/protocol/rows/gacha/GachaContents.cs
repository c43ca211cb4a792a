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
[UnusedByGame]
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
    public const int LowestRare = 5;
    public const int FinestProductionId = 3;

    public int rarity;
    public GachaContentModel gachaContent = new();
    public UserMonsterModel? userMonster;

    /// <summary>Which opening announces results of these rarities: the best of them decides.</summary>
    public static int ProductionIdOf(IEnumerable<int> rarities) =>
        rarities.Select(rarity => rarity switch { 5 or 6 => FinestProductionId, 4 => 2, _ => 1 }).DefaultIfEmpty(1).Max();
}
