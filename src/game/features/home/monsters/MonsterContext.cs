namespace Quillmoor.Screens;

/// <summary>A party monster on the home field. A tap makes it happy.</summary>
public sealed partial class MonsterContext : Context
{
    [PropertyName] public partial string AssetPath { get; set; } = "";

    [ViewEvent("trgHeart")] public partial void ShowHeart();

    [EventMethod] void SelectMonster() => ShowHeart();
}
