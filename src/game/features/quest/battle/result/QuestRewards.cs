namespace Quillmoor.Screens;

/// <summary>What a won quest has paid.</summary>
public static class QuestRewards
{
    public static int AmountOf(this QuestEndQuestResponse answer, GameObjectType kind) =>
        answer.rewardItems.Where(reward => reward.Kind == kind).Sum(reward => reward.gameObjectAmount);

    /// <summary>What goes into the player's boxes, unlike gold and experience.</summary>
    public static IEnumerable<RewardItemModel> Items(this QuestEndQuestResponse answer) =>
        answer.rewardItems.Where(reward => reward.IsItem);

    /// <summary>Gems and tickets, for example: the answer brings their rows, but doesn't count them among the rewards.</summary>
    public static bool BringsPresent(this QuestEndQuestResponse answer) =>
        Array.Exists(answer.masterDataList.rewardItems, reward => !QuestEndQuestResponse.HasPlaceFor(reward.Kind));

    /// <summary>The wins before the one whose result shows: the record was fetched before this clear was counted.</summary>
    public static int EarlierClears(this QuestModel quest) => Caches.Quest.GetUserQuestByQuestId(quest.id)?.clearCount ?? 0;

    /// <summary>The main dungeon that this win has opened, by completing the one before it. Null for most.</summary>
    public static DungeonModel? OpenedDungeon(this QuestModel quest)
    {
        // A dungeon that was completed stays so, and the next one open, when the tables give it a new quest.
        bool wasComplete = Caches.User.UserDungeons.Exists(row => row.dungeonId == quest.dungeonId && row.clearCount > 0);
        if (wasComplete || IsCleared(quest.id) || Caches.Master.GetDungeon(quest.dungeonId) is not { } dungeon) return null;
        return dungeon.GetQuestIdList().All(id => id == quest.id || IsCleared(id)) ? Caches.Master.GetDungeonAfter(dungeon) : null;

        static bool IsCleared(int questId) => Caches.Quest.GetUserQuestByQuestId(questId) is { clearCount: > 0 };
    }
}
