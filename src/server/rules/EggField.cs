namespace Quillmoor.Server;

/// <summary>
/// The eggs at home. The world tree always holds one rare egg; the field's plain eggs come and go on the client, and every few of those
/// that it hatches the server hides one with something inside among them.
/// </summary>
sealed class EggField(Player player)
{
    public const string TreeLottery = "world_tree";
    public const string FieldLottery = "field";
    public const int SecondsBetweenPlainEggs = 180;

    TokenStock Tokens => new(player);

    public string TreeEggReadyAt => TreeEgg is { } egg ? WireTime.Format(egg.readyAt) : "";

    public Lottery TreeOdds => Odds(TreeLottery);

    /// <summary>Gives a new tree its first egg, ready to hatch.</summary>
    public void Plant(Reward? inside) => Lay(UserEggType.HATCH_NORMAL, place: 0, inside ?? Draw(TreeOdds), TimeSpan.Zero);

    /// <summary>Mends what would stop the field for good: times from a clock that was ahead, and a tree whose egg is gone.</summary>
    public void Tend()
    {
        if (player.Profile.hatchesReportedAt > player.Now) player.Profile.hatchesReportedAt = player.Now;
        foreach (var egg in player.Eggs.Where(egg => egg.laidAt > player.Now))
        {
            egg.readyAt -= egg.laidAt - player.Now;
            egg.laidAt = player.Now;
        }
        if (TreeEgg is null) Plant(inside: null);
    }

    /// <summary>Lays a ready egg in place of the one that may lie there.</summary>
    public void Replace(UserEggType type, int place, Reward inside)
    {
        if (player.Eggs.FirstOrDefault(egg => egg.type == type && egg.place == place) is { } old) player.Eggs.Remove(old);
        Lay(type, place, inside, TimeSpan.Zero);
    }

    /// <summary>Lays so many filled eggs on the field, or as many as it has room for.</summary>
    public void Scatter(int eggs)
    {
        for (int egg = 0; egg < Math.Min(Nests.OnTheField, eggs); egg++) LayOnTheField();
    }

    /// <summary>Hatches those of the eggs that the player has and that are ready.</summary>
    public List<LaidEgg> Hatch(IEnumerable<int> eggIds)
    {
        var ready = eggIds.Distinct().Select(id => player.Eggs.Find(id)).OfType<LaidEgg>().Where(egg => egg.readyAt <= player.Now).ToList();
        foreach (var egg in ready)
        {
            player.Eggs.Remove(egg);
            player.Belongings.Give(egg.Inside);
            // Two may lie there: an older build, which didn't know what is in the first, has planted another.
            if (egg.type == UserEggType.HATCH_NORMAL && TreeEgg is null) LayUnderTheTree();
        }
        return ready;
    }

    /// <summary>One of the tree's monsters, without the wait; the egg under the tree stays.</summary>
    public Reward HatchMonsterAtOnce()
    {
        var inside = Draw(TreeOdds.Only(lot => lot.Reward.Kind == GameObjectType.Monster));
        player.Belongings.Give(inside);
        player.Ranks.Gain(1);
        player.HatchCount.AddGiven();
        return inside;
    }

    public UserWorldTreeModel DescribeTree() =>
        new() { id = (ulong)player.Id, woirldTreeId = 1, expEggBirthIntervalSeconds = SecondsBetweenPlainEggs };

    public UserEggModel Describe(LaidEgg egg) => new()
    {
        id = (ulong)egg.id,
        eggId = player.Content.EggOf(egg.Inside).id,
        eggType = egg.type,
        status = UserEggStatus.Incubationg,
        placeIndex = egg.place,
        rewardItemId = player.World.RewardItems.RowOf(egg.Inside).id,
        userTokenMonsterId = player.Content.TokenIn(egg.Inside) is null ? 0 : egg.id,
        createdAt = WireTime.Format(egg.laidAt),
        endIncubateAt = WireTime.Format(egg.readyAt),
    };

    LaidEgg? TreeEgg => player.Eggs.FirstOrDefault(egg => egg.type == UserEggType.HATCH_NORMAL);

    void LayUnderTheTree()
    {
        var inside = Draw(TreeOdds);
        Lay(UserEggType.HATCH_NORMAL, place: 0, inside, TimeSpan.FromMinutes(player.Content.EggOf(inside).incubateDurationMinutes));
    }

    void LayOnTheField()
    {
        var taken = player.Eggs.Where(egg => egg.type == UserEggType.HATCH_COUNT).Select(egg => egg.place);
        int[] free = [.. Enumerable.Range(0, Nests.OnTheField).Except(taken)];
        if (free.Length > 0) Lay(UserEggType.HATCH_COUNT, free[player.Chance.Next(free.Length)], Draw(Odds(FieldLottery)), TimeSpan.Zero);
    }

    // A client shows an egg only once its time has passed, and its clock may stand still.
    void Lay(UserEggType type, int place, Reward inside, TimeSpan wait) => player.Eggs.Add(new LaidEgg
    {
        id = player.Eggs.NewId(),
        type = type,
        place = place,
        kind = inside.Kind,
        contentId = inside.Id,
        amount = inside.Amount,
        laidAt = player.Now,
        readyAt = wait > TimeSpan.Zero ? player.Now + wait : player.Now.AddSeconds(-1),
    });

    Lottery Odds(string lottery) => player.Content.Gachas.Lottery(lottery).Only(lot => Tokens.IsLeft(lot.Reward));

    Reward Draw(Lottery odds)
    {
        var inside = odds.Draw(player.Chance).Reward;
        Tokens.Reserve(inside);
        return inside;
    }
}
