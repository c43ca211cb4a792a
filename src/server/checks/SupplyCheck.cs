namespace Quillmoor.Server;

/// <summary>What no player can obtain, and what they could obtain but never use.</summary>
sealed class SupplyCheck(Findings findings)
{
    const string Unobtainable = "no player can obtain it.";
    const string Useless = "it has no use.";

    readonly Supply supply = new(findings.Content);

    GameContent Content => findings.Content;

    public void Run()
    {
        FindUnobtainable();
        FindUseless();
        foreach (var action in Enum.GetValues<MissionActionType>())
            findings.Whole(Content.Home.Missions.Table)
                .That(Content.Home.Missions.Any(mission => mission.Action == action), $"no mission leads to {action}.");
    }

    void FindUnobtainable()
    {
        RequireSource(Content.Monsters.Species, GameObjectType.Monster, row => row.id);
        RequireSource(Content.Monsters.Stars, GameObjectType.Star, row => row.id);
        RequireSource(Content.Items.Items, GameObjectType.Item, row => row.id);
        RequireSource(Content.Items.EvolutionItems, GameObjectType.EvolutionItem, row => row.id);
        RequireSource(Content.Gachas.Tickets, GameObjectType.GachaTicket, ticket => ticket.row.id);
        RequireSource(Content.Gachas.TicketItems, GameObjectType.GachaTicketItem, row => row.id);
        findings.Each(Content.Gachas.Gachas, (gacha, check) => check.That(supply.Has(gacha.price), $"no player can pay {gacha.price}."));
        findings.Each(Content.Home.Missions, (mission, check) =>
        {
            if (mission.Action == MissionActionType.FillMonsterBook)
                check.Within(mission.row.requireCount, 1, supply.Species, "requireCount");
        });
    }

    void FindUseless()
    {
        var monsters = Content.Monsters;
        var gachas = Content.Gachas;
        Reward[] prices =
        [
            .. monsters.Evolutions.SelectMany(monsters.PriceOf),
            .. monsters.StarEvolutions.SelectMany(monsters.PriceOf),
            .. Content.Items.Exchanges.SelectMany(offer => offer.materials).SelectMany(material => material.Options),
            .. gachas.Gachas.Select(gacha => gacha.price),
        ];
        string[] drawnFrom =
        [
            EggField.TreeLottery,
            EggField.FieldLottery,
            .. gachas.Gachas.SelectMany(gachas.LotteriesOf),
            .. gachas.Tickets.Select(ticket => ticket.lottery),
        ];
        bool IsAskedFor(GameObjectType kind, int id) => Array.Exists(prices, price => price.Kind == kind && price.Id == id);

        findings.Each(Content.Items.EvolutionItems, (row, check) => check.That(IsAskedFor(GameObjectType.EvolutionItem, row.id), Useless));
        findings.Each(Content.Items.Items, (row, check) => check.That(
            Content.Items.Effects.Find(row.itemEffectId) is { effectTarget: not ItemEffectTarget.None }
                || IsAskedFor(GameObjectType.Item, row.id),
            Useless));
        findings.Each(gachas.PrizeGroups, (group, check) => check.That(drawnFrom.Contains(group.lottery), "nothing draws from it."));
    }

    void RequireSource<TRow>(Catalog<TRow> catalog, GameObjectType kind, Func<TRow, int> idOf) where TRow : class =>
        findings.Each(catalog, (row, check) => check.That(supply.Has(kind, idOf(row)), Unobtainable));
}
