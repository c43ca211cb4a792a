namespace Quillmoor.Server;

/// <summary>
/// The eggs at home. The world tree always holds one rare egg; the field's plain eggs come and go on the client, which reports how many
/// were hatched, and every few of those the server hides one with something inside among them.
/// </summary>
sealed class EggField(Player player)
{
    public const string TreeLottery = "world_tree";
    public const string FieldLottery = "field";
    public const int SecondsBetweenPlainEggs = 180;

    const int HatchesForAFilledEgg = 4;

    // Only a device knows when its nests fill again, so a player who changes to another one finds a second full field.
    const int LargestAdvance = Nests.OnTheField;
    const int MostMissing = Nests.OnTheField + LargestAdvance;

    // The first-play tour counts on the first field holding plain eggs only.
    const int HatchesOfTheTour = Nests.OnTheField + 1;

    TokenStock Tokens => new(player);

    public string TreeEggReadyAt =>
        TreeEgg is { } egg ? WireTime.Format(egg.readyAt) : "";

    public Lottery TreeOdds => Odds(TreeLottery);

    /// <summary>With those that bells and battles have given: what the header says must be what the missions count.</summary>
    public int HatchedInAll => Math.Max(player.Profile.hatchedEggs, player.Missions.CountInAll(MissionActionType.GiveBirthMonster));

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
        CountGiven();
        return inside;
    }

    /// <summary>One that a bell or a quest has brought: only this device knows of it.</summary>
    public void CountGiven()
    {
        player.Missions.Count(MissionActionType.GiveBirthMonster);
        player.Profile.hatchesDevice = player.Transaction.Device;
    }

    /// <summary>
    /// Takes the client's count of all eggs ever hatched, as far as the field can have borne so many; each new one is a point of
    /// experience. A player with two devices is never blamed: what they hatch beyond that counts for nothing.
    /// </summary>
    /// <param name="total">What the client has counted. One that has not heard of another's hatches counts from too low.</param>
    /// <param name="ownEggsHatched">How many of the server's eggs came with the report.</param>
    /// <param name="newlyHatched">How many the client has hatched since its last report, if it says so.</param>
    /// <returns>Whether one device can have come to that count.</returns>
    public bool AcceptCount(int total, int ownEggsHatched, int newlyHatched = 0)
    {
        var profile = player.Profile;
        string device = player.Transaction.Device;
        long rise = (long)total - HatchedInAll;

        // On one device only the total tells: after a lost answer, the same eggs are hatched and reported again.
        if (device != profile.hatchesDevice) rise = Math.Max(rise, newlyHatched);
        if (rise <= 0) return true;

        // However long the player was away, a full field bears no more. The client's timers run up to a second short.
        double waited = Math.Max(0, (player.Now - profile.hatchesReportedAt).TotalSeconds);
        double stillMissing = Math.Max(0, profile.eggsMissing - Nests.OnTheField * waited / (SecondsBetweenPlainEggs - 1));
        long plainEggs = rise - ownEggsHatched;
        long tooMany = (long)Math.Ceiling(stillMissing + plainEggs - MostMissing);
        if (tooMany > 0)
        {
            if (plainEggs > Nests.OnTheField) return false;
            rise -= tooMany;
        }
        if (rise == 0) return true;

        int hatchedAtHome = profile.hatchedEggs + (int)rise;
        double missing = Math.Max(0, stillMissing + rise - ownEggsHatched);
        int filledEggs = FilledEggsAfter(hatchedAtHome) - FilledEggsAfter(profile.hatchedEggs);
        profile.hatchedEggs = hatchedAtHome;
        profile.hatchesReportedAt = player.Now;
        profile.hatchesDevice = device;
        profile.eggsMissing = missing;
        player.Ranks.Gain((int)rise);
        player.Missions.Count(MissionActionType.GiveBirthMonster, (int)rise);
        Scatter(filledEggs);
        return true;
    }

    /// <summary>Notes that a count was refused.</summary>
    /// <returns>Whether that has happened twice within a day, which is no slip any more.</returns>
    public bool NoteRefusal()
    {
        var last = player.Profile.hatchesRefusedAt;
        player.Profile.hatchesRefusedAt = player.Now;
        return (player.Now - last).Duration() < TimeSpan.FromDays(1);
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

    static int FilledEggsAfter(int hatches) => Math.Max(0, hatches - HatchesOfTheTour) / HatchesForAFilledEgg;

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
        Tokens.Take(inside);
        return inside;
    }
}
