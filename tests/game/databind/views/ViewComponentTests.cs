/*
 * Checks components that act over time or under the pointer: countdowns, places for eggs, pagers,
 * long presses, dragging, window transitions and event triggers. Each test shows them on one
 * PageModel, plays the input with TestStage.Drag or opens the window, and lets time pass where a
 * movement has to finish. The outcome is read from the page and from Heard, the model's list of
 * events with their arguments, whose order counts.
 */
namespace Quillmoor.Tests;

public class ViewComponentTests : ViewTest
{
    readonly PageModel model = new() { Chosen = new RowModel("a") };

    /// <summary>
    /// The span always names hours, minutes and seconds, while the countdown leaves out leading
    /// units that are zero: 59 seconds are "0h0m59s" and "59s". Whole days are dropped, so 27 hours
    /// read 3h. A time that is over gives the endText in both.
    /// </summary>
    [Theory]
    [InlineData(3723, "1h2m3s|1h2m3s")]
    [InlineData(90, "0h1m30s|1m30s")]
    [InlineData(59, "0h0m59s|59s")]
    [InlineData(27 * 3600, "3h0m0s|3h0m0s")]
    [InlineData(-60, "-|-")]
    public void A_span_and_a_countdown_of_so_many_seconds_show(int seconds, string expected)
    {
        model.Span = TimeSpan.FromSeconds(seconds);
        // The extra half second keeps the countdown inside the expected second while the page is
        // being built: 90.5 seconds still read 1m30s.
        model.EndTicks = (ulong)Time.UtcNow.AddSeconds(seconds + 0.5).Ticks;
        Assert.Equal(expected, Shown(Show(model, """
            <Text><TimeSpanBinder path="Span" endText="-"/></Text>
            <Text><TimeCountDownBinder path="EndTicks" endText="-"/></Text>
            """)));
    }

    [Fact]
    public void A_new_egg_takes_the_first_free_place_and_one_too_many_is_not_shown()
    {
        var field = Show(model, """
            <View name="Egg" model="RowModel" as="Text" text="{Name}"/>
            <EggsAnchoredBinder path="Rows" prefab="Egg"/><Box/><Box/><Box/>
            """);
        model.Rows.AddRange([new RowModel("a"), new RowModel("b"), new RowModel("c")]);
        // Removing "b" frees the second of three places. "d" must go there and not to the end,
        // which gives a, d, c, and "e" finds no place left.
        model.Rows.Remove(model.Rows[1]);
        model.Rows.Add(new RowModel("d"));
        model.Rows.Add(new RowModel("e"));
        Assert.Equal("a|d|c", Shown(field));
        Assert.Equal(Vector2.Zero, Named(field, "Egg", 1).Scale);
    }

    /// <summary>
    /// A page turns when the drag is long (300 in 20 frames) or fast (100 in 2), and springs back
    /// when it is neither (100 in 20). Dragging the other way on the first page raises nothing. One
    /// turn moves the strip by the pageWidth of 400.
    /// </summary>
    [Theory]
    [InlineData(-300, 20, "Turn 1", -400)]
    [InlineData(-100, 2, "Turn 1", -400)]
    [InlineData(-100, 20, "", 0)]
    [InlineData(300, 2, "", 0)]
    public void A_pager_turns_for_a_long_or_a_fast_drag_but_not_past_its_end(float way, int frames, string heard, float x)
    {
        var page = Show(model, """
            <Box size="* *"><ScrollEventCommand path="Turn" pageWidth="400" count="2" target="strip"/><Box name="strip"/></Box>
            """);
        TestStage.Drag(new Vector2(400, 400), new Vector2(way, 0), frames);
        // The strip slides on after the drag ends, so its place is compared when it has come to
        // rest.
        TestStage.Seconds(0.3f);
        Assert.Equal((heard, x), (string.Join(' ', model.Heard), Named(page, "strip").X));
    }

    /// <summary>
    /// Without movement, 3 frames make a short press and 20 a long one. A pointer that wanders 60
    /// units loses both, however long it is held.
    /// </summary>
    [Theory]
    [InlineData(0, 3, "Back")]
    [InlineData(0, 20, "Ended")]
    [InlineData(60, 3, "")]
    [InlineData(60, 40, "")]
    public void A_press_that_wanders_is_neither_short_nor_long(float way, int frames, string heard)
    {
        Show(model, """<Box size="* *"><ButtonLongPressEventCommand shortPressPath="Back" longPressPath="Ended"/></Box>""");
        TestStage.Drag(new Vector2(400, 400), new Vector2(way, 0), frames);
        Assert.Equal(heard, string.Join(' ', model.Heard));
    }

    [Fact]
    public void A_dragged_element_tells_the_one_it_is_dropped_on_and_goes_home()
    {
        var page = Show(model, """<Box size="100 100" drag="Back"/><Box context="{Chosen}" at="200 0" size="100 100" drop="Pick"/>""");
        // The drag ends at (250, 50), inside the second box, which covers 200 to 300. The start is
        // told to the page before the drop, and the drop carries the row of the box that receives
        // it.
        TestStage.Drag(new Vector2(50, 50), new Vector2(200, 0), frames: 4);
        Assert.Equal(["Back", "Pick a"], model.Heard);
        // Straight after the drop the box is still away from home, so it travels back instead of
        // jumping.
        Assert.True(page.Children[0].X > 100);
        TestStage.Seconds(0.3f);
        Assert.Equal(0, page.Children[0].X);
    }

    [Theory]
    [InlineData("""<TransitionMove mode="In"/>""", 750, 1, "Back")]
    [InlineData("""<TransitionFade mode="In"/>""", 0, 0, "Back")]
    [InlineData("""<TransitionFadeScale mode="In" alphaCurve="0.5 0.9 1"/>""", 0, 0.5, "Back")]
    [InlineData("""<UISideScrollWindow/>""", 750, 1, "")]
    public void A_windows_own_way_of_opening_goes_before_the_themes(string component, float x, float alpha, string heard)
    {
        var page = Show(model, component, """window="page" opened="Back" """);
        model.Open();
        // Read before a frame has passed, this is the state the opening starts from: beside the
        // page at 750, or at the alpha where the curve begins, 0.5 in the third row. The theme's
        // own opening would show other numbers.
        Assert.Equal((x, alpha), (page.X, page.Alpha));
        TestStage.Seconds(0.7f);
        // However it came in, the window must end in place, opaque and open to input.
        // UISideScrollWindow is the one here that leaves the "opened" event unraised.
        Assert.Equal((0, 1, true, heard), (page.X, page.Alpha, page.Interactable, string.Join(' ', model.Heard)));
    }

    /// <summary>
    /// The target can be given as a component type with the name of the property's setter, or as
    /// "Marks.Value". Both must pass on the 3 that the event carries.
    /// </summary>
    [Theory]
    [InlineData("""<EngineEventTrigger path="Turn" componentType="Marks" methodName="set_Value"/>""")]
    [InlineData("""<EngineEventTriggerInt path="Turn" listener="Marks.Value"/>""")]
    public void An_event_hands_its_argument_to_another_component(string trigger)
    {
        var marks = Show(model, $"<Marks>{trigger}</Marks>").Children[0].Get<Marks>()!;
        model.Invoke("Turn", 3);
        Assert.Equal(3, marks.Value);
    }
}
