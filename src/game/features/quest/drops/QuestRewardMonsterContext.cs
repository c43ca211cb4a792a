namespace Quillmoor.Screens;

/// <summary>A monster that a quest's eggs may hold, with its chance. A tap tells more about it.</summary>
public abstract partial class QuestRewardMonsterContext(MonsterModel monster) : Context
{
    [PropertyName] public partial string Name { get; set; } = monster.GetName();
    [PropertyName] public partial string AssetName { get; set; } = monster.iconAssetName;
    [PropertyName] public partial int Rarity { get; set; } = monster.rarity;
    [PropertyName] public partial ElementType ElementType { get; set; } = (ElementType)monster.elementType;
    [PropertyName] public partial bool IsToken { get; set; } = monster.isToken;
    [PropertyName] public partial string Probability { get; set; } = "";

    [EventMethod("Select")] void OnSelect() => Hub.OpenMonsterInfoDialog(monster.id, this);
}

/// <summary>A monster that comes with an event.</summary>
public sealed class QuestRewardEventMonsterContext(MonsterModel monster) : QuestRewardMonsterContext(monster);

/// <summary>A token monster, of which there are only so many.</summary>
public sealed partial class QuestRewardTokenMonsterContext(MonsterModel monster) : QuestRewardMonsterContext(monster)
{
    [PropertyName] public partial int RemainingCount { get; set; }
    [PropertyName] public partial int SupplyLimit { get; set; }
}
