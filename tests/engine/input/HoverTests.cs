/*
 * Moves the pointer over one thing on a test stage and checks what hovering changes. Make turns
 * the thing into one of several controls, and PictureAfterMoving moves the pointer, steps the
 * stage and returns the screen as a file, so that looks are compared byte by byte. Other tests ask
 * the pointer what it points at, after the scene has changed beneath it or while it rests.
 */
using static Quillmoor.Tests.Sketch;

namespace Quillmoor.Tests;

public sealed class HoverTests : IDisposable
{
    /// <summary>
    /// The thing spans 100 to 400 across and 100 to 164 down, so the first point is on it and the
    /// second far below.
    /// </summary>
    static readonly Vector2 OnThing = new(150, 130), Beside = new(600, 900);

    readonly TestStage stage = new();
    readonly Pointer pointer = Stage.Service<Pointer>();
    readonly SceneObject screen = new();
    readonly SceneObject thing;

    /// <summary>
    /// Set here because a field initialiser cannot use another instance field such as screen.
    /// </summary>
    public HoverTests() => thing = Box(screen, "300 64", "100 100");

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData("cell")]
    [InlineData("picture")]
    [InlineData("button")]
    [InlineData("bare button")]
    [InlineData("switch")]
    [InlineData("slider")]
    [InlineData("field")]
    [InlineData("link")]
    public void What_can_be_pressed_looks_different_for_as_long_as_the_pointer_is_on_it(string kind)
    {
        Make(kind);
        byte[] atRest = PictureAfterMoving(Beside);

        Assert.NotEqual(atRest, PictureAfterMoving(OnThing));
        // Going back must restore the very same picture, so no trace of hovering may stay.
        Assert.Equal(atRest, PictureAfterMoving(Beside));
    }

    [Theory]
    [InlineData("disabled")]
    [InlineData("covered")]
    [InlineData("a place")]
    public void What_is_no_thing_to_press_any_more_stops_answering_a_pointer_that_rests(string change)
    {
        Make("cell");
        PictureAfterMoving(OnThing);
        if (change == "disabled") thing.Interactable = false;
        if (change == "covered") Box(screen, "750 1334").Add<Cover>();
        // The pointer is still over the grown thing, but at this size it no longer counts as
        // something to press.
        if (change == "a place") (thing.Width, thing.Height) = (750, 1000);

        // The pointer itself does not move, so it has to be told to look at what is now beneath
        // it.
        pointer.LookAgain();
        stage.Steps();

        Assert.Equal((null, Hover.None), (pointer.PointedAt, thing.Hover));
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(4, false)]
    [InlineData(40, true)]
    public void What_rises_is_not_cut_by_the_edge_of_its_list(float y, bool rises)
    {
        var list = Box(screen, "300 300", "100 400");
        list.Clips = true;
        var card = Box(list, "200 200", $"0 {y}");
        card.Add<Panel>().Tint = Color.White;
        card.Add<Button>();

        pointer.Move(new Vector2(150, 500));
        stage.Steps(2);

        Assert.Same(card, pointer.PointedAt);
        // Raising moves the card's origin upwards, to a negative Y. At 0 or 4 units from the
        // clipped edge there is too little room and it stays; at 40 it rises. It is pointed at in
        // each case.
        Assert.Equal(rises, Vector2.Transform(Vector2.Zero, card.Raising()).Y < -0.01f);
    }

    [Fact]
    public void A_pointer_that_rests_draws_and_allocates_nothing()
    {
        Make("cell");
        Renderer.Current.AttachOwnPixels();
        pointer.Move(OnThing);
        // Lets the change of look finish, so that the measured step has nothing to draw.
        stage.Steps(3);
        // A first look outside the measurement keeps one-time allocations out of it.
        pointer.LookAgain();

        long before = GC.GetAllocatedBytesForCurrentThread();
        pointer.LookAgain();
        Stage.Current.Step(0.03f);

        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
        Assert.Empty(Renderer.Current.ChangedAreas);
        Assert.Same(thing, pointer.PointedAt);
    }

    void Make(string kind)
    {
        Component[] parts = kind switch
        {
            "cell" => [new Panel { Tint = Color.White }, new Button()],
            "picture" => [new Image { Sprite = Flat(8, 8, Color.Black) }, new Button()],
            "button" => [new ButtonFace { Style = Style.None with { Surface = new Surface { Fill = Color.Black } } }, new Button()],
            "bare button" => [new ButtonFace { Style = Style.None }, new Button()],
            "switch" => [new SwitchFace { Style = Style.None with { Trough = Color.Black } }, new Button()],
            "slider" => [new SliderFace { Style = Style.None with { Trough = Color.Black } }, new Slider()],
            "field" => [new FieldFace { Style = Style.None with { Surface = new Surface { Fill = Color.White } } }, new InputField()],
            _ => [new Label { Text = "<link=terms>The terms of use</link>" }, new DeadLinks()],
        };
        foreach (var part in parts) thing.Add(part);
    }

    byte[] PictureAfterMoving(Vector2 point)
    {
        pointer.Move(point);
        stage.Steps(2);
        return Renderer.Current.ScreenPng();
    }

    /// <summary>
    /// Follow has to be given; doing nothing keeps the link from leading anywhere.
    /// </summary>
    sealed class DeadLinks : TextLinks
    {
        protected override void Follow(string link) { }
    }
}
