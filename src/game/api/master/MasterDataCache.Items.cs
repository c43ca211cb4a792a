/*
 * Holds items, their effects, evolution items, eggs and reward items. Set calls refill a table,
 * and the Update calls for eggs and reward items merge by id. Eggs alone sit in an IndexedTable,
 * so GetEgg is a dictionary lookup where the other getters scan a list.
 */
namespace Quillmoor.Api;

public sealed partial class MasterDataCache
{
    readonly List<ItemModel> items = [];
    readonly List<ItemEffectModel> itemEffects = [];
    readonly List<EvolutionItemModel> evolutionItems = [];
    readonly IndexedTable<EggModel> eggs = new(row => row.id);
    readonly List<RewardItemModel> rewardItems = [];

    public void SetItems(ItemModel[] rows) => items.Refill(rows);
    public void SetItemEffects(ItemEffectModel[] rows) => itemEffects.Refill(rows);
    public void SetEvolutionItems(EvolutionItemModel[] rows) => evolutionItems.Refill(rows);
    public void SetEggs(EggModel[] rows) => eggs.Refill(rows);
    public void SetRewardItems(RewardItemModel[] rows) => rewardItems.Refill(rows);

    public void UpdateEggs(EggModel[] rows) => eggs.Merge(rows);
    public void UpdateRewardItems(RewardItemModel[] rows) => rewardItems.MergeAll(rows, row => row.id);

    public ItemModel? GetItem(int id) => items.Find(row => row.id == id);
    public ItemModel[] GetItems() => [.. items];
    [UnusedByGame] public ItemModel? GetItemRandom() => items.Randamize().FirstOrDefault();
    public ItemEffectModel? GetItemEffect(int id) => itemEffects.Find(row => row.id == id);

    /// <summary>The first item that acts on eggs. The home asks for it all the time, so it leaves no garbage.</summary>
    public ItemModel? FindEggItem()
    {
        // The order of the items decides, not that of the effects: if items point to effects 7 and
        // 3 and both act on eggs, the item with 7 wins even when effect 3 is listed first.
        foreach (var item in items)
            foreach (var effect in itemEffects)
                if (effect.id == item.itemEffectId && effect.effectTarget == ItemEffectTarget.Egg) return item;
        // Also reached while either table is still empty.
        return null;
    }

    public EvolutionItemModel? GetEvolutionItem(int id) => evolutionItems.Find(row => row.id == id);
    /// <summary>
    /// Gives out the held list, unlike GetItems, which copies; sorting or changing it would alter
    /// the cache.
    /// </summary>
    public List<EvolutionItemModel> GetEvolutionItems() => evolutionItems;

    public EggModel? GetEgg(int id) => eggs.Find(id);
    [UnusedByGame] public EggModel[] GetEggs() => [.. eggs.Rows];
    [UnusedByGame] public EggModel? GetEggByRarity(int rarity) => eggs.Rows.Find(row => row.rarity == rarity);
    [UnusedByGame] public EggModel? GetEggRandom() => eggs.Rows.Randamize().FirstOrDefault();

    public RewardItemModel? GetRewardItem(int id) => rewardItems.Find(row => row.id == id);
}
