namespace Quillmoor.Server;

/// <summary>What a quest's page tells a player of its rewards. <see cref="QuestPayment"/> keeps the promise.</summary>
sealed class QuestPromise(Player player, Quest quest)
{
    readonly QuestDrops drops = new(player.Content, quest, player.Now);
    readonly Drop[] firstClear = player.QuestLog.HasCleared(quest) ? [] : quest.firstClearRewards;
    readonly TokenStock stock = new(player.World);

    GameContent Content => player.Content;

    public void WriteInto(QuestShowDetailResponse page)
    {
        page.normalClearRewards = Cells(drops.Ordinary);
        page.firstClearRewards = Cells(firstClear.Where(drop => !IsToken(drop)));
        page.clearRewards = [.. page.normalClearRewards, .. page.firstClearRewards];
        page.masterDataList = new MasterDataListModel { eggs = [.. Content.Items.EggsByRarity], rewardItems = page.clearRewards };
        page.questMonsterSpecialDrops = [.. drops.Bonuses];
        page.questSpecialDrops = [.. drops.Special.Select(SpecialDrop)];
        page.limitedMonsterSupplyData = firstClear.FirstOrDefault(IsToken) is { } limited ? LimitedMonster(limited.Reward) : new();

        int eggs = page.clearRewards.Count(cell => cell.gameObjectType == (int)GameObjectType.Egg);
        var monsters = drops.Ordinary.Where(drop => drop.Reward.Kind == GameObjectType.Monster).ToLookup(IsToken);
        page.eventMonsters = [.. monsters[false].Select(EventMonster)];
        page.tokenMonsterSupplyDatas = [.. monsters[true].Select(drop => TokenMonster(drop, eggs))];
    }

    bool IsToken(Drop drop) => Content.TokenIn(drop.Reward) is not null;

    RewardItemModel[] Cells(IEnumerable<Drop> rewards) => [.. rewards.Select(InItsEgg).Select(player.World.RewardItems.RowOf)];

    Drop InItsEgg(Drop drop) => drop.Reward.Kind == GameObjectType.Monster
        ? drop with { Reward = drop.Reward with { Kind = GameObjectType.Egg, Id = Content.EggOf(drop.Reward).id } }
        : drop;

    QuestSpecialDropModel SpecialDrop(Drop drop, int index) =>
        new() { id = index + 1, displayPriority = index, questId = quest.row.id, evolutionItemId = drop.Reward.Id, baseDropPpm = drop.Ppm };

    EventMonsterModel EventMonster(Drop drop) =>
        new() { monster = Content.Monsters.Species[drop.Reward.Id], appearProbability = (float)drop.Ppm / Drop.PpmPerPercent };

    // The wire has the chance of one egg, which the game multiplies by all eggs on the page.
    TokenMonsterSupplyDataModel TokenMonster(Drop drop, int eggs) =>
        stock.Describe(drop.Reward, percent: (double)drop.Ppm / Drop.PpmPerPercent / eggs);

    LimitedMonsterSupplyDataModel LimitedMonster(Reward token) => new()
    {
        eggId = Content.EggOf(token).id,
        monsterId = token.Id,
        suppliedCount = stock.Supplied(token.Id),
        supplyLimit = stock.LimitOf(token.Id),
        alternativeMonsterId = stock.AlternativeTo(token.Id),
    };
}
