namespace Quillmoor.Server;

/// <summary>One gacha as it stands for one player: their counters, tickets and wishes, and the lotteries that follow from those.</summary>
sealed class GachaOffer(Player player, Gacha gacha)
{
    const int NoBonus = -1;

    GachaTables Tables => player.Content.Gachas;

    public Gacha Gacha => gacha;

    public GachaStep[] Steps { get; } = player.Content.Gachas.StepsOf(gacha);

    public GachaRecord Record => player.GachaRecords.Find(gacha.row.id) ?? new GachaRecord { gachaId = gacha.row.id };

    /// <summary>A gacha that returns goes on from where it stood: a count that players have paid for doesn't lapse with the run.</summary>
    public int DrawsTowardsCeiling
    {
        // Older builds kept a count for each run of the gacha. If they add up to an extra draw, it comes after the next ordinary one.
        get => Math.Clamp(RecordsOfAllRuns.Sum(record => record.drawsTowardsCeiling), 0, Math.Max(0, gacha.row.ceilingTargetCount - 1));
        set
        {
            foreach (var record in RecordsOfAllRuns) record.drawsTowardsCeiling = 0;
            Keep().drawsTowardsCeiling = value;
        }
    }

    public bool IsUsedUp => gacha.row.limitCount > 0 && Record.timesPlayed >= gacha.row.limitCount;

    /// <summary>A wish for a monster that has left the gacha is void.</summary>
    public int[] Wishes => [.. Record.wishes.Intersect(Wishable)];

    IEnumerable<GachaRecord> RecordsOfAllRuns => player.GachaRecords.OfAllRuns.Where(record => record.gachaId == gacha.row.id);

    IEnumerable<Lot> WishLots => Tables.Lottery(gacha.lottery).Lots.Where(lot => lot.Group.wishes);

    IEnumerable<int> Wishable => WishLots.Select(lot => lot.Reward.Id);

    public static GachaOffer Open(Player player, int gachaId)
    {
        var gacha = player.Content.Gachas.Gachas.Find(gachaId) ?? throw Refusal.Invalid("There is no such gacha.");
        return gacha.IsOpen(player.Now)
            ? new GachaOffer(player, gacha)
            : throw Refusal.Notify(RefusalCode.GachaClosed, "The gacha is closed.");
    }

    public GachaRecord Keep() => player.GachaRecords.FindOrAdd(gacha.row.id, () => Record);

    /// <summary>The named lottery with the player's wishes, once all are made; null for no name.</summary>
    public Lottery? LotteryOf(string name) => name == "" ? null : Wished(name);

    public Lottery Wished(string name)
    {
        int[] wishes = Wishes;
        return Tables.Lottery(name)
            .Only(lot => !lot.Group.wishes || wishes.Length < gacha.row.wishListCount || wishes.Contains(lot.Reward.Id));
    }

    public void Wish(int[] monsterIds)
    {
        if (monsterIds.Length > gacha.row.wishListCount || monsterIds.Intersect(Wishable).Count() < monsterIds.Length)
            throw Refusal.Invalid("These monsters can't be wished for together.");
        Keep().wishes = monsterIds;
    }

    public GachaModel Describe()
    {
        var row = WireJson.Copy(gacha.row);
        row.endAt = WireTime.LastSecondBefore(row.endAt);
        row.gachaPriceIds = $"{row.id}";
        row.gachaContentGroupIds = string.Join(',', Tables.Lottery(gacha.lottery).Lots.Select(lot => lot.GroupId).Distinct());
        row.pickUpGachaContentIds = string.Join(',', PickUps().Select(lot => lot.Id));
        row.gachaBonusContentGroupId = LotteryOf(gacha.bonusLottery)?.Lots[0].GroupId ?? NoBonus;
        row.guaranteedOption = gacha.guaranteedLottery == "" ? 0 : 1;
        row.executedLimitCount = Record.timesPlayed;
        row.ceilingExecutedCount = DrawsTowardsCeiling;
        row.wishList = [.. WishLots.Select(lot => new GachaWishModel { gachaId = row.id, monsterId = lot.Reward.Id })];
        row.userWishList = DescribeWishes();
        row.userGachaTicketItemList = Tickets();
        row.stepup = DescribeSteps();
        return row;
    }

    /// <summary>A gacha has one price, under its own id.</summary>
    public GachaPriceModel Price() => new()
    {
        id = gacha.row.id,
        gameObjectType = gacha.price.Kind,
        gameObjectId = gacha.price.Id,
        gameObjectAmount = gacha.price.Amount,
    };

    public IEnumerable<Lot> PickUps() =>
        gacha.pickUps.Select(pickUp => Tables.Lottery(gacha.lottery).Lots.First(lot => lot.Reward == pickUp.Reward));

    public UserGachaTicketItemModel[] Tickets() =>
    [
        .. from ticket in Tables.TicketItems
           where ticket.gachaId == gacha.row.id
           let held = player.Belongings.Count(GameObjectType.GachaTicketItem, ticket.id)
           where held > 0
           select new UserGachaTicketItemModel
           {
               gachaTicketItemId = ticket.id,
               executeCount = ticket.executeCount,
               iconAssetName = ticket.iconAssetName,
               amount = held,
           },
    ];

    public UserGachaWishModel[] DescribeWishes() =>
    [
        .. Wishes.Select((monsterId, index) => new UserGachaWishModel
        {
            number = index + 1,
            gachaId = gacha.row.id,
            monsterId = monsterId,
            gachaContentGroupId = $"{WishLots.First().GroupId}",
            gachaContentPercentages = WishLots.Sum(lot => lot.Percent) / gacha.row.wishListCount,
        }),
    ];

    StepUpModel DescribeSteps() => new()
    {
        userCount = player.StepUps.Find(gacha.row.gachaStepupId)?.count ?? 0,
        maxCount = Steps.LastOrDefault()?.stepupCount ?? 0,
        stepupCounts = Array.ConvertAll(Steps, step => new StepUpCountModel
        {
            stepupCount = step.stepupCount,
            descriptionJP = step.descriptionJP,
            descriptionEN = step.descriptionEN,
            contents = [.. Wished(step.lottery).Lots.Select(lot => lot.Reward.Into(new StepUpContentModel()))],
        }),
    };
}
