namespace Quillmoor.Art.Tests;

public class BattlefieldTests
{
    [Theory]
    [InlineData("sea")]
    [InlineData("cave")]
    public void Nobody_fights_in_the_water(string name)
    {
        var land = Lands.All[name];
        var field = new Landscape(land, Battlefield.Width, Battlefield.Height, land.Horizon) { IsBattlefield = true };
        var water = land.Bare!(field).Path;

        // The feet of all formations: both lines of either side, with one to four in each.
        foreach (float x in new[] { 236, 396, 644, 804 })
            foreach (float y in new[] { 272, 304, 426, 456, 548, 640, 670, 792, 823 })
                Assert.False(water.Contains(x, y), $"({x}, {y})");
    }
}
