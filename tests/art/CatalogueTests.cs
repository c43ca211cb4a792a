using SkiaSharp;

namespace Quillmoor.Art.Tests;

[Trait("Pace", "Slow")]
public sealed class CatalogueTests
{
    readonly Catalogue catalogue = new(GameRecipes.Folder);

    [Fact]
    public void The_same_recipes_give_the_same_fingerprints()
    {
        static IEnumerable<string> Fingerprints(Catalogue catalogue) =>
            catalogue.Pictures.AsParallel().AsOrdered().Select(picture => new PictureDraft(picture).Fingerprint);

        Assert.Equal(Fingerprints(catalogue), Fingerprints(new Catalogue(GameRecipes.Folder)));
    }

    [Fact]
    public void No_monster_is_cut_off_and_no_two_share_a_silhouette()
    {
        var silhouettes = catalogue.Studies.Where(study => study.Folder == "silhouettes").Select(study => (study.Name, Pixels: PixelsOf(study, .5))).ToList();
        var cutOff = silhouettes.Where(each => TouchesEdge(each.Pixels)).Select(each => $"{each.Name} is cut off.");
        var twins = silhouettes.SelectMany((one, index) => silhouettes.Take(index)
            .Where(other => Difference(one.Pixels, other.Pixels) < .1)
            .Select(other => $"{one.Name} looks like {other.Name}."));

        string faults = string.Join('\n', cutOff.Concat(twins));
        Assert.True(faults.Length == 0, faults);
    }

    // Not even those of one line: in a list, only the icons tell them apart.
    [Fact]
    public void No_two_icons_of_monsters_are_taken_for_each_other()
    {
        var icons = catalogue.Pictures.Where(picture => picture.Folder == "icons/monsters")
            .Select(icon => (icon.Name, Pixels: PixelsOf(icon, .3))).ToList();
        var twins = icons.SelectMany((one, index) => icons.Take(index)
            .Where(other => MeanDifference(one.Pixels, other.Pixels) < 16)
            .Select(other => $"{one.Name} looks like {other.Name}."));

        Assert.Empty(twins);
    }

    [Fact]
    public void A_tail_is_looser_than_the_body_and_at_its_tip_more_than_at_its_root()
    {
        using var fox = PixelsOf(Find("sways/hinomiya"), PictureDraft.PixelsPerUnit);
        int[] looseness = [.. new[] { 7, 10, 13 }.Select(x => (int)fox.GetPixel(x, 7).Red)];

        Assert.Equal(looseness.Order(), looseness);
        Assert.InRange(looseness[0], 0, 20);
        Assert.InRange(looseness[2], 128, 255);
    }

    [Theory]
    [InlineData("back")]
    [InlineData("front")]
    public void The_halves_of_a_battlefield_meet_at_both_edges(string layer)
    {
        foreach (string land in Lands.All.Keys)
        {
            using var left = PixelsOf(Find($"background/{land}_{layer}_L"), .4);
            using var right = PixelsOf(Find($"background/{land}_{layer}_R"), .4);
            Assert.True(Seam(left, right) < .015 && Seam(right, left) < .015, $"{land} has a seam.");
        }
    }

    Picture Find(string name) => catalogue.Pictures.Single(picture => picture.Name == name);

    static SKBitmap PixelsOf(Picture picture, double pixelsPerUnit) => SKBitmap.Decode(new PictureDraft(picture, pixelsPerUnit).Make());

    static bool TouchesEdge(SKBitmap square) => Enumerable.Range(0, square.Width).Any(at =>
        new[] { 0, square.Width - 1 }.Any(edge => square.GetPixel(at, edge).Alpha > 200 || square.GetPixel(edge, at).Alpha > 200));

    /// <summary>The share of the pixels that either covers which only one of them covers.</summary>
    static double Difference(SKBitmap a, SKBitmap b)
    {
        ReadOnlySpan<byte> first = a.GetPixelSpan(), second = b.GetPixelSpan();
        double either = 0, onlyOne = 0;
        for (int alpha = 3; alpha < first.Length; alpha += 4)
        {
            either += Math.Max(first[alpha], second[alpha]);
            onlyOne += Math.Abs(first[alpha] - second[alpha]);
        }
        return onlyOne / either;
    }

    /// <summary>Of the values of all colours, each from 0 to 255.</summary>
    static double MeanDifference(SKBitmap a, SKBitmap b)
    {
        ReadOnlySpan<byte> first = a.GetPixelSpan(), second = b.GetPixelSpan();
        double sum = 0;
        for (int value = 0; value < first.Length; value++) sum += Math.Abs(first[value] - second[value]);
        return sum / first.Length * 4 / 3;
    }

    /// <summary>
    /// The share of rows in which the colour jumps from one picture to the next, and more than a blade of grass beside them explains.
    /// An outline that runs on across the border at a slant is found a little higher or lower on its other side.
    /// </summary>
    static double Seam(SKBitmap before, SKBitmap after) => Enumerable.Range(2, before.Height - 4).Average(y =>
    {
        int last = before.Width - 1;
        int Jump(SKBitmap picture, int x) => Math.Abs(picture.GetPixel(x, y).Green - picture.GetPixel(x + 1, y).Green);
        int across = Enumerable.Range(y - 2, 5).Min(other => Math.Abs(before.GetPixel(last, y).Green - after.GetPixel(0, other).Green));
        return across > 16 + Jump(before, last - 1) + Jump(after, 0) ? 1.0 : 0;
    });
}
