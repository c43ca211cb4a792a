namespace Quillmoor.Server;

/// <summary>The offers of the exchange, and trading by them.</summary>
sealed class ExchangeEndpoints(Player player)
{
    Catalog<Exchange> Offers => player.Content.Items.Exchanges;

    [Get("/exchange/list")]
    public ExchangeListResponse List() => new() { exchangeList = [.. Offers.Where(offer => offer.IsOpen(player.Now)).Select(Listing)] };

    [Post("/exchange/execute")]
    public ExchangeExecuteResponse Execute(ExchangeExecuteRequest request)
    {
        var offer = Offers.Find(request.exchangeId) ?? throw Refusal.Invalid("There is no such offer.");
        if (!offer.IsOpen(player.Now)) throw Refusal.Notify(RefusalCode.OfferClosed, "The offer is not open.");
        var uses = player.ExchangeUses.FindOrAdd(offer.row.id, () => new() { id = offer.row.id });
        if (offer.row.limitCount != 0 && uses.count >= offer.row.limitCount)
            throw Refusal.Notify(RefusalCode.OfferUsedUp, "The offer is used up.");

        TakeMonsters(MonsterDemand.Of(Listing(offer)), request.materialUserMonsterIds);
        foreach (var price in offer.materials.Select(material => material.First).Where(price => price.Kind != GameObjectType.Monster))
            player.Belongings.Take(price);

        // Those who have just left have made room.
        if (offer.product.Kind == GameObjectType.Monster) player.Box.InsistOnRoom();
        player.Belongings.Give(offer.product);
        uses.count++;
        return new() { user = player.User(), changedUserDataList = player.Changes() };
    }

    ExchangeListModel Listing(Exchange offer) => offer.ToListing((int)player.Id, player.ExchangeUses.Find(offer.row.id)?.count ?? 0);

    /// <param name="demands">All must be met.</param>
    /// <param name="ids">In the order of choosing. The last for a demand may be worth more than is missing; none follows it.</param>
    void TakeMonsters(List<MonsterDemand> demands, ulong[] ids)
    {
        var missing = demands.ToDictionary(demand => demand, demand => demand.Copies);
        foreach (var monster in new MonsterFeeding(player).Consume(ids))
        {
            var demand = demands.Find(demand => demand.Takes(monster.monsterId) && missing[demand] > 0)
                ?? throw Refusal.Invalid("The offer has no use for one of the monsters.");
            missing[demand] -= player.Content.Monsters.LimitOverOf(monster.monsterId).GetCopies(monster.limitOverMonsterCount);
        }

        if (missing.Values.Any(copies => copies > 0)) throw Refusal.Invalid("The offer takes more monsters.");
    }
}
