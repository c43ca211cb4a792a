namespace Quillmoor.Screens;

/// <summary>An item that an evolution takes.</summary>
public partial class EvolutionConfirmItemViewContext(EvolutionItemModel item, int need) : Context
{
    [PropertyName] public partial string AssetName { get; set; } = item.iconAssetName;
    [PropertyName] public partial int Rarity { get; set; } = item.rarity;
    [PropertyName] public partial int NeedNum { get; set; } = need;
}

/// <summary>The same with its name, and how many of it the player has.</summary>
public sealed partial class EvolutionNeedItemViewContext : EvolutionConfirmItemViewContext
{
    public EvolutionNeedItemViewContext(EvolutionItemModel item, int need) : base(item, need)
    {
        ItemName = item.GetName();
        HoldNum = Caches.User.GetUserEvolutionItemAmount(item.id);
        IsShort = HoldNum < need;
    }

    [PropertyName] public partial string ItemName { get; set; }
    [PropertyName] public partial int HoldNum { get; set; }
    [PropertyName] public partial bool IsShort { get; set; }
}
