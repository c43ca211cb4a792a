namespace Quillmoor.Server;

/// <summary>A lottery's lots in the rows with which the wire tells odds: once in a gacha's words, once in a ticket's.</summary>
static class PublishedOdds
{
    extension(Lot lot)
    {
        public GachaContentModel ToContent(GameContent content) => lot.Reward.Into(new GachaContentModel
        {
            id = (ulong)lot.Id,
            gachaContentGroupId = lot.GroupId,
            appearRateWeight = lot.Prize.Weight,
            iconAssetName = content.IconOf(lot.Reward),
        });

        public GachaTicketContentModel ToTicketContent() => lot.Reward.Into(new GachaTicketContentModel
        {
            id = (ulong)lot.Id,
            gachaTicketGroupId = lot.GroupId,
            appearRateWeight = lot.Prize.Weight,
        });
    }

    extension(Lottery lottery)
    {
        /// <summary>Wishes are counted with their rarity, but not listed: the player's wish list shows them.</summary>
        public GachaPercentageModel ToPercentages(int wishCount) => new()
        {
            gachaContentGroupPercentages =
            [
                .. lottery.ByRarity().Select(lots => new GachaContentGroupPercentageModel
                {
                    gachaContentGroupId = lots.First().GroupId,
                    rarity = lots.Key,
                    gachaContentGroupPercentage = lots.Sum(lot => lot.Percent),
                    wishListCount = lots.Any(lot => lot.Group.wishes) ? wishCount : 0,
                }),
            ],
            gachaContentPercentages =
            [
                .. lottery.Lots.Where(lot => !lot.Group.wishes).Select(lot =>
                    new GachaContentPercentageModel { gachaContentId = (ulong)lot.Id, gachaContentPercentage = lot.Percent }),
            ],
        };

        public GachaTicketPercentageModel ToTicketPercentages() => new()
        {
            gachaTicketGroupPercentages =
            [
                .. lottery.ByRarity().Select(lots => new GachaTicketGroupPercentageModel
                {
                    gachaTicketGroupId = lots.First().GroupId,
                    rarity = lots.Key,
                    gachaTicketGroupPercentage = (float)lots.Sum(lot => lot.Percent),
                }),
            ],
            gachaTicketContentPercentages =
            [
                .. lottery.Lots.Select(lot => new GachaTicketContentPercentageModel
                {
                    gachaTicketContentId = (ulong)lot.Id,
                    gachaTicketContentPercentage = lot.Percent,
                }),
            ],
        };

        public StepUpPercentageModel ToStepPercentages(GachaStep step) => new()
        {
            stepupCount = step.stepupCount,
            descriptionJP = step.descriptionJP,
            descriptionEN = step.descriptionEN,
            gachaContentGroupPercentages =
            [
                .. lottery.Lots.Select(lot =>
                    new StepUpPercentageContentModel { gachaStepupContentId = (ulong)lot.Id, gachaStepupContentPercentage = lot.Percent }),
            ],
        };

        IEnumerable<IGrouping<int, Lot>> ByRarity() => lottery.Lots.GroupBy(lot => lot.Group.rarity).OrderByDescending(lots => lots.Key);
    }
}
