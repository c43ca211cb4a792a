namespace Quillmoor.Server;

/// <summary>The offers of the exchange, and trading by them.</summary>
sealed class ExchangeEndpoints(Player player)
{
    Catalog<Exchange> Offers => player.Content.Items.Exchanges;

    [Get("/exchange/list")]
    public ExchangeListResponse List() => new() { exchangeList = [.. Offers.Where(offer => offer.IsOpen(player.Now)).Select(Listing)] };

    /// <summary>Of the species that the offer takes, whether or not they are free to be given away.</summary>
    [Get("/exchange/getMaterialMonsters")]
    public ExchangeMaterialMonsterListResponse Candidates(ExchangeMaterialMonsterListRequest request)
    {
        var demands = MonsterDemand.Of(Listing(OpenOffer(request.exchangeId)));
        var candidates = player.Box.Residents.Where(monster => demands.Exists(demand => demand.Takes(monster.monsterId)));

        // Page, order and filters bear the same names as in the box's own list.
        var query = WireJson.CopyAs<UserMonsterListRequest>(request);
        return new MonsterQuery(player, query).Answer<ExchangeMaterialMonsterListResponse>(candidates);
    }

    [Post("/exchange/execute")]
    public ExchangeExecuteResponse Execute(ExchangeExecuteRequest request)
    {
        var offer = OpenOffer(request.exchangeId);
        var uses = player.ExchangeUses.FindOrAdd(offer.row.id, () => new() { id = offer.row.id });
        if (offer.row.limitCount != 0 && uses.count >= offer.row.limitCount)
            throw Refusal.Notify(RefusalCode.OfferUsedUp, "The offer is used up.");

        player.Box.RequireAsShown(request, request.materialUserMonsterIds);
        TakeMonsters(MonsterDemand.Of(Listing(offer)), request.materialUserMonsterIds);
        foreach (var price in offer.materials.Select(material => material.First).Where(price => price.Kind != GameObjectType.Monster))
            player.Belongings.Take(price);

        // Those who have just left have made room.
        if (offer.product.Kind == GameObjectType.Monster) player.Box.RequireRoom();
        player.Belongings.Give(offer.product);
        uses.count++;
        player.Missions.Count(MissionActionType.Trade);
        return new() { user = player.User(), changedUserDataList = player.Changes() };
    }

    Exchange OpenOffer(int id)
    {
        var offer = Offers.Find(id) ?? throw Refusal.Invalid("There is no such offer.");
        return offer.IsOpen(player.Now) ? offer : throw Refusal.Notify(RefusalCode.OfferClosed, "The offer is not open.");
    }

    ExchangeListModel Listing(Exchange offer) => offer.ToListing((int)player.Id, player.ExchangeUses.Find(offer.row.id)?.count ?? 0);

    /// <param name="demands">All must be met.</param>
    /// <param name="ids">In the order of choosing. The last for a demand may be worth more than is missing; none follows it.</param>
    void TakeMonsters(List<MonsterDemand> demands, ulong[] ids)
    {
        var missing = demands.ToDictionary(demand => demand, demand => demand.Copies);
        foreach (var monster in player.Box.GiveAway(ids))
        {
            var demand = demands.Find(demand => demand.Takes(monster.monsterId) && missing[demand] > 0)
                ?? throw Refusal.Invalid("The offer has no use for one of the monsters.");
            missing[demand] -= player.Content.Monsters.LimitOverOf(monster.monsterId).GetCopies(monster.limitOverMonsterCount);
        }

        if (missing.Values.Any(copies => copies > 0)) throw Refusal.Invalid("The offer takes more monsters.");
    }
}
