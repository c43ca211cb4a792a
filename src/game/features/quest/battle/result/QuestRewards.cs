namespace Quillmoor.Screens;

/// <summary>What a won quest has paid.</summary>
public static class QuestRewards
{
    public static int AmountOf(this QuestEndQuestResponse answer, GameObjectType kind) =>
        answer.rewardItems.Where(reward => reward.Kind == kind).Sum(reward => reward.gameObjectAmount);

    /// <summary>What goes into the player's boxes, unlike gold and experience.</summary>
    public static IEnumerable<RewardItemModel> Items(this QuestEndQuestResponse answer) =>
        answer.rewardItems.Where(reward => reward.IsItem);

    /// <summary>The wins before the one whose result shows: the record was fetched before this clear was counted.</summary>
    public static int EarlierClears(this QuestModel quest) => Caches.Quest.GetUserQuestByQuestId(quest.id)?.clearCount ?? 0;

    /// <summary>Gems and tickets are sent as presents, and the answer says nothing of them.</summary>
    public static bool BringsPresent(this QuestModel quest) => quest.EarlierClears() == 0
        && PackedList.Integers(quest.firstClearRewardIds).Any(id =>
            Caches.Master.GetRewardItem(id)?.Kind is GameObjectType.Gem or GameObjectType.GachaTicket or GameObjectType.GachaTicketItem);
}
