namespace Quillmoor.Server;

/// <summary>What a quest's page tells a player of its rewards. <see cref="QuestPayment"/> pays them.</summary>
sealed class QuestRewardPreview(Player player, Quest quest)
{
    readonly QuestDrops drops = new(player.Content, quest, player.Now);
    readonly Drop[] firstClear = player.QuestLog.HasCleared(quest) ? [] : quest.firstClearRewards;
    readonly DropDisplay shown = new(player);
    readonly TokenStock stock = new(player);

    GameContent Content => player.Content;

    public void WriteInto(QuestShowDetailResponse page)
    {
        page.normalClearRewards = shown.Cells(drops.Ordinary);
        page.firstClearRewards = shown.Cells(firstClear.Where(drop => !shown.IsToken(drop)));
        page.clearRewards = [.. page.normalClearRewards, .. page.firstClearRewards];
        page.masterDataList = new MasterDataListModel { eggs = [.. Content.Items.EggsByRarity], rewardItems = page.clearRewards };
        page.questMonsterSpecialDrops = [.. drops.Bonuses];
        page.questSpecialDrops = [.. drops.Special.Select(SpecialDrop)];
        page.limitedMonsterSupplyData = firstClear.FirstOrDefault(shown.IsToken) is { } limited ? LimitedMonster(limited.Reward) : new();

        int eggs = page.clearRewards.Count(cell => cell.gameObjectType == GameObjectType.Egg);
        page.eventMonsters = shown.Monsters(drops.Ordinary);
        page.tokenMonsterSupplyDatas = shown.Tokens(drops.Ordinary, eggs);
    }

    QuestSpecialDropModel SpecialDrop(Drop drop, int index) =>
        new() { id = index + 1, displayPriority = index, questId = quest.row.id, evolutionItemId = drop.Reward.Id, baseDropPpm = drop.Ppm };

    LimitedMonsterSupplyDataModel LimitedMonster(Reward token) => new()
    {
        eggId = Content.EggOf(token).id,
        monsterId = token.Id,
        suppliedCount = stock.Supplied(token.Id),
        supplyLimit = stock.LimitOf(token.Id),
        alternativeMonsterId = stock.AlternativeTo(token.Id),
    };
}
