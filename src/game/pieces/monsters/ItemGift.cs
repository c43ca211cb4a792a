namespace Quillmoor.Screens;

/// <summary>An item, or several of it, that a monster or a star has been given.</summary>
public sealed record ItemGift(ItemModel Item, int Amount, ItemEffectTarget Target)
{
    public string Picture => "items/" + Item.iconAssetName;

    /// <summary>Berries and mint are eaten. Whatever else it is given turns to light.</summary>
    public bool IsFood => Target is ItemEffectTarget.MonsterExp or ItemEffectTarget.ChangeNature;
}
