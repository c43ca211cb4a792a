namespace Quillmoor.Screens;

/// <summary>One kind of thing that a run has brought, and how many of it.</summary>
public sealed partial class AutoPlayRewardContext : Context
{
    /// <summary>Its icon, which is also what tells one kind from another.</summary>
    [PropertyName] public partial string AssetName { get; set; } = "";

    /// <summary>The thing itself, without an icon's tile.</summary>
    [PropertyName] public partial string PicturePath { get; set; } = "";
    [PropertyName] public partial string ValueText { get; set; } = "";
    [PropertyName] public partial int Rarity { get; set; }
    [PropertyName] public partial bool IsToken { get; set; }

    /// <summary>Of a kind that can be a token monster, whether or not this one is.</summary>
    [PropertyName] public partial bool IsSMon { get; set; }
    [PropertyName] public partial bool IsItem { get; set; }

    public int Count { get; private set; }

    /// <summary>Null for an egg that held no monster.</summary>
    public static AutoPlayRewardContext? Of(EggHatchResultModel hatch) => RewardEgg.MonsterOf(hatch) is not { } monster ? null : new()
    {
        AssetName = "icons/monsters/" + monster.iconAssetName,
        PicturePath = "monsters/" + monster.iconAssetName,
        Rarity = monster.rarity,
        IsToken = hatch.monster is { id: not 0 },
        IsSMon = monster.isToken,
    };

    public static AutoPlayRewardContext Of(RewardItemModel item) => new()
    {
        AssetName = AssetUtility.GetAssetNameByRewardItemModel(item),
        PicturePath = AssetUtility.GetAssetNameByRewardItemModel(item),
        Rarity = item.Rarity,
        IsItem = true,
    };

    /// <summary>The most precious first.</summary>
    public static IEnumerable<AutoPlayRewardContext> Sort(IEnumerable<AutoPlayRewardContext> rewards) => rewards
        .OrderByDescending(reward => reward.IsToken)
        .ThenByDescending(reward => reward.IsSMon)
        .ThenByDescending(reward => reward.Rarity)
        .ThenBy(reward => reward.IsItem)
        .ThenByDescending(reward => reward.AssetName, StringComparer.InvariantCulture);

    public void Add(int amount)
    {
        Count += amount;
        ValueText = $"x{Count}";
    }
}
