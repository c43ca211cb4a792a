using static Quillmoor.Tests.Sketch;

namespace Quillmoor.Tests;

public sealed class LayoutTests : IDisposable
{
    readonly TestStage stage = new();
    readonly SceneObject screen = new();

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData("20 40", "100 50", "", "20 40 100x50")]
    [InlineData("right 25 bottom 35", "100 50", "", "625 1249 100x50")]
    [InlineData("centre 10 middle -7", "100 50", "", "335 635 100x50")]
    [InlineData("200 300", "100 50", "centre bottom", "150 250 100x50")]
    [InlineData("25 40", "*-25 *-160", "", "25 40 700x1134")]
    [InlineData("right 50 middle 0", "* *", "", "0 0 700x1334")]
    [InlineData("142 606", "", "", "142 606 0x0")]
    public void A_box_places_a_child_where_it_says(string at, string size, string pivot, string expected)
    {
        var child = Box(screen, size, at);
        if (pivot != "") child.Pivot = Alignment.Parse(pivot).Fractions;
        Assert.Equal(expected, child.Rect.ToString());
    }

    [Theory]
    [InlineData("20")]
    [InlineData("bottom 3 right 4")]
    [InlineData("right 1 2 3")]
    [InlineData("1,5 2")]
    public void A_malformed_place_is_refused(string at) => Assert.Throws<FormatException>(() => Place.Parse(at));

    [Fact]
    public void A_row_shares_the_rest_and_gives_hidden_children_no_place()
    {
        var row = Box(screen, "400 100", layout: new RowLayout { Gap = 10 });
        row.Padding = new Insets(20, 0);
        var first = Box(row, "60 40");
        Box(row, "* *");
        Box(row, "*-30 20");
        Assert.Equal("20 30 60x40 | 90 0 140x100 | 240 40 110x20", Places(row));

        first.SetActive(false);
        ((RowLayout)row.Layout).Reverse = true;
        Assert.Equal("175 0 175x100 | 20 40 145x20", Places(row));
    }

    [Fact]
    public void In_an_auto_row_the_rest_asks_for_its_content_and_gives_way_to_the_limit()
    {
        var row = Box(screen, "auto 60", layout: new RowLayout());
        Box(row, "50 50");
        var title = Words(row, "ああああああああああ", "*");
        Assert.Equal(250, row.Size.X, 0.01);

        row.MaxWidth = 150;
        Assert.Equal(100, title.Object.Size.X);
        Assert.True(title.IsCut);
    }

    [Fact]
    public void Texts_in_a_row_stand_on_one_baseline()
    {
        var row = Box(screen, layout: new RowLayout());
        Label[] texts = [Words(row, "18", style: "big"), Words(row, "/ 20", style: "note")];
        var baselines = texts.Select(text => text.Object.Rect.Y + text.BaselineFor(text.Object.Size.X)).ToList();
        Assert.Equal(baselines[0], baselines[1]);
    }

    [Theory]
    [InlineData(70, 70)]
    [InlineData(900, 260)]
    public void A_height_that_fits_is_its_content_s_but_no_more_than_is_left(float content, float expected)
    {
        var column = Box(screen, "100 300", layout: new ColumnLayout { Gap = 10 });
        Box(column, "100 30");
        var paper = Box(column, "* fit", layout: new ScrollLayout());
        Box(paper, $"100 {content}");
        Assert.Equal(expected, paper.Size.Y);
    }

    [Fact]
    public void A_column_stretches_all_but_pictures_and_grows_with_a_text_that_wraps()
    {
        var column = Box(screen, "100", layout: new ColumnLayout { Gap = 4 });
        var text = Words(column, "ああ", lines: Label.AnyLines);
        Box(column).Add(new Image { Sprite = Flat(40, 20, Color.White) });
        Assert.Equal("0 0 100x27 | 0 31 40x20", Places(column));

        text.Text = "あああああああ";
        Assert.Equal("0 0 100x54 | 0 58 40x20", Places(column));
        Assert.Equal(78, column.Size.Y);
    }

    [Theory]
    [InlineData("210", "0 5 100x10 | 135 0 50x20 | 0 24 100x30")]
    [InlineData("210 104", "0 20 100x10 | 135 15 50x20 | 0 64 100x30")]
    public void A_grid_has_equal_columns_and_with_a_height_equal_rows(string size, string expected)
    {
        var grid = Box(screen, size, layout: new GridLayout { Columns = 2, Gap = new Vector2(10, 4) });
        foreach (string cell in new[] { "* 10", "50 20", "* 30" }) Box(grid, cell);
        Assert.Equal(expected, Places(grid));
    }

    [Fact]
    public void A_zoomed_child_of_a_grid_takes_the_height_in_which_it_shows()
    {
        var grid = Box(screen, "200 auto", layout: new GridLayout { Columns = 1, Gap = new Vector2(0, 4) });
        Box(grid, "100 40").Zoom = 1.5f;
        Box(grid, "100 40");
        Assert.Equal("50 10 100x40 | 50 64 100x40", Places(grid));
        Assert.Equal(104, grid.Size.Y);
    }

    [Fact]
    public void What_is_scrolled_out_of_a_clip_is_not_touched()
    {
        var layout = new ScrollLayout();
        var scroll = Box(screen, "200 100", "0 500", layout);
        (scroll.Clips, scroll.Padding) = (true, new Insets(10));
        var content = Box(scroll, "* 300");
        Assert.Equal(new Vector2(200, 320), layout.ContentSize);

        scroll.ScrollOffset = new Vector2(0, 60);
        Assert.Equal(450, content.CanvasRect.Top);
        Assert.True(content.Contains(new Vector2(50, 510)));
        Assert.False(content.Contains(new Vector2(50, 490)));
    }

    [Fact]
    public void The_games_numbers_count_upwards_and_pass_through_scaled_and_hidden_parents()
    {
        var field = Box(screen, at: "100 1000");
        field.Scale = new Vector2(2);
        field.SetActive(false);
        var unit = Box(field, "20 20");
        unit.Pivot = new Vector2(0.5f, 1);
        unit.AnchoredPosition = new Vector2(10, 50);
        Assert.Equal(new Vector2(120, 434), unit.WorldPosition);

        unit.WorldPosition = new Vector2(100, 334);
        Assert.Equal(Vector2.Zero, unit.AnchoredPosition);
    }

    [Theory]
    [InlineData(1500, 3000, 750, 1500)]
    [InlineData(1000, 667, 2000, 1334)]
    public void A_window_of_another_shape_makes_one_side_of_the_canvas_larger(int width, int height, float unitsWide, float unitsHigh)
    {
        var corner = Box(screen, "10 10", "right 0 bottom 0");
        stage.Steps();
        Canvas.Current.Resize(width, height);
        Assert.Equal(new Rect(unitsWide - 10, unitsHigh - 10, 10, 10), corner.Rect);
    }
}
