namespace Quillmoor.Screens;

/// <summary>A party monster on the home field. A pat makes it happy, and it says so.</summary>
public sealed partial class MonsterContext(MonsterModel monster) : Context
{
    [PropertyName] public partial string AssetPath { get; set; } = monster.iconAssetName;

    [PropertyName] public partial bool IsGlad { get; set; }

    [ViewEvent("trgHeart")] public partial void ShowHeart(Action? done);

    [EventMethod]
    void SelectMonster()
    {
        // A leap that was still under way ends with the new one.
        ShowHeart(() => IsGlad = false);
        IsGlad = true;
        monster.Call();
    }
}
