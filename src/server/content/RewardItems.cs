namespace Quillmoor.Server;

/// <summary>
/// The master table RewardItem. Designers write rewards where they belong, so its rows are made from those:
/// each different reward gets an id when it is first spoken of, and answers carry the rows they use.
/// </summary>
sealed class RewardItems
{
    readonly Dictionary<Drop, RewardItemModel> rows = [];

    public RewardItems(GameContent content)
    {
        // Numbered before any request, so that a restart gives the same ids to a client that is still running.
        foreach (var prize in content.Gachas.PrizeGroups.SelectMany(group => group.prizes)) RowOf(prize.Reward);
        foreach (var quest in content.Quests.Quests)
            (quest.row.clearRewardIds, quest.row.firstClearRewardIds) = (IdsOf(quest.clearRewards), IdsOf(quest.firstClearRewards));
    }

    public RewardItemModel[] All => [.. rows.Values];

    public RewardItemModel RowOf(Reward reward) => RowOf(new Drop(reward, Drop.Sure));

    public RewardItemModel RowOf(Drop drop)
    {
        if (rows.TryGetValue(drop, out var row)) return row;
        return rows[drop] = drop.Reward.Into(new RewardItemModel { id = rows.Count + 1, dropPpm = drop.Ppm == Drop.Sure ? 0 : drop.Ppm });
    }

    string IdsOf(Drop[] drops) => string.Join(',', drops.Select(drop => RowOf(drop).id));
}
