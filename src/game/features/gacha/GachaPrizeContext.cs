namespace Quillmoor.Screens;

/// <summary>A monster, or so many of an item, wherever the gacha shows one.</summary>
public partial class GachaPrizeContext : Context
{
    public GachaPrizeContext(CommonGameObjectParam prize)
    {
        Name = prize.Name;
        AssetName = prize.IconPath;
        Rarity = prize.Rarity;
        IsPickedUp = GachaPickUps.Has(prize);
        Amount = prize.gameObjectAmount > 1 ? $"x{prize.gameObjectAmount}" : "";
        if (prize.Monster is not { } monster) return;
        MonsterAssetName = monster.iconAssetName;
        ElementType = monster.elementType;
        IsToken = monster.isToken;
    }

    [PropertyName] public partial string Name { get; set; }

    /// <summary>The icon, with its folder.</summary>
    [PropertyName] public partial string AssetName { get; set; }

    /// <summary>0 for what has none, such as gold.</summary>
    [PropertyName] public partial int Rarity { get; set; }

    /// <summary>Empty for a single one.</summary>
    [PropertyName] public partial string Amount { get; set; }

    [PropertyName] public partial bool IsPickedUp { get; set; }

    /// <summary>Empty for an item.</summary>
    [PropertyName] public partial string MonsterAssetName { get; set; } = "";

    [PropertyName] public partial ElementType ElementType { get; set; }
    [PropertyName] public partial bool IsToken { get; set; }

    public static CommonGameObjectParam OneMonster(int monsterId) =>
        new() { gameObjectType = GameObjectType.Monster, gameObjectId = monsterId, gameObjectAmount = 1 };
}
