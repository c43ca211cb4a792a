namespace Quillmoor.Server;

/// <summary>The tables of things that are held by the piece, and the eggs.</summary>
public sealed class ItemTables(TableFolder tables)
{
    public Catalog<ItemModel> Items { get; } = tables.Read<ItemModel>("Item", row => row.id);
    public Catalog<ItemEffectModel> Effects { get; } = tables.Read<ItemEffectModel>("ItemEffect", row => row.id);
    public Catalog<EvolutionItemModel> EvolutionItems { get; } = tables.Read<EvolutionItemModel>("EvolutionItem", row => row.id);
    public Catalog<Exchange> Exchanges { get; } = tables.Read<Exchange>("Exchange", offer => offer.row.id);

    /// <summary>One egg for each rarity of what is inside.</summary>
    public Catalog<EggModel> EggsByRarity { get; } = tables.Read<EggModel>("Egg", row => row.rarity);
}
