/*
 * Checks how events travel between pointer, window and view model: presses, commands, opening and
 * closing, and motions that a view model waits for. Tests act through Press or through the model's
 * Open, Close and Cheer, then let time pass and compare Heard, the events that reached the model.
 * Much of it concerns interruption, where a window is hidden, closed or removed halfway, because a
 * callback lost there or an element left half faded would block the player.
 */
namespace Quillmoor.Tests;

public class ViewEventTests : ViewTest
{
    /// <summary>
    /// The motion bears the name of the view model's event, which is how Cheer finds it. IsLocked
    /// is left false in the test, so the dot ends at 20.
    /// </summary>
    const string Cheering = """
        <Box name="dot" ref="{Anchor}"/>
        <Motion name="Cheer" done="End"><Step of="dot" x="{IsLocked ? 10 : 20}" time="200"/></Motion>
        """;

    readonly PageModel model = new() { Chosen = new RowModel("a") };

    /// <summary>
    /// Ten frames are still a tap and twenty a hold, which then raises no tap. A repeating press is
    /// silent for 35 frames, raises once at 36 and twice more by 48. Pick is handed the box's row
    /// and Back nothing, hence "Pick a".
    /// </summary>
    [Theory]
    [InlineData("""tap="Back" hold="Pick" """, 10, "Back")]
    [InlineData("""tap="Back" hold="Pick" """, 20, "Pick a")]
    [InlineData("""tap="Back" enabled="{IsLocked}" """, 1, "")]
    [InlineData("""repeat="Back" """, 35, "")]
    [InlineData("""repeat="Back" """, 36, "Back")]
    [InlineData("""repeat="Back" """, 48, "Back Back Back")]
    [InlineData("""enter="Pick" """, 1, "Pick a")]
    public void A_press_of_so_many_frames_raises(string events, int frames, string expected)
    {
        Press(Show(model, $$"""<Box context="{Chosen}" size="100 100" {{events}}/>""").Children[0], frames);
        Assert.Equal(expected, string.Join(' ', model.Heard));
    }

    [Fact]
    public void A_command_goes_outwards_only_when_it_propagates_and_warns_when_nobody_knows_it()
    {
        var inner = Show(model, """<Box context="{Chosen}"/>""").Children[0];
        // The box's view model is a row, which doesn't know Back. Without propagation the search
        // ends there with a warning, although the page outside would know the event.
        inner.Add(new ButtonClickEventCommand { Path = "Back" }).Execute();
        inner.Add(new ButtonClickEventCommand { Path = "Ended", IsPropagateToParent = true }).Execute();
        Assert.Equal(["Ended"], model.Heard);
        Assert.Equal(["Command Path Back is NotFound"], TestStage.Warnings);
    }

    [Fact]
    public void A_window_waits_hidden_opens_deaf_and_closes_ready_to_open_again()
    {
        var page = Show(model, "", """window="dialog" opened="Back" closed="Ended" """);
        Assert.False(page.IsActive);
        model.Open();
        // Straight after Open the window is active but transparent and deaf, so that a tap can't
        // land on something not yet seen.
        Assert.True(page is { IsActive: true, Interactable: false, Alpha: 0 });
        TestStage.Seconds(0.4f);
        Assert.True(page.Interactable);

        model.Close();
        TestStage.Seconds(0.4f);
        Assert.False(page.IsActive);
        Assert.Equal(["Back", "Ended"], model.Heard);

        model.Open();
        TestStage.Seconds(0.4f);
        // Closing may fade or shrink the window, so the second opening must bring alpha and scale
        // back to 1.
        Assert.Equal((1, Vector2.One), (page.Alpha, page.Scale));
    }

    [Theory]
    [InlineData("page")]
    [InlineData("dialog")]
    [InlineData("over")]
    [InlineData("show")]
    public void A_window_that_closes_hears_no_second_tap(string window)
    {
        var page = Show(model, """<Box size="100 100" tap="Back"/>""", $"window=\"{window}\"");
        model.Open();
        TestStage.Seconds(0.4f);
        Press(page.Children[0]);

        model.Close();
        Press(page.Children[0]);
        // The window is still on the screen because closing takes time, so the missing second Back
        // comes from its deafness and not from its absence.
        Assert.True(page.IsActive);
        Assert.Equal(["Back"], model.Heard);
    }

    [Fact]
    public void A_window_that_is_opened_in_the_frame_of_its_making_stays_open()
    {
        Use("""<View model="PageModel" window="page"/>""");
        var page = Views.Load("Page", model).Object;
        // No frame lies between Load and Open. A window starts hidden, and if that hiding came a
        // frame late it would undo the opening.
        model.Open();
        TestStage.Seconds(0.4f);
        Assert.True(page is { IsActive: true, Interactable: true });
    }

    [Fact]
    public void A_dialog_follows_its_value_and_keeps_taps_from_what_lies_around_it()
    {
        // The dialog covers 300 to 400 and the box 0 to 100, so it is not the dialog's own area
        // that stops the tap.
        var page = Show(model, """<Box size="100 100" tap="Back"/><Box window="dialog" shown="{IsLocked}" at="300 300" size="100 100"/>""");
        model.IsLocked = true;
        Press(page.Children[0]);
        Assert.Empty(model.Heard);

        model.IsLocked = false;
        TestStage.Seconds(0.4f);
        Press(page.Children[0]);
        Assert.Equal(["Back"], model.Heard);
    }

    [Theory]
    [InlineData("")]
    [InlineData("""<TransitionFade mode="In"/>""")]
    [InlineData("""<TransitionMove mode="In"/>""")]
    [InlineData("""<TransitionOpenClose mode="In"/>""")]
    public void A_window_that_is_hidden_while_it_opens_is_not_left_deaf_or_half_there(string transition)
    {
        var page = Show(model, $"""<Box window="page">{transition}</Box>""");
        model.Open();
        TestStage.Steps(2);
        // Hiding the page stops the motion of the window inside it after two frames. When the page
        // returns, with no time passed, the window must stand in its final state.
        page.SetActive(false);
        page.SetActive(true);
        Assert.True(page.Children[0] is { IsActive: true, Interactable: true, Alpha: 1, X: 0, Scale.X: 1 });

        model.Close();
        TestStage.Steps(2);
        page.SetActive(false);
        // Here the closing is cut off and the window is told to open while its page is hidden. The
        // later wish has to win once the page is shown.
        model.Open();
        page.SetActive(true);
        TestStage.Seconds(0.5f);
        Assert.True(page.Children[0] is { IsActive: true, Interactable: true, Alpha: 1, X: 0, Scale.X: 1 });
    }

    [Theory]
    [InlineData("played")]
    [InlineData("hidden")]
    [InlineData("cut short")]
    [InlineData("removed")]
    public void A_view_event_is_done_once_however_its_motion_ends(string how)
    {
        var show = new ShowModel();
        var page = Show(show, Cheering);
        int done = 0;
        show.Cheer(() => done++);
        TestStage.Steps(2);
        Assert.Equal(0, done);

        if (how == "hidden") page.SetActive(false);
        if (how == "cut short") show.Cheer(null);
        if (how == "removed") page.Destroy();
        // Interrupted motions call back at once, for otherwise the caller would wait for an end
        // that never comes. The count of 1 after another half second shows that they don't call
        // twice.
        Assert.Equal(how == "played" ? 0 : 1, done);
        TestStage.Seconds(0.5f);
        Assert.Equal(1, done);
        // After the removal there is no dot left to measure.
        if (how == "removed") return;
        Assert.Equal(20, show.Anchor!.X);
        // Even when a second Cheer cuts the first short, the model hears a single End, and the dot
        // still arrives at 20 in each case.
        Assert.Equal(["End"], show.Heard);
    }

    [Fact]
    public void A_bound_motion_plays_at_each_change_and_a_fixed_one_at_each_appearance()
    {
        var page = Show(model, """
            <Motion name="hop"><Step y="0 9" time="100"/></Motion>
            <Box motion="{IsLocked ? hop}"/><Box motion="hop" shown="{IsLocked}"/>
            """);
        Assert.All(page.Children, box => Assert.Equal(0, box.Y));
        // One change sets off both boxes: the first because its bound motion goes from nothing to
        // "hop", the second because it appears and plays its fixed motion. Both end at 9, the last
        // value of "0 9".
        model.IsLocked = true;
        TestStage.Seconds(0.3f);
        Assert.All(page.Children, box => Assert.Equal(9, box.Y));
    }
}
