/*
 * Carries the monster's details to the cover's view: FadeController calls Introduce for each
 * fade-out that it starts, and the model's values are copied into the properties.
 */
namespace Quillmoor.Shell;

/// <summary>The cover between two scenes, and the monster that it introduces meanwhile.</summary>
public sealed partial class FadeContext : Context
{
    [PropertyName] public partial bool HasTips { get; set; }
    [PropertyName] public partial string AssetName { get; set; } = "";
    [PropertyName] public partial string MonsterName { get; set; } = "";
    [PropertyName] public partial int MonsterRank { get; set; } = 1;
    [PropertyName] public partial string Description { get; set; } = "";
    [PropertyName] public partial bool IsToken { get; set; }

    public void Introduce(MonsterModel? monster)
    {
        HasTips = monster is not null;
        // The other properties keep the last monster's values, so they mean something only while
        // HasTips is true.
        if (monster is null) return;
        AssetName = monster.iconAssetName;
        MonsterName = monster.GetName();
        MonsterRank = monster.rarity;
        Description = monster.GetDescription();
        IsToken = monster.isToken;
    }
}
