namespace Quillmoor.Screens;

/// <summary>Reads the answer to a won quest.</summary>
public static class QuestRewards
{
    public static int AmountOf(this QuestEndQuestResponse answer, GameObjectType kind) =>
        answer.rewardItems.Where(reward => reward.gameObjectType == (int)kind).Sum(reward => reward.gameObjectAmount);

    /// <summary>What goes into the player's boxes, unlike gold and experience.</summary>
    public static IEnumerable<RewardItemModel> Items(this QuestEndQuestResponse answer) =>
        answer.rewardItems.Where(reward => (GameObjectType)reward.gameObjectType is GameObjectType.Item or GameObjectType.EvolutionItem);
}
