using static Quillmoor.Api.Caches;

namespace Quillmoor.Shell;

/// <summary>The evolution items that the player holds.</summary>
public sealed partial class EvolutionItemBoxContext : Context
{
    [PropertyName] public partial Collection<EvolutionItemBoxContentContext> Items { get; }
    [PropertyName] public partial bool IsEmpty { get; set; }

    public void Fill()
    {
        Items.Renew(
            from item in Master.GetEvolutionItems()
            let held = User.GetUserEvolutionItemAmount(item.id)
            where held > 0
            orderby item.displayOrder
            select new EvolutionItemBoxContentContext
            {
                AssetName = item.iconAssetName,
                ItemName = item.GetName(),
                Rarity = item.rarity,
                HoldNum = held,
            });
        IsEmpty = Items.Count == 0;
    }

    [EventMethod] void SelectClose() => Close();
}

/// <summary>One kind of evolution item, and how many of it there are.</summary>
public sealed partial class EvolutionItemBoxContentContext : Context
{
    [PropertyName] public partial string AssetName { get; set; } = "";
    [PropertyName] public partial string ItemName { get; set; } = "";
    [PropertyName] public partial int Rarity { get; set; }
    [PropertyName] public partial int HoldNum { get; set; }
}
