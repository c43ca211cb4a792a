namespace Quillmoor.Screens;

/// <summary>An evolution item that may drop, with its chance.</summary>
public sealed partial class QuestRewardSpecialDropContext(EvolutionItemModel item, double percent) : Context
{
    [PropertyName] public partial string Name { get; set; } = item.GetNameWithIndent();
    [PropertyName] public partial string AssetName { get; set; } = item.iconAssetName;
    [PropertyName] public partial int Rarity { get; set; } = item.rarity;
    [PropertyName] public partial string Probability { get; set; } = DropChance.Trimmed(percent);

    /// <summary>The <see cref="CampaignMark"/> of its chance.</summary>
    [PropertyName] public partial string Campaign { get; set; } = "";

    /// <summary>Null for an item that the master data lacks.</summary>
    public static QuestRewardSpecialDropContext? Of(int evolutionItemId, double percent) =>
        Caches.Master.GetEvolutionItem(evolutionItemId) is { } item ? new(item, percent) : null;

    public static QuestRewardSpecialDropContext? Of(EventArenaSpecialDropModel drop) =>
        Of(drop.evolutionItemId, (double)drop.dropPpb / DropChance.PpbPerPercent);
}
