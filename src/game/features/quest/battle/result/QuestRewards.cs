namespace Quillmoor.Screens;

/// <summary>What a won quest has paid.</summary>
public static class QuestRewards
{
    public static int AmountOf(this QuestEndQuestResponse answer, GameObjectType kind) =>
        answer.rewardItems.Where(reward => reward.gameObjectType == (int)kind).Sum(reward => reward.gameObjectAmount);

    /// <summary>What goes into the player's boxes, unlike gold and experience.</summary>
    public static IEnumerable<RewardItemModel> Items(this QuestEndQuestResponse answer) =>
        answer.rewardItems.Where(reward => (GameObjectType)reward.gameObjectType is GameObjectType.Item or GameObjectType.EvolutionItem);

    /// <summary>Gems and tickets are sent as presents, and the answer says nothing of them.</summary>
    public static bool HasFirstClearPresent(this QuestModel quest) => PackedList.Integers(quest.firstClearRewardIds).Any(id =>
        (GameObjectType?)Caches.Master.GetRewardItem(id)?.gameObjectType
            is GameObjectType.Gem or GameObjectType.GachaTicket or GameObjectType.GachaTicketItem);
}
