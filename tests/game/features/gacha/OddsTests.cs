using static Quillmoor.Api.Caches;

namespace Quillmoor.Tests;

public sealed class OddsTests : GachaTest
{
    [Theory]
    [InlineData(100, "100%", "100%")]
    [InlineData(2, "2%", "2%")]
    [InlineData(0, "0%", "0%")]
    [InlineData(0.123456, "0.12345%", "0.12%")]
    [InlineData(0.999999, "0.99999%", "1%")]
    [InlineData((double)0.7f, "0.69999%", "0.7%")]
    [InlineData(33.335, "33.335%", "33.34%")]
    [InlineData(1.005, "1.005%", "1.01%")]
    public void A_chance_is_cut_and_a_total_is_rounded(double percent, string chance, string total) =>
        Assert.Equal((chance, total), (Odds.FormatProbability(percent), Odds.FormatGroupProbability(percent)));

    [Fact]
    public void Prizes_are_grouped_from_the_rarest_down_without_common_monsters_and_empty_groups()
    {
        Master.UpdateGachaContents([Content(3), Content(4), Content(5), Content(6), Content(ItemId, amount: 3)]);
        (int Id, double Percent)[] chances = [(ItemId, 10), (3, 60), (4, 28.5), (5, 0), (6, 1.5)];
        var odds = new GachaPercentageModel
        {
            gachaContentPercentages = [.. chances.Select(lot =>
                new GachaContentPercentageModel { gachaContentId = (ulong)lot.Id, gachaContentPercentage = lot.Percent })],
        };

        List<OddsRowContext> rows = [];
        OddsRows.SetGachaPercentageInfos(rows, odds, isUnderWishes: false);

        Assert.Equal(
            ["Rarity 6 monsters 1.5%", "M6 1.5%", "Rarity 4 monsters 28.5%", "M4 28.5%", "Items 10%", "Berry x3 10%"],
            Lines(rows));
    }

    [Theory]
    [InlineData(1, false, "Your wishes Not complete", "Wish 1: not made yet -%", "M5 3%")]
    [InlineData(2, false, "Your wishes 6%", "M6 3%", "M5 3%")]
    [InlineData(2, true, "Your wishes 100%", "M6 50%", "M5 50%")]
    public void Wishes_stand_in_the_order_of_their_slots(int made, bool isSure, string heading, string first, string second)
    {
        UserGachaWishModel[] wishes =
        [
            new() { number = 2, monsterId = 5, gachaContentPercentages = 3 },
            new() { number = 1, monsterId = 6, gachaContentPercentages = 3 },
        ];

        var rows = OddsRows.OfWishes(wishes[..made], slots: 2, isSure).Where(row => row is not GachaProvidingRatioInfoContentContext);

        Assert.Equal([heading, first, second], Lines(rows));
    }

    [Fact]
    public void The_rows_of_a_step_leave_the_amount_to_its_heading()
    {
        Master.UpdateGachaContents([Content(ItemId, amount: 3)]);
        var step = new StepUpPercentageModel
        {
            stepupCount = 10,
            descriptionEN = "3 berries",
            gachaContentGroupPercentages = [new() { gachaStepupContentId = ItemId, gachaStepupContentPercentage = 100 }],
        };

        Assert.Equal(["At 10 draws: 3 berries ", "Berry 100%"], Lines(OddsRows.OfStep(step)));
    }

    static string[] Lines(IEnumerable<OddsRowContext> rows) => [.. rows.Select(row => $"{row.LeftText} {row.RightText}")];
}
