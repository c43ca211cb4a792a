namespace Quillmoor.Screens;

/// <summary>A monster that a quest's eggs may hold, with its chance. A tap tells more about it.</summary>
public sealed partial class QuestRewardMonsterContext(MonsterModel monster, bool isAutoPlay) : Context
{
    [PropertyName] public partial string Name { get; set; } = monster.GetName();
    [PropertyName] public partial string AssetName { get; set; } = monster.iconAssetName;
    [PropertyName] public partial int Rarity { get; set; } = monster.rarity;
    [PropertyName] public partial ElementType ElementType { get; set; } = (ElementType)monster.elementType;
    [PropertyName] public partial bool IsToken { get; set; } = monster.isToken;
    [PropertyName] public partial string Probability { get; set; } = "";

    /// <summary>How many of a token monster are left, of how many.</summary>
    [PropertyName] public partial string Stock { get; set; } = "";

    [EventMethod] void Select() => Hub.OpenMonsterInfoDialog(monster.id, isAutoPlay);
}
