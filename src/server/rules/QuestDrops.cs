namespace Quillmoor.Server;

/// <summary>What a quest gives today, with its dungeon's campaigns. The detail page and the payment both read it.</summary>
sealed class QuestDrops(GameContent content, Quest quest, DateTime now)
{
    readonly DungeonModel dungeon = content.Quests.Dungeons[quest.row.dungeonId].row;

    /// <summary>Of every clear, apart from the evolution items.</summary>
    public IEnumerable<Drop> Ordinary => quest.clearRewards.Where(drop => !drop.IsSpecial).Select(WithCampaign);

    /// <summary>The evolution items of every clear, which certain monsters in the party make likelier.</summary>
    public IEnumerable<Drop> Special => content.Quests.SpecialDrops
        .Where(row => row.questId == quest.row.id && Period.Of(row.startAt, row.endAt).HasBegunAndNotEnded(now))
        .OrderBy(row => row.displayPriority)
        .Select(row => new Drop(new Reward(GameObjectType.EvolutionItem, row.evolutionItemId, 1), (int)row.baseDropPpm))
        .Concat(quest.clearRewards.Where(drop => drop.IsSpecial))
        .Select(WithCampaign);

    public IEnumerable<QuestMonsterSpecialDropModel> Bonuses => content.Quests.DropBonuses.Where(row => row.questId == quest.row.id);

    public Drop[] SpecialFor(UserMonsterModel[] party)
    {
        int percentMore = party.Sum(monster => Bonuses.PercentFor(monster, content.Monsters.LimitOverOf(monster.monsterId)));
        return [.. Special.Select(drop => drop.Likelier(1 + percentMore / 100.0))];
    }

    Drop WithCampaign(Drop drop)
    {
        float times = dungeon.CampaignOn(drop.Reward.Kind);
        return drop.Reward.Kind is GameObjectType.Gold or GameObjectType.MonsterExp
            ? drop with { Reward = drop.Reward with { Amount = (int)MathF.Round(drop.Reward.Amount * times) } }
            : drop.Likelier(times);
    }
}
