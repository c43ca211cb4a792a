namespace Quillmoor.Screens;

/// <summary>A monster that a quest's eggs may hold, with its chance. A tap tells more about it.</summary>
public abstract partial class QuestRewardMonsterContext(MonsterModel monster) : Context
{
    [PropertyName] public partial string Name { get; set; } = monster.GetName();
    [PropertyName] public partial string AssetName { get; set; } = monster.iconAssetName;
    [PropertyName] public partial int Rarity { get; set; } = monster.rarity;
    [PropertyName] public partial ElementType ElementType { get; set; } = monster.elementType;
    [PropertyName] public partial bool IsToken { get; set; } = monster.isToken;
    [PropertyName] public partial string Probability { get; set; } = "";

    /// <summary>The <see cref="CampaignMark"/> of its chance.</summary>
    [PropertyName] public partial string Campaign { get; set; } = "";

    [EventMethod("Select")] void OnSelect() => Hub.OpenMonsterInfoDialog(monster.id, this);
}

/// <summary>A monster that comes with an event.</summary>
public sealed class QuestRewardEventMonsterContext(MonsterModel monster) : QuestRewardMonsterContext(monster)
{
    public static QuestRewardEventMonsterContext Of(EventMonsterModel row) =>
        new(row.monster) { Probability = $"{row.appearProbability}" };
}

/// <summary>A token monster, of which there are only so many.</summary>
public sealed partial class QuestRewardTokenMonsterContext(MonsterModel monster) : QuestRewardMonsterContext(monster)
{
    [PropertyName] public partial int RemainingCount { get; set; }
    [PropertyName] public partial int SupplyLimit { get; set; }

    /// <summary>One row for each monster. Its chance counts once for each of the eggs.</summary>
    public static IEnumerable<QuestRewardTokenMonsterContext> AllOf(TokenMonsterSupplyDataModel[] supplies, int eggs)
    {
        foreach (var supply in supplies)
        {
            if (Caches.Master.GetMonster(supply.monsterId) is not { } species) continue;
            yield return new QuestRewardTokenMonsterContext(species)
            {
                Probability = DropChance.InFull(supply.probability * eggs),
                RemainingCount = supply.supplyLimit - supply.suppliedCount,
                SupplyLimit = supply.supplyLimit,
            };
        }
    }
}
