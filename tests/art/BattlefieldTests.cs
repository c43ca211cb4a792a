using SkiaSharp;

namespace Quillmoor.Art.Tests;

public class BattlefieldTests
{
    [Theory]
    [InlineData("sea")]
    [InlineData("cave")]
    public void Nobody_fights_in_the_water(string name)
    {
        var land = Lands.All[name];
        foreach (var field in new Battlefield(land).Clearings)
        {
            var water = land.Bare!(field).Path;

            // The feet of all formations: both lines of either side, with one to four in each.
            foreach (float x in new[] { 236, 396, 644, 804 })
                foreach (float y in new[] { 272, 304, 426, 456, 548, 640, 670, 792, 823 })
                    Assert.False(water.Contains(x, y), $"({x}, {y})");
        }
    }

    /// <summary>A party on the march sees the land go by. Where one panel ends, nothing may be cut off.</summary>
    [Fact]
    public void A_land_has_no_seams()
    {
        const int MostByChance = 40;
        foreach (var (name, land) in Lands.All)
        {
            using var ground = Pen.Record(SKRect.Create((float)Battlefield.Width * 2, (float)Battlefield.Height), new Battlefield(land).DrawGround);
            foreach (var (left, right) in new[] { (Battlefield.Width - 1, Battlefield.Width), (2 * Battlefield.Width - 1, 0) })
            {
                int unlike = ColumnOf(ground, left).Zip(ColumnOf(ground, right)).Count(pair => IsUnlike(pair.First, pair.Second));
                Assert.True(unlike < MostByChance, $"Something in {name} is cut off beside x = {left}: {unlike} pixels differ.");
            }
        }
    }

    static SKColor[] ColumnOf(SKPicture picture, double x)
    {
        using var column = new SKBitmap(1, (int)Battlefield.Height);
        using var canvas = new SKCanvas(column);
        canvas.Translate((float)-x, 0);
        canvas.DrawPicture(picture);
        return column.Pixels;
    }

    static bool IsUnlike(SKColor a, SKColor b) =>
        Math.Abs(a.Red - b.Red) + Math.Abs(a.Green - b.Green) + Math.Abs(a.Blue - b.Blue) + Math.Abs(a.Alpha - b.Alpha) > 40;
}
