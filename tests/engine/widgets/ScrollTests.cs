/*
 * Puts a view 400 wide and 500 high over content 3000 high and moves it by finger, by wheel and
 * from code. Each test acts through the stage, lets frames pass, since flight, spring and reload
 * go on over several of them, and then reads the position, which grows towards the foot. The later
 * tests fill the same content with strips, a recycling list or a position scroller; `Recycle` and
 * `Rows` supply the list.
 */
namespace Quillmoor.Tests;

public sealed class ScrollTests : IDisposable
{
    static readonly Vector2 Middle = new(200, 250);

    /// <summary>
    /// Field initializers run from top to bottom, so the stage exists before the scene objects
    /// below are made.
    /// </summary>
    readonly TestStage stage = new();
    readonly ScrollView scroll = new SceneObject("screen").Box("scroll", 0, 0, 400, 500).Add<ScrollView>();
    readonly SceneObject content;

    public ScrollTests() => content = new SceneObject("content", scroll.Object) { Height = 3000 };

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_fling_flies_on_and_a_finger_that_stops_it_taps_nothing()
    {
        int clicks = 0;
        content.Add<Button>().Clicked += () => clicks++;

        // The drag accounts for 200, so a catch between 350 and 450 shows that the flight added
        // the rest. The first tap only stops it; the second finds the view at rest and is the one
        // click counted.
        stage.Drag(Middle, new Vector2(0, -200));
        stage.Steps(5);
        stage.Tap(Middle);
        float caughtAt = scroll.Position.Y;
        stage.Tap(Middle);

        Assert.InRange(caughtAt, 350, 450);
        Assert.Equal((caughtAt, 1), (scroll.Position.Y, clicks));
    }

    [Fact]
    public void A_finger_that_rests_before_it_lets_go_leaves_the_content_there()
    {
        stage.Press(Middle);
        stage.MoveBy(new Vector2(30, -200), frames: 5);
        // The resting frames use up the finger's speed, so the release starts no flight and the
        // 200 of the drag remain. The 30 across must leave no trace.
        stage.Steps(8);
        stage.Release();
        stage.Seconds(1);

        Assert.Equal(0, scroll.Position.X);
        Assert.Equal(200, scroll.Position.Y, 1f);
    }

    [Fact]
    public void The_ends_give_way_and_spring_back()
    {
        stage.Press(Middle);
        stage.MoveBy(new Vector2(0, 200), frames: 5);
        // Still held, the view has gone past its top, but by less than the 200 of the finger. Only
        // the release lets it return to exactly 0.
        Assert.InRange(scroll.Position.Y, -120, -50);

        stage.Release();
        stage.Seconds(1);
        Assert.Equal(0, scroll.Position.Y);
    }

    /// <summary>
    /// A notch is worth 120, so two give 240. Upwards the way ends at 0, and 99 notches end at 3000
    /// - 500 = 2500.
    /// </summary>
    [Theory]
    [InlineData(2, 240)]
    [InlineData(-2, 0)]
    [InlineData(99, 2500)]
    public void The_wheel_scrolls_as_far_as_there_is_content(float notches, float position)
    {
        stage.Steps();
        Stage.Service<Pointer>().Wheel(Middle, new Vector2(0, notches));
        stage.Seconds(1);

        Assert.Equal(position, scroll.Position.Y);
    }

    [Fact]
    public void Content_that_shrinks_is_never_drawn_out_of_sight()
    {
        // Normalized, 0 is the foot. From there the shrunken content leaves 600 - 500 = 100 to
        // scroll; a view that stood at the top would prove nothing.
        scroll.NormalizedPosition = Vector2.Zero;
        stage.Steps();
        content.Height = 600;
        stage.Steps();

        Assert.Equal(100, scroll.Position.Y);
    }

    [Fact]
    public void Content_that_shrinks_in_mid_flight_stays_in_sight_too()
    {
        scroll.Position = new Vector2(0, 2000);
        stage.Drag(Middle, new Vector2(0, -100));
        content.Height = 600;
        stage.Steps();

        // The last place with content is now 100. The flight may still carry the view a little
        // past it, hence the room up to 200.
        Assert.InRange(scroll.Position.Y, 100, 200);
    }

    [Fact]
    public void A_position_that_is_no_number_does_not_jam_the_view()
    {
        scroll.NormalizedPosition = new Vector2(float.NaN);
        stage.Steps();
        scroll.Position = new Vector2(float.NaN);
        // Adding to a position that had stayed NaN would give NaN again, so reaching 300 shows
        // that neither assignment was kept.
        scroll.Position += new Vector2(0, 300);
        stage.Steps();

        Assert.Equal(new Vector2(0, 300), scroll.Position);
    }

    [Fact]
    public void A_finger_on_a_strip_stops_the_flying_list_around_it()
    {
        // The strip is as high as the list and its icons are wider than the view, so it can scroll
        // only across. The press lands on it, yet has to reach the list behind.
        var strip = content.Box("strip", 0, 0, 400, 3000).Add<ScrollView>();
        strip.Object.Box("icons", 0, 0, 1000, 3000);

        stage.Drag(Middle, new Vector2(0, -200));
        stage.Press(Middle);
        float caughtAt = scroll.Position.Y;
        stage.Steps(5);

        Assert.Equal(caughtAt, scroll.Position.Y);
    }

    /// <summary>
    /// From 1000 the view shows 1000 to 1500. A cell at 200 lies above, so its top decides; one at
    /// 1200 is in sight and moves nothing; one at 2000 ends at 2100, so its foot decides: 2100 -
    /// 500 = 1600.
    /// </summary>
    [Theory]
    [InlineData(200, 200)]
    [InlineData(1200, 1000)]
    [InlineData(2000, 1600)]
    public void Something_is_scrolled_into_view_by_the_shortest_way(float top, float position)
    {
        var cell = content.Box("cell", 0, top, 400, 100);
        scroll.Position = new Vector2(0, 1000);
        scroll.ScrollIntoView(cell);
        Assert.Equal(position, scroll.Position.Y);

        scroll.Position = new Vector2(0, 1000);
        scroll.GlideIntoView(cell);
        stage.Steps(30);
        Assert.Equal(position, scroll.Position.Y);
    }

    [Fact]
    public void A_strip_inside_a_list_takes_only_the_drags_across()
    {
        // It spans 200 to 300 and so lies under the finger at 250. The first drag must not move
        // the list, or the second would miss the strip.
        var strip = content.Box("strip", 0, 200, 400, 100).Add<ScrollView>();
        strip.Object.Box("icons", 0, 0, 1000, 100);

        stage.Drag(Middle, new Vector2(-100, -10));
        Assert.Equal((true, false), (strip.Position.X > 0, scroll.Position.Y > 0));

        stage.Drag(Middle, new Vector2(-10, -100));
        Assert.True(scroll.Position.Y > 0);
    }

    [Fact]
    public void A_long_list_has_cells_only_for_what_is_seen_and_they_touch_without_gap_or_overlap()
    {
        var rows = new Rows(10_000);
        Recycle(rows);

        for (int turn = 0; turn < 60; turn++)
        {
            // After the jump the wheel turns upwards, so rows come in from above, where the list
            // has not yet seen their real heights.
            if (turn == 30) scroll.NormalizedPosition = new Vector2(0, 0.4f);
            Stage.Service<Pointer>().Wheel(Middle, new Vector2(0, turn < 30 ? 1 : -1));
            stage.Steps();

            // Cells are reused, so their order among the children says nothing about their rows;
            // `Shown` does.
            var cells = content.Children.Where(cell => cell.IsActive).OrderBy(cell => rows.Shown[cell])
                .Select(cell => cell.CanvasRect).ToList();
            Assert.True(cells[0].Top <= 0 && cells[^1].Bottom >= 500);
            Assert.All(cells.Zip(cells.Skip(1)), pair => Assert.Equal(pair.First.Bottom + 10, pair.Second.Top, 0.1f));
        }
        // Inactive cells count too. With rows at least 50 high and a gap of 10, about nine fill
        // the view.
        Assert.InRange(content.Children.Count, 1, 20);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.5f)]
    [InlineData(1)]
    public void A_list_keeps_its_place_when_it_grows(float place)
    {
        var rows = new Rows(200);
        var list = Recycle(rows);
        scroll.NormalizedPosition = new Vector2(0, place);
        stage.Steps();

        rows.Count += 50;
        list.Reload();
        stage.Steps(2);

        Assert.Equal(place, scroll.NormalizedPosition.Y, 1e-4f);
    }

    [Fact]
    public void A_list_flies_on_when_a_row_is_added()
    {
        var rows = new Rows(200);
        var list = Recycle(rows);
        stage.Drag(Middle, new Vector2(0, -200));

        rows.Count++;
        list.Reload();
        stage.Steps();
        // Read after the reload, so that a jump caused by the reload itself would not pass for
        // flight.
        float reloadedAt = scroll.Position.Y;
        stage.Steps(5);

        Assert.InRange(scroll.Position.Y - reloadedAt, 50, 400);
    }

    /// <summary>
    /// A cell is 200 wide for the finger: 60 is 0.3 of one and falls back, 130 is 0.65 and goes on.
    /// In 3 frames even 90 is enough, because speed counts as well. Long ways end at the first cell
    /// or at the last, 4.
    /// </summary>
    [Theory]
    [InlineData(-60, 30, 0)]
    [InlineData(-130, 30, 1)]
    [InlineData(-90, 3, 1)]
    [InlineData(-2000, 3, 4)]
    [InlineData(300, 3, 0)]
    public void A_position_scroller_comes_to_rest_on_a_cell(float way, int frames, float position)
    {
        var scroller = content.Add(new PositionScroller { TotalCount = 5, CellSize = 200 });

        stage.Drag(Middle, new Vector2(0, way), frames);
        stage.Seconds(2);

        Assert.Equal(position, scroller.Position);

        scroller.TotalCount = 1;
        stage.Seconds(2);
        Assert.Equal((0, 0), (scroller.Index, scroller.Position));
    }

    RecyclingList Recycle(Rows rows)
    {
        // The fixed height of 3000 has to go, so that the content can take its height from the
        // list.
        content.Height = Length.Auto;
        var list = content.Add(new RecyclingList { Source = rows, Gap = 10 });
        stage.Steps();
        return list;
    }

    /// <summary>Rows of two kinds, of which every third is higher than its template lets the list expect.</summary>
    sealed class Rows(int count) : IRecyclingSource
    {
        public int Count { get; set; } = count;
        public Dictionary<SceneObject, int> Shown { get; } = [];

        public int GetNumberOfCells() => Count;
        public object GetCellTemplate(int index) => index % 2 == 0 ? "even" : "odd";
        public SceneObject BuildCell(object template, SceneObject parent) => new((string)template, parent);

        public void ShowInCell(SceneObject cell, int index)
        {
            // A cell carries its template's name, so this fails as soon as one is reused for a row
            // of the other kind.
            Assert.Equal(GetCellTemplate(index), cell.Name);
            (Shown[cell], cell.Height) = (index, index % 3 == 2 ? 130 : 50);
        }
    }
}
