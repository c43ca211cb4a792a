namespace Quillmoor.Server;

/// <summary>One press of the draw button: the payment, the draws, and the bonus, ceiling and steps that come with them.</summary>
sealed class GachaPlay(Player player, GachaOffer offer, GachaExecuteRequest request)
{
    Gacha Gacha => offer.Gacha;

    int Draws => request.executeCount;

    public GacheExecuteResponse Play()
    {
        Check();
        var spent = Pay();
        offer.Keep().timesPlayed++;
        player.Missions.Count(MissionActionType.Draw, Draws);

        GachaResultModel[] results = [.. DrawLots().Select(Give)];
        return new GacheExecuteResponse
        {
            productionId = ShowFor(results),
            resultContents = results,
            bonusResultContents = Bonus(),
            stepupResultContents = ClimbSteps(),
            extraGachaContents = ClimbToTheCeiling(),
            userGachaTicketItemList = [.. offer.Tickets().OrderBy(ticket => ticket.gachaTicketItemId != request.gachaTicketItemId)],
            consumedGems = spent,
            changedUserDataList = player.Changes(),
            user = player.User(),
        };
    }

    IEnumerable<Lot> DrawLots()
    {
        var ordinary = offer.Wished(Gacha.lottery);
        var tenth = offer.LotteryOf(Gacha.guaranteedLottery) ?? ordinary;
        return Enumerable.Range(1, Draws).Select(draw => (draw == Gacha.TenDraws ? tenth : ordinary).Draw(player.Chance));
    }

    void Check()
    {
        if (request.gachaPriceId != offer.Price().id || !Gacha.Offers(Draws)) throw Refusal.Invalid("The gacha has no such draw.");
        if (request.progress is { } shown && shown != offer.Describe().ProgressCode)
            throw Refusal.Invalid("Draws or wishes have been made since the player agreed.");
        if (offer.IsUsedUp) throw Refusal.Notify(RefusalCode.GachaLimitReached, "The gacha has been played as often as it may be.");
        if (offer.Wishes.Length < Gacha.row.wishListCount)
            throw Refusal.Notify(RefusalCode.WishesMissing, "All wishes must be made first.");
    }

    /// <summary>The gems that it took. Other answers tell in that field what is left; here the player's row does.</summary>
    ConsumedGemsModel Pay()
    {
        var before = player.Belongings.GemsLeft();
        player.Belongings.Take(request.gachaTicketItemId == 0 ? Gacha.price.Times(Draws) : TicketPrice(), request.paidGems);
        var after = player.Belongings.GemsLeft();
        return new()
        {
            free = before.free - after.free,
            paidAndroid = before.paidAndroid - after.paidAndroid,
            paidApppay = before.paidApppay - after.paidApppay,
        };
    }

    Reward TicketPrice() =>
        player.Content.Gachas.TicketItems.Find(request.gachaTicketItemId) is { } ticket
        && ticket.gachaId == Gacha.row.id
        && Draws % ticket.executeCount == 0
            ? new Reward(GameObjectType.GachaTicketItem, ticket.id, Draws / ticket.executeCount)
            : throw Refusal.Invalid("This ticket does not pay for this draw.");

    static int ShowFor(GachaResultModel[] results) => GachaResultModel.ProductionIdOf(results.Select(result => result.rarity));

    GachaResultModel Give(Lot lot) =>
        new() { rarity = lot.Group.rarity, gachaContent = lot.ToContent(player.Content), userMonster = player.Belongings.Give(lot.Reward) };

    GachaResultModel DrawFrom(string lottery) => Give(offer.Wished(lottery).Draw(player.Chance));

    GachaBonusModel? Bonus()
    {
        if (Draws != Gacha.TenDraws || Gacha.bonusLottery == "") return null;
        var gift = DrawFrom(Gacha.bonusLottery).gachaContent;
        return Reward.Of(gift).Into(new GachaBonusModel { iconAssetName = gift.iconAssetName });
    }

    GacheExecuteExtraResponseModel? ClimbToTheCeiling()
    {
        int ceiling = Gacha.row.ceilingTargetCount;
        if (ceiling == 0) return null;

        int drawn = offer.DrawsTowardsCeiling + Draws;
        offer.DrawsTowardsCeiling = drawn % ceiling;
        if (drawn < ceiling) return null;

        GachaResultModel[] extra = [DrawFrom(Gacha.ceilingLottery)];
        return new() { productionId = ShowFor(extra), resultContents = extra, user = player.User() };
    }

    GacheExecuteStepUpResponseModel? ClimbSteps()
    {
        if (offer.Steps is not [.., var top]) return null;

        var climbed = player.StepUps.FindOrAdd(Gacha.row.gachaStepupId, () => new Tally { id = Gacha.row.gachaStepupId });
        var reached = Enumerable.Range(climbed.count, Draws)
            .SelectMany(drawsBefore => offer.Steps.Where(step => step.stepupCount == drawsBefore % top.stepupCount + 1));
        var answer = new GacheExecuteStepUpResponseModel
        {
            stepupCount = climbed.count + Draws,
            stepupResultContents = [.. reached.Select(step => DrawFrom(step.lottery))],
        };
        climbed.count = answer.stepupCount % top.stepupCount;
        return answer;
    }
}
