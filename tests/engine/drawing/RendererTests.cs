/*
 * Draws small scenes on a test stage and checks single pixels, the areas reported as changed, or
 * whether a sprite still holds its pixels. Scenes are built with the helpers of Sketch, then drawn
 * either by steps of the stage, which redraw what has changed, or by a capture, which returns a
 * picture to read from. Tests about changed areas and freed pixels call AttachOwnPixels before
 * they step. The later tests cover sprites that give up their decoded pixels and need their file
 * again, including files that have gone and a second thread.
 */
using static Quillmoor.Tests.Sketch;

namespace Quillmoor.Tests;

public sealed class RendererTests : IDisposable
{
    static readonly Color Red = new(255, 0, 0);
    static readonly Color Blue = new(0, 0, 255);

    /// <summary>
    /// Initialisers run in the order written, so the stage exists before the renderer is asked for.
    /// </summary>
    readonly TestStage stage = new();
    readonly SceneObject screen = new();
    readonly Renderer renderer = Renderer.Current;

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_page_at_rest_draws_and_allocates_nothing_and_a_change_draws_only_its_bands()
    {
        var square = Box(screen, "20 20", "0 150");
        Paint(square, Red);
        Box(screen, "200 20", "0 900").Add<Gauge>();
        renderer.AttachOwnPixels();
        // These steps let the first drawing settle, so that the measured step finds nothing left
        // to do.
        stage.Steps(3);

        // The counter covers this thread only, and whatever is allocated between the two readings
        // fails the test.
        long before = GC.GetAllocatedBytesForCurrentThread();
        Stage.Current.Step(0.03f);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
        Assert.Empty(renderer.ChangedAreas);

        square.Y = 256;
        stage.Steps();
        // Y adds to the place: 150 + 256 = 406. The square therefore leaves the band from 128 to
        // 192 and lands in the one from 384 to 448, and both must be redrawn.
        Assert.Equal([new PixelArea(0, 128, 24, 64), new PixelArea(0, 384, 24, 64)], renderer.ChangedAreas);
    }

    [Fact]
    public void What_nobody_sees_is_drawn_when_somebody_looks_again()
    {
        Paint(screen, Blue);
        renderer.AttachOwnPixels();
        stage.Steps();
        renderer.IsSeen = false;
        // The second panel lies over the blue one. The change must be remembered while unseen,
        // because nothing else changes before the last check.
        Paint(screen, Red);
        stage.Steps();
        Assert.Empty(renderer.ChangedAreas);

        renderer.IsSeen = true;
        stage.Steps();
        Assert.Single(renderer.ChangedAreas);
    }

    [Fact]
    public void A_shadow_lies_under_its_object_and_stays_on_the_ground_while_that_hops_and_turns()
    {
        var ground = Box(screen, "100 120", "100 100");
        var body = Box(ground, "100 100", "0 0");
        Paint(body, Blue);
        // Place is in fractions of the body: 0.9 and 0.2 of 100 units put the shadow at 190 to 210
        // on the screen, half under the body, which ends at 200.
        body.Add(new GroundShadow { Sprite = Sprite.Generate(8, 8, (_, _) => Red), Place = new Rect(0, 0.9f, 1, 0.2f), Ground = ground });
        var standing = renderer.CaptureScreen();
        Assert.Equal((Blue, Red), (standing.PixelAt(150, 195), standing.PixelAt(150, 205)));

        (body.Y, body.Turn) = (-60, 90);
        var hopping = renderer.CaptureScreen();
        // The body now spans 40 to 140, so the whole height of the shadow is uncovered, still at
        // 190 to 210.
        Assert.Equal((Red, Red), (hopping.PixelAt(150, 197), hopping.PixelAt(150, 203)));
        // Had the shadow hopped and turned along, its strip would stand at x 90 to 110 beside the
        // body and cover this point.
        Assert.NotEqual(Red, hopping.PixelAt(95, 90));
    }

    [Fact]
    public void What_is_lifted_lies_on_what_comes_later_and_outside_its_clip_until_it_is_put_down()
    {
        var shelf = Box(screen, "20 20", "0 0");
        var carried = Box(shelf, "40 40", "0 0");
        Paint(carried, Red);
        Paint(Box(screen, "40 40", "0 0"), Blue);
        (shelf.Clips, carried.IsLifted) = (true, true);
        // This point is outside the shelf's 20 units and inside the later blue box, so red here
        // proves both that the clip is ignored and that the order is overruled.
        Assert.Equal(Red, renderer.CaptureScreen().PixelAt(30, 30));

        carried.IsLifted = false;
        // Here the shelf would let red through, so blue shows that the later box is on top again.
        Assert.Equal(Blue, renderer.CaptureScreen().PixelAt(10, 10));
    }

    [Fact]
    public void A_list_fades_only_at_the_end_that_has_more_behind_it()
    {
        Paint(Box(screen, "100 200", "0 0"), Blue);
        var list = Box(screen, "100 200", "0 0");
        Paint(Box(list, "100 600"), Red);
        var scroll = list.Add<ScrollView>();
        // Rounds red to steps of 50, so that small differences in blending do not matter: 0 gives
        // 0, 255 gives 5, and a half-faded 100 gives 2.
        int[] Reds() => [.. new[] { 1, 100, 186, 199 }.Select(y => (renderer.CaptureScreen().PixelAt(50, y).R + 25) / 50)];

        stage.Steps();
        // At the start more lies only below: the top is full red, and near the lower end the blue
        // behind comes through.
        Assert.Equal([5, 5, 2, 0], Reds());

        // The greatest position brings the end of the 600 units into view, so the fade must change
        // ends.
        scroll.Position = scroll.Range;
        stage.Steps();
        Assert.Equal([0, 5, 5, 5], Reds());
    }

    [Theory]
    [InlineData(0)]
    [InlineData(90)]
    public void A_bend_takes_the_pushed_part_of_a_picture_along_and_leaves_the_rest(float turn)
    {
        Paint(screen, Red);
        var figure = Box(screen, "160 160", "100 100");
        figure.Add(new Image { Sprite = Sprite.Generate(160, 160, (x, _) => x is >= 70 and < 90 ? Blue : Color.Clear) });
        figure.Turn = turn;
        var bend = new Bend();
        // Fills the upper half of the knots, row by row. A push of 0.25 is a quarter of 160, so up
        // there the stripe moves from 70–90 to 110–130, while the lower rows keep it in place.
        for (int knot = 0; knot < Bend.Knots * Bend.Knots / 2; knot++) bend[knot % Bend.Knots, knot / Bend.Knots] = new Vector2(0.25f, 0);
        figure.Bend = bend;

        var picture = renderer.CaptureScreen();
        Assert.Equal([Red, Blue], new[] { 80, 120 }.Select(x => Shown(x, 20)));
        Assert.Equal([Blue, Red], new[] { 80, 120 }.Select(x => Shown(x, 140)));

        Color Shown(int x, int y)
        {
            // Points are given in the figure's own unbent coordinates, so the same checks hold
            // when it is turned by 90 degrees.
            var place = figure.ToCanvas(new Vector2(x, y));
            return picture.PixelAt((int)place.X, (int)place.Y);
        }
    }

    [Theory]
    [InlineData(40, 40, 30)]
    [InlineData(1, 40, 30)]
    [InlineData(40, 40, 0)]
    public void A_turned_or_bent_picture_shows_up_to_its_edges(int width, int height, float turn)
    {
        var figure = Box(screen, $"{width} {height}", "100 100");
        figure.Add(new Image { Sprite = Flat(width, height, Blue) });
        figure.Turn = turn;
        // A bend without any push must leave the shape as it is, yet takes the picture through the
        // drawing of bent ones.
        if (turn == 0) figure.Bend = new Bend();

        var picture = renderer.CaptureScreen();
        float ground = picture.PixelAt(0, 0).R;
        // Adds up how much of each pixel the blue covers: a full one has no red and counts 1, the
        // ground counts 0, an edge pixel its share. For 40 by 40 the sum must be within 2% of
        // 1600, so missing or swollen edges show.
        float covered = Enumerable.Range(60, 120).Sum(x => Enumerable.Range(60, 120).Sum(y => 1 - picture.PixelAt(x, y).R / ground));
        Assert.InRange(covered, 0.98f * width * height, 1.02f * width * height);
    }

    [Theory]
    [InlineData(750, 1334)]
    [InlineData(413, 700)]
    public void Drawing_only_what_changed_gives_the_same_pixels_as_drawing_all(int width, int height)
    {
        // 413 by 700 is no whole fraction of 750 by 1334, so edges also fall between pixels there.
        Canvas.Current.Resize(width, height);
        renderer.AttachOwnPixels();
        var card = Box(screen, "400 300", "100 60", new ColumnLayout { Gap = 30 });
        card.Add<Panel>().SetStyle("paper");
        var label = Words(card, "卵をタップ", style: "banner");
        var button = Box(card).Add(new ButtonFace { Text = "OK" });
        var gauge = Box(card).Add(new Gauge { Value = 1 });
        var veil = Box(screen, "300 300", "0 200");
        Paint(veil, Blue.WithAlpha(0.5f));
        Box(screen, "301 41", "22.5 700").Add(new Gauge { Value = 0.4f });
        var speck = Box(screen, "3 3", "25 702");
        Paint(speck, Red);
        var figure = Box(screen, "160 160", "30 500");
        figure.Add(new Image { Sprite = Sprite.Generate(160, 160, (x, y) => new Color((byte)x, (byte)y, 0)) });
        var lean = new Bend();
        for (int column = 0; column < Bend.Knots; column++) lean[column, 0] = new Vector2(0.1f, 0);

        // The changes build on each other, so their order matters: the button is disabled while
        // hidden and then shown again, and the card goes last because earlier changes use it and
        // its children.
        Action[] changes =
        [
            () => speck.X = 29, () => figure.Bend = lean,
            () => label.Text = "Tap\nthe egg", () => button.IsPressed = true, () => gauge.Value = 0.2f, () => veil.SiblingIndex = 0,
            () => card.Zoom = 0.7f, () => card.Turn = 20, () => card.Clips = true, () => card.Alpha = 0.5f, () => label.Enabled = false,
            () => button.Object.SetActive(false), () => button.IsDisabled = true, () => button.Object.SetActive(true), card.Destroy,
        ];
        foreach (var change in changes)
        {
            // Settling first leaves only the coming change to be patched.
            stage.Steps();
            change();
            stage.Steps();
            var patched = renderer.CaptureScreen();
            // Forces everything to be drawn anew. No step lies between the two pictures, so a
            // gauge trail that is still moving cannot make them differ.
            renderer.Invalidate();
            var whole = renderer.CaptureScreen();
            Assert.True(Bytes(patched).SequenceEqual(Bytes(whole)), $"Change {Array.IndexOf(changes, change)} left a trace.");
        }

        static ReadOnlySpan<byte> Bytes(Sprite picture) => picture.Pixels.PeekPixels().GetPixelSpan().ToArray();
    }

    [Fact]
    public void Roots_lie_in_their_sort_order_and_a_hole_shows_what_is_below()
    {
        // The mask is made before the red root but has the higher order, so creation order alone
        // would put it underneath.
        new SceneObject { SortOrder = 1 }.Add(new HoleMask { Tint = Blue, Hole = new Rect(100, 100, 200, 200) });
        Paint(new SceneObject(), Red);
        var picture = Sprite.Decode(renderer.ScreenPng());
        // (101, 101) is inside the hole's rectangle and still blue, because the hole has round
        // corners.
        Assert.Equal([Blue, Blue, Red], [picture.PixelAt(50, 200), picture.PixelAt(101, 101), picture.PixelAt(200, 200)]);
    }

    [Fact]
    public void A_rim_goes_around_shapes_that_touch_as_one_and_lies_on_neither()
    {
        var shapes = new Outline[] { new(new(100, 100, 100, 100), default), new(new(150, 120, 100, 60), default) };
        new SceneObject { SortOrder = 1 }.Add(new Rim { Tint = Blue, Shapes = shapes });
        Paint(new SceneObject(), Red);
        var picture = Sprite.Decode(renderer.ScreenPng());
        // The outer edges at 100 and 250 carry the rim just inside them. The edges at 150 and 200
        // each lie within the other shape and carry none.
        Assert.Equal([Blue, Red, Red, Blue], new[] { 102, 152, 198, 248 }.Select(x => picture.PixelAt(x, 150)));
    }

    // The four quarters in reading order; # is painted.
    [Theory]
    [InlineData(FillKind.Rightwards, 0.5f, "#.#.")]
    [InlineData(FillKind.Upwards, 0.5f, "..##")]
    [InlineData(FillKind.Clockwise, 0.25f, ".#..")]
    [InlineData(FillKind.Anticlockwise, 0.75f, "#.##")]
    [InlineData(FillKind.Clockwise, 7, "####")]
    [InlineData(FillKind.Rightwards, float.NaN, "....")]
    public void A_picture_fills_up_straight_or_round(FillKind kind, float amount, string quarters)
    {
        // Round fills begin at the top, so a quarter clockwise paints only the top right. An
        // amount above 1 fills the whole picture, and NaN fills nothing.
        var image = Box(screen, "40 40").Add(new Image { Sprite = Flat(4, 4, Red), FillKind = kind, FillAmount = amount });
        var picture = renderer.Capture(image.Object);
        // Takes the middle of each quarter: i = 2 gives (10, 30), the lower left.
        var colors = Enumerable.Range(0, 4).Select(i => picture.PixelAt(10 + i % 2 * 20, 10 + i / 2 * 20));
        Assert.Equal(quarters, string.Concat(colors.Select(color => color == Red ? '#' : '.')));
    }

    [Fact]
    public void A_tint_recolours_a_glyph_and_multiplies_a_picture_and_light_adds_up()
    {
        // Two colours make this a picture whose tint multiplies: red times blue is black, white
        // times blue is blue. The plain red sprite below counts as a glyph and simply turns blue.
        var twoColours = Sprite.Generate(10, 10, (x, _) => x < 5 ? Red : Color.White);
        Box(screen, "10 10").Add(new Image { Sprite = Flat(10, 10, Red), Tint = Blue });
        Box(screen, "10 10", "10 0").Add(new Image { Sprite = twoColours, Tint = Blue });
        // Lies on the lower half of the blue glyph, where added red makes (255, 0, 255).
        Box(screen, "10 5", "0 5").Add(new Image { Sprite = Flat(10, 5, Red), Blend = Blend.Additive });
        var picture = renderer.CaptureScreen();
        Assert.Equal([Blue, Color.Black, Blue], [picture.PixelAt(2, 2), picture.PixelAt(12, 2), picture.PixelAt(17, 2)]);
        Assert.Equal(new Color(255, 0, 255), picture.PixelAt(2, 7));
    }

    [Fact]
    public void A_mask_rounds_its_children()
    {
        var mask = Box(screen, "100 100");
        mask.Add(new Mask { Corners = Corners.Leaf(20) });
        Paint(Box(mask, "* *"), Red);
        var picture = renderer.Capture(mask);
        // The corner is cut away, while the middle of the left side keeps its red right up to the
        // edge.
        Assert.Equal([Color.Clear, Red], [picture.PixelAt(1, 1), picture.PixelAt(2, 50)]);
    }

    [Fact]
    public void What_reaches_into_a_soft_end_stays_in_its_place()
    {
        var list = Box(screen, "200 200");
        list.Clips = true;
        list.ClipFade = (20, 0);
        var mask = Box(list, "100 100", "100 0");
        mask.Add(new Mask { Corners = Corners.Leaf(20) });
        Paint(Box(mask, "* *"), Red);

        // This is the middle of the mask, 50 units from its edges and so clear of the 20 units of
        // fade; a masked group drawn out of place would miss it.
        Assert.Equal(Red, renderer.Capture(list).PixelAt(150, 50));
    }

    [Fact]
    public void A_gauge_shows_a_loss_at_once_and_its_trail_follows()
    {
        var gauge = Box(screen, "200 20").Add(new Gauge { Value = 1 });
        gauge.SetStyle("theirs");
        stage.Steps();
        gauge.Value = 0.5f;
        stage.Steps();
        // At half value the bar ends at x = 100, so 140 lies in the part just lost, which the
        // trail still shows in white.
        Assert.Equal(Color.White, renderer.Capture(gauge.Object).PixelAt(140, 10));

        stage.Steps(20);
        // Once the trail has passed, only the trough is left at this point.
        Assert.Equal(gauge.Style.Trough.A, renderer.Capture(gauge.Object).PixelAt(140, 10).A);
    }

    [Fact]
    public void A_radar_goes_from_the_top_round_to_the_left()
    {
        // The axes run anticlockwise from the top, so the two full values point left and the point
        // between them is filled, while its counterpart on the right stays clear. The infinite
        // value must not spoil the drawing.
        var radar = Box(screen, "100 100").Add(new Radar { Tint = Red, Values = [0.1f, 1, 1, 0.1f, 0.1f, float.PositiveInfinity] });
        radar.Style = Style.None;
        var picture = renderer.Capture(radar.Object);
        Assert.Equal([Red, Color.Clear], [picture.PixelAt(15, 50), picture.PixelAt(85, 60)]);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_picture_has_its_own_pixels_only_while_pictures_are_kept_or_its_size_keeps_changing(bool areKept)
    {
        var sprite = Sprite.TryDecodeSparingly(Sprite.Generate(200, 200, (_, _) => Red).ToPng(), "figure");
        Assert.NotNull(sprite);
        var figure = Box(screen, "50 50");
        figure.Add(new Image { Sprite = sprite, Fit = ImageFit.Stretch });
        renderer.AttachOwnPixels();
        renderer.KeepsPictures = areKept;

        stage.Steps();
        // After one size has been drawn, the decoded pixels are gone unless pictures are kept.
        Assert.Equal(areKept, sprite.HasPixels);

        figure.Width = 60;
        stage.Steps();
        // A second size needs the pixels again, and they stay until the next sweep in case more
        // sizes follow.
        Assert.True(sprite.HasPixels);

        renderer.Sweep();
        Assert.Equal(areKept, sprite.HasPixels);
    }

    [Fact]
    public void A_backdrop_that_has_freed_its_pixels_still_shows_after_sweeps_and_at_another_size()
    {
        byte[] file = Sprite.Generate(1100, 1000, (x, _) => x < 550 ? Red : Blue).ToPng();
        var backdrop = Box(screen, "110 100");
        backdrop.Add(new Image { Sprite = Sprite.TryDecodeSparingly(file, "backdrop"), Fit = ImageFit.Stretch });
        renderer.AttachOwnPixels();

        // Each new width has to be drawn after a sweep, and the return to 110 checks a size that
        // was shown before.
        foreach (int width in (int[])[110, 220, 110])
        {
            backdrop.Width = width;
            stage.Steps();
            renderer.Sweep();
            var picture = renderer.CaptureScreen();
            Assert.Equal([Red, Blue], [picture.PixelAt(5, 50), picture.PixelAt(width - 5, 50)]);
        }
    }

    [Fact]
    public void A_picture_that_waits_until_it_is_drawn_has_its_size_before_and_looks_the_same()
    {
        byte[] file = Sprite.Generate(1100, 1000, (x, _) => x < 550 ? Red : Blue).ToPng();
        // The switch is static and would reach other tests, hence the finally.
        SparingPictures.WaitUntilDrawn = true;
        try
        {
            var sprite = Sprite.TryDecodeSparingly(file, "figure", pixelsPerUnit: 1, isHalfEnough: true);
            // Half of 1100 by 1000 at one pixel per unit: the size is known although no pixels
            // have been decoded yet.
            Assert.Equal((new Vector2(550, 500), false), (sprite?.Size, sprite?.HasPixels));
            // Bytes that are no picture are refused at once, even while decoding waits.
            Assert.Null(Sprite.TryDecodeSparingly(new byte[] { 1, 2, 3 }, "noise"));

            var figure = Box(screen, "110 100");
            figure.Add(new Image { Sprite = sprite, Fit = ImageFit.Stretch });
            var picture = renderer.Capture(figure);
            Assert.Equal([Red, Blue], [picture.PixelAt(5, 50), picture.PixelAt(105, 50)]);

            renderer.AttachOwnPixels();
            // With own pixels attached, a picture is decoded immediately in spite of the switch.
            Assert.True(Sprite.TryDecodeSparingly(file, "figure")?.HasPixels);
        }
        finally
        {
            SparingPictures.WaitUntilDrawn = false;
        }
    }

    [Fact]
    public void A_picture_whose_file_has_gone_takes_nothing_else_off_the_screen()
    {
        string file = Path.GetTempFileName();
        File.WriteAllBytes(file, Flat(100, 100, Red).ToPng());
        var figure = Box(screen, "40 40");
        figure.Add(new Image { Sprite = Sprite.TryDecodeSparingly(new PictureFile(file), "figure"), Fit = ImageFit.Stretch });
        Paint(Box(screen, "40 40", "100 0"), Blue);
        renderer.AttachOwnPixels();
        stage.Steps();
        Assert.Equal([Red, Blue], Colors());

        File.Delete(file);
        // The new width calls for another scaled copy, which can no longer be read from the file.
        figure.Width = 41;
        stage.Steps();
        // Compares with an empty spot of the screen: the lost picture shows nothing, and its blue
        // neighbour stays.
        Assert.Equal([renderer.CaptureScreen().PixelAt(300, 300), Blue], Colors());

        Color[] Colors() => [renderer.CaptureScreen().PixelAt(20, 20), renderer.CaptureScreen().PixelAt(120, 20)];
    }

    [Fact]
    public void A_picture_whose_file_has_gone_may_be_shown_many_times_in_a_frame()
    {
        string file = Path.GetTempFileName();
        File.WriteAllBytes(file, Sprite.Generate(64, 64, (x, y) => new Color((byte)(4 * x), (byte)(4 * y), 90)).ToPng());
        Stage.Provide<ISpriteSource>(new AnyName(Sprite.TryDecodeSparingly(new PictureFile(file), "spark")!));
        Canvas.Current.Resize(1500, 2668);
        renderer.AttachOwnPixels();
        Box(screen, "100 100", "300 300").Add(
            new Particles { Src = "spark", Burst = 40, Speed = new(50, 80), Life = new(5000, 5000), Size = new(40, 40), Spin = new(90, 90) });
        stage.Steps(5);

        File.Delete(file);
        // With both file and pixels gone, the 40 living particles ask for the same lost picture in
        // each frame. The test passes if these steps do not throw.
        SparingPictures.FreePixels();
        stage.Steps(5);
    }

    [Fact]
    public void A_backdrop_keeps_its_pixels_until_all_that_shows_them_is_drawn()
    {
        var sprite = Sprite.TryDecodeSparingly(Flat(1100, 1000, Red).ToPng(), "backdrop");
        var both = Box(screen, "600 600");
        Box(both, "550 500").Add(new Image { Sprite = sprite });
        // The same sprite is needed again at a tenth of the size, so drawing the large one must
        // not free its pixels yet.
        Box(both, "55 50", "0 550").Add(new Image { Sprite = sprite });

        var picture = renderer.Capture(both, Sprite.ArtPixelsPerUnit);
        // The capture has two pixels per unit, so the small picture starts at y = 1100.
        Assert.Equal([Red, Red], [picture.PixelAt(500, 500), picture.PixelAt(50, 1150)]);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_picture_that_keeps_half_its_pixels_looks_the_same_at_any_size(bool isSilhouette)
    {
        byte[] file = Sprite.Generate(1000, 1000, (x, y) => (x / 3 + y / 7) % 2 == 0 ? Red : Color.Clear).ToPng();
        // 500 is exactly half the picture's width, with one size below and one above it. Comparing
        // whole files makes a single differing pixel fail.
        foreach (int size in (int[])[90, 500, 700]) Assert.Equal(PictureAt(size, isHalfEnough: false), PictureAt(size, isHalfEnough: true));

        byte[] PictureAt(int size, bool isHalfEnough)
        {
            var sprite = Sprite.TryDecodeSparingly(file, "figure", isHalfEnough: isHalfEnough);
            var figure = Box(screen, $"{size} {size}");
            figure.Add(new Image { Sprite = isSilhouette ? sprite?.ToSilhouette() : sprite, Fit = ImageFit.Stretch });
            return renderer.Capture(figure).ToPng();
        }
    }

    // If one does, the whole program ends inside the drawing library.
    [Fact]
    public async Task No_picture_loses_its_pixels_while_another_thread_scales_it()
    {
        byte[] file = Sprite.Generate(1000, 1000, (x, _) => x < 500 ? Red : Blue).ToPng();
        var scaling = Task.Run(() =>
        {
            for (int i = 0; i < 20; i++) Sprite.TryDecodeSparingly(file, "title", pixelsPerUnit: 1);
        }, TestContext.Current.CancellationToken);
        while (!scaling.IsCompleted) SparingPictures.FreePixels();
        // Awaiting passes on an exception from the other thread.
        await scaling;
    }

    [Fact]
    public void A_graphic_that_throws_holds_up_no_band_and_leaves_no_trace()
    {
        Paint(Box(screen, "750 1334"), Blue);
        renderer.AttachOwnPixels();
        // Blue has to be on the screen before the failing cover arrives, so that a leftover of red
        // can be told from it.
        renderer.Step();

        var cover = Box(screen, "750 1334");
        Paint(cover, Red);
        cover.Add(new Faulty());
        Assert.Throws<InvalidOperationException>(renderer.Step);

        cover.Destroy();
        // Red here would mean that the broken frame had left its half-finished drawing behind.
        Assert.Equal(Blue, renderer.CaptureScreen().PixelAt(300, 1000));
    }

    /// <summary>
    /// Decode throws for such bytes, whereas TryDecodeSparingly returns null.
    /// </summary>
    [Fact]
    public void Bytes_that_are_no_picture_are_refused() =>
        Assert.Throws<InvalidDataException>(() => Sprite.Decode("<html>"u8.ToArray(), "news"));

    sealed class Faulty : Graphic
    {
        protected internal override void Paint(Painter painter) => throw new InvalidOperationException();
    }
}
