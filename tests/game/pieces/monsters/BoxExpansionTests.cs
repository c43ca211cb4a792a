/*
 * Checks how many expansions the dialog lets the player choose, given gems, price and the limit of
 * 20.
 */
namespace Quillmoor.Tests;

public sealed class BoxExpansionTests : CacheTest
{
    [Theory]
    [InlineData(1000, 100, 17, 3)]
    [InlineData(250, 100, 15, 2)]
    [InlineData(99, 100, 0, 0)]
    [InlineData(1000, 0, 0, 0)]
    [InlineData(1000, 100, 21, 0)]
    public void The_box_grows_as_far_as_gems_and_limit_allow(int gems, int price, int bought, int mostSteps)
    {
        Caches.User.User.gem.freeGemCount = gems;
        var box = Caches.User.MonsterBox;
        box.requiredGem = price;
        box.nowExpansionCount = bought;
        box.limitExpansionCount = 20;
        box.monsterBoxCountExpansionNumByGem = 10;
        var dialog = new MonsterBoxExpansionDialogContext();

        // Five presses exceed the highest answer, three, so the surplus ones have to do nothing.
        // From 17 bought, three steps reach the limit and raise the capacity from 170 to 200. A
        // price of zero or a count past the limit allows none.
        for (int press = 0; press < 5; press++) dialog.Invoke("SelectAdd");

        Assert.Equal($"{mostSteps * price}", dialog.UseGemAmountText);
        Assert.Equal(($"{bought * 10}", $"{(bought + mostSteps) * 10}"), (dialog.CapacityBeforeText, dialog.CapacityAfterText));
        Assert.False(dialog.IsActivePlus);
    }
}
