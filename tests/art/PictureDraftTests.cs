namespace Quillmoor.Art.Tests;

public sealed class PictureDraftTests
{
    [Fact]
    public void It_makes_no_difference_whether_a_shape_is_kept_or_made_again()
    {
        var kept = Shapes.Circle(5, 5, 4);

        Assert.Equal(FingerprintOf(kept, kept), FingerprintOf(kept, Shapes.Circle(5, 5, 4)));
    }

    [Fact]
    public void Lines_through_the_same_points_in_another_way_are_another_shape()
    {
        Shape twoThenOne = Shapes.Svg("M1 1L9 1L9 9M1 9L5 5"), oneThenTwo = Shapes.Svg("M1 1L9 1M9 9L1 9L5 5");

        Assert.NotEqual(FingerprintOf(twoThenOne, twoThenOne), FingerprintOf(twoThenOne, oneThenTwo));
    }

    static string FingerprintOf(params Shape[] lines) => new PictureDraft(new Picture("toys/lines", 10, 10, pen =>
    {
        foreach (var line in lines) pen.Line(line, Palette.Plum, 1);
    })).Fingerprint;
}
