namespace Quillmoor.Server;

/// <summary>The gachas on offer, their odds, wishes and draws.</summary>
sealed class GachaEndpoints(Player player)
{
    GachaTables Tables => player.Content.Gachas;

    [Get("/gacha/list")]
    public GachaListResponse List() => new()
    {
        activeGachas =
        [
            .. from gacha in Tables.Gachas
               let offer = new GachaOffer(player, gacha)
               where gacha.IsOpen(player.Now) && !offer.IsUsedUp
               select offer.Describe(),
        ],
        awaitedGachas =
        [
            .. from gacha in Tables.Gachas
               where !gacha.IsOpen(player.Now)
               let offer = new GachaOffer(player, gacha)
               where offer.Tickets().Length > 0
               select offer.Describe(),
        ],
    };

    [Get("/gacha/detail")]
    public GachaDetailResponse Detail(GachaDetailRequest request)
    {
        var offer = GachaOffer.Open(player, request.gachaId);
        return new()
        {
            gacha = offer.Describe(),
            gachaPrices = [offer.Price()],
            pickUpGachaContents = [.. offer.PickUps().Select(DescribePickUp)],
        };
    }

    [Post("/gacha/select")]
    public GachaSelectResponse Wish(GachaSelectRequest request)
    {
        var offer = GachaOffer.Open(player, request.gachaId);
        offer.Wish(request.monsterIds);
        return new() { gacha = offer.Describe() };
    }

    [Post("/gacha/execute")]
    public GacheExecuteResponse Draw(GachaExecuteRequest request) =>
        new GachaPlay(player, GachaOffer.Open(player, request.gachaId), request).Play();

    [Get("/gacha/getProvidingRatio")]
    public GachaProvidingRatioResponse Odds(GachaProvidingRatioRequest request)
    {
        var offer = GachaOffer.Open(player, request.gachaId);
        var gacha = offer.Gacha;
        var bonus = offer.LotteryOf(gacha.bonusLottery);
        string[] drawnFrom = [gacha.lottery, gacha.guaranteedLottery, gacha.ceilingLottery, .. offer.Steps.Select(step => step.lottery)];
        var lots = drawnFrom.Distinct().SelectMany(name => offer.LotteryOf(name)?.Lots ?? []);
        return new()
        {
            gachaContents = [.. lots.Select(lot => lot.ToContent(player.Content))],
            gachaPercentages = offer.Wished(gacha.lottery).ToPercentages(gacha.row.wishListCount),
            guaranteedGachasPercentages = offer.LotteryOf(gacha.guaranteedLottery)?.ToPercentages(gacha.row.wishListCount),
            extraGachaPercentages = offer.LotteryOf(gacha.ceilingLottery)?.ToPercentages(gacha.row.wishListCount),
            gachaStepupPercentages = Array.ConvertAll(offer.Steps, step => offer.Wished(step.lottery).ToStepPercentages(step)),
            gachaTicketPercentages = bonus?.ToTicketPercentages(),
            gachaTicketContents = [.. bonus?.Lots.Select(lot => lot.ToTicketContent()) ?? []],
            userWishList = offer.DescribeWishes(),
        };
    }

    [Get("/gachaTicket/getProvidingRatio")]
    public GetGachaTicketProvidingRatioResponse TicketOdds(GetGachaTicketProvidingRatioRequest request)
    {
        var ticket = Tables.Tickets.Find(request.gachaTicketId) ?? throw Refusal.Invalid("There is no such ticket.");
        var lottery = Tables.Lottery(ticket.lottery);
        return new()
        {
            gachaTicketPercentages = lottery.ToTicketPercentages(),
            gachaTicketContents = [.. lottery.Lots.Select(lot => lot.ToTicketContent())],
        };
    }

    PickUpGachaContentModel DescribePickUp(Lot lot) => lot.Reward.Into(new PickUpGachaContentModel
    {
        id = lot.Id,
        gachaContentGroupId = lot.GroupId,
        appearRateWeight = lot.Prize.Weight,
        iconAssetName = player.Content.IconOf(lot.Reward),
    });
}
