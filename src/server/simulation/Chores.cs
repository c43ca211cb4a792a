/*
 * Carries out a simulated player's errands through the same rules and endpoints that the game
 * uses, and charges the time for them to the shared PlayClock. The methods stand alone and can be
 * called in any number, each looking first at what the player has. Gacha draws go through Execute,
 * and Note records the monsters that come out of them in Drawn. ItemHandling below finds, counts
 * and uses items for the chores.
 */
namespace Quillmoor.Server;

/// <summary>What a simulated player does at home during one visit: eggs, missions, presents, draws and trades.</summary>
sealed class Chores(Player player, PlayClock clock)
{
    const int UsualGacha = 1;
    const int GoldGacha = 5;
    /// <summary>
    /// Gold that SpendSpareGold never touches.
    /// </summary>
    const int GoldPutBy = 15_000;
    /// <summary>
    /// With less room than this, Trade also takes offers that give no item; with less than half of
    /// it, the box is expanded.
    /// </summary>
    const int LeastRoom = 20;

    /// <summary>The species that gachas and tickets have given.</summary>
    public List<int> Drawn { get; } = [];

    public void Hatch()
    {
        // The ids are copied into an array first, so hatching doesn't work on a list that it may
        // change.
        var eggs = player.EggField.Hatch([.. player.Eggs.Select(egg => egg.id)]);
        player.HatchCount.CountUpTo(player.HatchCount.InAll + Nests.OnTheField, eggs.Count);
        // One tap for each nest, full or not, and a reveal for each egg: three eggs add 15 seconds
        // to the taps.
        clock.Spend(Nests.OnTheField * ScreenTime.Tap + eggs.Count * ScreenTime.Reveal);
    }

    public void RingBells()
    {
        // The filter runs lazily, just before each bell is used, so a bell that fills the box
        // keeps the next from being rung. One of each kind is used in a call.
        foreach (var bell in player.Content.Items.For(ItemEffectTarget.Egg).Where(bell => player.Count(bell) > 0 && player.Box.Room > 0))
        {
            player.Use(bell, amount: 1);
            clock.Spend(ScreenTime.Reveal);
        }
    }

    public void Collect()
    {
        var missions = player.Missions;
        foreach (var mission in missions.Running.Where(mission => missions.ProgressOf(mission).status == UserMissionStatus.Achieved))
        {
            missions.Collect(mission);
            clock.Spend(ScreenTime.Tap);
        }
    }

    public void OpenPresents()
    {
        int[] waiting = [.. player.PresentBox.Waiting.Select(present => present.id)];
        if (waiting.Length == 0) return;
        var (_, draws) = player.PresentBox.Receive(waiting);
        Note(draws.Select(draw => draw.userMonster));
        clock.Spend(ScreenTime.Tap);
    }

    /// <summary>Gems are saved up for ten draws, which come with a guarantee.</summary>
    public void DrawWhatIsAffordable()
    {
        var tables = player.Content.Gachas;
        var price = tables.Gachas[UsualGacha].price.Times(Gacha.TenDraws);
        // Checked once, so a call makes at most one paid draw of ten, then uses one ticket of each
        // kind that the player holds.
        if (player.Belongings.Count(price.Kind, price.Id) >= price.Amount) Draw(UsualGacha, Gacha.TenDraws);
        foreach (var ticket in tables.TicketItems.Where(ticket => ticket.gachaId == UsualGacha))
            if (player.Belongings.Count(GameObjectType.GachaTicketItem, ticket.id) > 0) Draw(UsualGacha, ticket.executeCount, ticket.id);
    }

    /// <summary>What feeding and formations leave over buys berries and buds.</summary>
    public void SpendSpareGold()
    {
        // If ten draws cost 10,000, the player needs 25,000 gold before any is spent. Execute is
        // called directly, so these results stay out of Drawn and take the time of one errand.
        if (player.Profile.gold - GoldPutBy < player.Content.Gachas.Gachas[GoldGacha].price.Times(Gacha.TenDraws).Amount) return;
        Execute(GoldGacha, Gacha.TenDraws, ticketId: 0);
        clock.Spend(ScreenTime.Errand);
    }

    public void Draw(int gachaId, int draws, int ticketId = 0)
    {
        var answer = Execute(gachaId, draws, ticketId);
        Note(answer.resultContents.Concat(answer.extraGachaContents?.resultContents ?? []).Select(result => result.userMonster));
    }

    /// <summary>Takes up the standing offers for monsters: those that give an item gladly, the others when the box gets crowded.</summary>
    public void Trade(IEnumerable<UserMonsterModel> spare, bool wantsItems)
    {
        // Monsters with limit breaks are held back, so what was fed to them isn't traded away.
        var left = spare.Where(monster => monster.limitOverMonsterCount == 0).ToList();
        foreach (var offer in player.Content.Items.Exchanges.Where(offer => offer is { IsChoice: true, row.limitCount: 0 }))
        {
            // Room is read anew for each offer: once earlier trades have freed enough, offers that
            // give no item are passed over again.
            if (player.Box.Room >= LeastRoom && !(wantsItems && offer.product.Kind == GameObjectType.Item)) continue;
            var price = offer.materials[0];
            var takers = left.FindAll(monster => Array.Exists(price.Options, option => option.Id == monster.monsterId));
            // Only full lots are traded. With a price of 5 and 12 takers, two lots go and two
            // monsters stay.
            foreach (var lot in takers.Chunk(price.First.Amount).Where(lot => lot.Length == price.First.Amount))
            {
                ulong[] ids = Array.ConvertAll(lot, monster => monster.id);
                new ExchangeEndpoints(player).Execute(new() { exchangeId = offer.row.id, materialUserMonsterIds = ids });
                // Traded monsters must leave the list, or a later offer would hand them over a
                // second time. The lots come from takers, a list of its own, so this doesn't
                // disturb the loop.
                left.RemoveAll(lot.Contains);
                clock.Spend(ScreenTime.Errand);
            }
        }
        if (player.Box.Room < LeastRoom / 2) player.Box.Expand(steps: 1);
    }

    /// <summary>Drinks what there is, the weakest first, and answers whether that was enough.</summary>
    public bool GatherStamina(int needed)
    {
        // Stamina is checked before each drink, so none is opened once there is enough. A stronger
        // kind is touched only when the weaker ones have run out.
        foreach (var drink in player.Content.Items.For(ItemEffectTarget.QuestEnergy).OrderBy(item => item.rarity))
            while (player.Stamina.Current < needed && player.Count(drink) > 0)
            {
                player.Use(drink, amount: 1);
                clock.Spend(ScreenTime.Tap);
            }
        return player.Stamina.Current >= needed;
    }

    /// <summary>
    /// The price id is the same as the gacha id here, and a ticket id of 0 means that no ticket is
    /// used.
    /// </summary>
    GacheExecuteResponse Execute(int gachaId, int draws, int ticketId) => new GachaEndpoints(player)
        .Draw(new() { gachaId = gachaId, gachaPriceId = gachaId, executeCount = draws, gachaTicketItemId = ticketId });

    void Note(IEnumerable<UserMonsterModel?> drawn)
    {
        // OfType drops the nulls, so a result without a monster is neither noted nor given time
        // for a reveal.
        foreach (var monster in drawn.OfType<UserMonsterModel>())
        {
            Drawn.Add(monster.monsterId);
            clock.Spend(ScreenTime.Reveal);
        }
    }
}

/// <summary>Items, as a simulated player handles them.</summary>
static class ItemHandling
{
    public static IEnumerable<ItemModel> For(this ItemTables tables, ItemEffectTarget target) =>
        tables.Items.Where(item => tables.Effects[item.itemEffectId].effectTarget == target);

    public static int Count(this Player player, ItemModel item) => player.Belongings.Count(GameObjectType.Item, item.id);

    public static void Use(this Player player, ItemModel item, int amount, UserMonsterModel? on = null)
    {
        // The items are paid before their effect is applied. Without a monster to use them on, the
        // target id is 0.
        player.Belongings.Take(new Reward(GameObjectType.Item, item.id, amount));
        new ItemUse(player, item, new ItemConsumeRequest { itemId = item.id, amount = amount, targetId = on?.id ?? 0 }).Apply();
    }
}
