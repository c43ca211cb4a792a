namespace Quillmoor.Server;

/// <summary>All that a new player can come to own by playing long enough, through every event of the calendar.</summary>
sealed class Supply
{
    readonly GameContent content;
    readonly HashSet<(GameObjectType Kind, int Id)> found = [];

    public Supply(GameContent content)
    {
        this.content = content;
        Add(Gifts());
        var trades = Trades().ToList();
        while (trades.Find(trade => trade.IsAffordable()) is { } trade)
        {
            Add(trade.Gives);
            trades.Remove(trade);
        }
    }

    /// <summary>Something to be had for something else.</summary>
    sealed record Trade(Func<bool> IsAffordable, IEnumerable<Reward> Gives);

    public int Species => found.Count(thing => thing.Kind == GameObjectType.Monster);

    public bool Has(GameObjectType kind, int id) => found.Contains((kind, id));

    public bool Has(Reward thing) => Has(thing.Kind, thing.Id);

    static Reward Monster(int id) => new(GameObjectType.Monster, id, 1);

    void Add(IEnumerable<Reward> things) => found.UnionWith(things.Select(thing => (thing.Kind, thing.Id)));

    IEnumerable<Reward> Gifts()
    {
        var kit = content.Kit(StartingKit.New);
        Drop[] drops =
        [
            .. content.Quests.Quests.SelectMany(quest => quest.clearRewards.Concat(quest.firstClearRewards)),
            .. content.Matches.RewardBands.SelectMany(band => band.rewards),
            .. content.Arena.Events.SelectMany(plan => plan.drops),
        ];
        return
        [
            .. kit.monsters.Select(monster => Monster(monster.MonsterId)),
            .. kit.belongings,
            .. kit.presents,
            .. drops.Select(drop => drop.Reward),
            .. content.Quests.SpecialDrops.Select(row => new Reward(GameObjectType.EvolutionItem, row.evolutionItemId, 1)),
            .. content.Quests.Dungeons.SelectMany(dungeon => dungeon.completeRewards),
            .. content.Home.Missions.Select(mission => mission.reward),
            .. content.Home.LoginBonuses.SelectMany(bonus => bonus.rewards),
            .. content.Others.Prizes.SelectMany(prize => prize.rewards),
            .. PrizesOf(EggField.TreeLottery, EggField.FieldLottery),
        ];
    }

    IEnumerable<Trade> Trades()
    {
        var monsters = content.Monsters;
        var gachas = content.Gachas;
        foreach (var gacha in gachas.Gachas)
            yield return new(() => Has(gacha.price), PrizesOf([.. gachas.LotteriesOf(gacha)]));
        foreach (var ticket in gachas.Tickets)
            yield return new(() => Has(GameObjectType.GachaTicket, ticket.row.id), PrizesOf(ticket.lottery));
        foreach (var offer in content.Items.Exchanges)
            yield return new(() => offer.materials.All(material => material.Options.Any(Has)), [offer.product]);
        foreach (var offer in monsters.Evolutions)
            yield return new(
                () => Has(Monster(offer.beforeMonsterId)) && monsters.PriceOf(offer).All(Has),
                [Monster(offer.afterMonsterId)]);
        foreach (var offer in monsters.StarEvolutions)
            if (monsters.Stars.Find(offer.starEvolutionMonsterId) is { } star)
                yield return new(
                    () => Has(Monster(star.beforeMonsterId)) && monsters.PriceOf(offer).All(Has),
                    [new Reward(GameObjectType.Star, star.id, 1)]);
    }

    IEnumerable<Reward> PrizesOf(params string[] lotteries) => content.Gachas.PrizeGroups
        .Where(group => lotteries.Contains(group.lottery))
        .SelectMany(group => group.prizes, (_, prize) => prize.Reward);
}
