namespace Quillmoor.Screens;

/// <summary>One find: a monster in its egg, or an item in a parcel, until it is revealed.</summary>
public sealed partial class IngameRewardEggMonsterContext : Context
{
    [PropertyName] public partial string WrappingPath { get; set; } = "";
    [PropertyName] public partial string PicturePath { get; set; } = "";
    [PropertyName] public partial string Name { get; set; } = "";
    [PropertyName] public partial int Amount { get; set; } = 1;
    [PropertyName] public partial bool IsMonster { get; set; }
    [PropertyName] public partial bool IsToken { get; set; }
    [PropertyName] public partial bool IsNew { get; set; }
    [PropertyName] public partial bool IsAfterHatched { get; set; }

    /// <summary>One that has had a show of its own stands open from the start.</summary>
    public static IngameRewardEggMonsterContext Of(RewardEgg egg) => new()
    {
        WrappingPath = "eggs/" + egg.Egg.iconAssetName,
        PicturePath = "monsters/" + egg.Monster.iconAssetName,
        Name = egg.Monster.GetName(),
        IsMonster = true,
        IsToken = egg.Monster.isToken,
        IsNew = egg.IsNew,
        IsAfterHatched = egg.DeservesShow,
    };

    public static IngameRewardEggMonsterContext Of(RewardItemModel item) => new()
    {
        WrappingPath = $"quill/00{item.Rarity}",
        PicturePath = AssetUtility.GetAssetNameByRewardItemModel(item),
        Name = item.Name,
        Amount = item.gameObjectAmount,
    };
}
