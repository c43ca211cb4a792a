namespace Quillmoor.Protocol;

/// <summary>A kind of item.</summary>
[Updatable]
public sealed partial class ItemModel
{
    public int id;
    public string nameJP = "";
    public string nameEN = "";
    public int itemEffectId;
    public string descriptionJP = "";
    public string descriptionEN = "";
    public int rarity;
    public string iconAssetName = "";
    public int displayOrder;
}

/// <summary>What using an item does.</summary>
[Updatable]
public sealed partial class ItemEffectModel
{
    public int id;
    public ItemEffectType effectType;
    public ItemEffectTarget effectTarget;
    public float value;
    public int effectSubTarget; // ItemEffectSubTarget; a NatureItemScope where natures change

    /// <summary>The stamina or battle energy that one such item restores to a gauge of that size.</summary>
    public int PointsRestored(int maximum) => (int)Math.Ceiling(effectType == ItemEffectType.AddRatio ? value * maximum : value);

    /// <summary>Whether an item with this effect can be given to a monster of that species.</summary>
    public bool Suits(ItemModel item, MonsterModel species) => effectTarget switch
    {
        ItemEffectTarget.MonsterExp => true,
        ItemEffectTarget.SkillLevel or ItemEffectTarget.LimitOver => species.rarity <= effectSubTarget,
        ItemEffectTarget.ChangeNature => species.rarity == item.rarity && ChangesNatureOf(species),
        _ => false,
    };

    bool ChangesNatureOf(MonsterModel species) => (NatureItemScope)effectSubTarget switch
    {
        NatureItemScope.NonToken => !species.isToken,
        NatureItemScope.Token => species.isToken,
        var scope => scope == NatureItemScope.Any,
    };
}

/// <summary>How many of an item the player has.</summary>
[Updatable]
public sealed partial class UserItemModel
{
    public int id;
    public int userId;
    public int itemId;
    public int amount;
}

/// <summary>A reward, with its chance of dropping.</summary>
[Updatable]
public sealed partial class RewardItemModel : CommonGameObjectParam
{
    public int id;
    public string iconAssetName = "";
    public int dropPpm; // parts per million
}
