namespace Quillmoor.Screens;

/// <summary>What an offer gives: on its card, in the question and in the result.</summary>
public sealed partial class ExchangeProductContext : Context
{
    public ExchangeProductContext(ExchangeModel offer)
    {
        var product = offer.Product;
        Name = product.Name;
        Rarity = product.Rarity;
        ItemDescription = product.ItemDescription;
        IsGachaTicket = product.Kind == GameObjectType.GachaTicket;
        if (product.Monster is { } monster)
        {
            IsMonster = true;
            AssetName = monster.iconAssetName;
            ElementType = monster.elementType;
            IsToken = monster.isToken;
            return;
        }

        IconPathName = product.IconPath;
        Amount = ExchangeStateList.GetAmountText(product.Kind, product.gameObjectAmount);
    }

    [PropertyName] public partial string Name { get; set; }

    /// <summary>0 for what has none, such as gold.</summary>
    [PropertyName] public partial int Rarity { get; set; }

    [PropertyName] public partial bool IsMonster { get; set; }
    [PropertyName] public partial string AssetName { get; set; } = "";
    [PropertyName] public partial ElementType ElementType { get; set; }
    [PropertyName] public partial bool IsToken { get; set; }

    // Of all that is no monster.
    [PropertyName] public partial string IconPathName { get; set; } = "";
    [PropertyName] public partial string Amount { get; set; } = "";
    [PropertyName] public partial string ItemDescription { get; set; } = "";
    [PropertyName] public partial bool IsGachaTicket { get; set; }
}
