namespace Quillmoor.Tests;

public sealed class DragAndDropTests : IDisposable
{
    readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData(0, 0, 50, "tap")]
    [InlineData(10, 0, 50, "tap")]
    [InlineData(30, 0, 50, "hold")]
    [InlineData(0, 30, 50, "tap")]
    [InlineData(8, 80, 50, "3 dropped at 180, -70")]
    [InlineData(30, 80, 50, "hold")]
    [InlineData(0, 30, 10, "3 dropped at 130, -70")]
    [InlineData(0, 30, 50, "", true)]
    [InlineData(8, 80, 50, "", true)]
    public void A_touch_is_one_thing_at_most_and_the_cell_goes_home(
        int framesHeld, float way, int threshold, string meant, bool losesFocus = false)
    {
        var model = new PlaceModel();
        var field = new SceneObject("field");
        var cell = field.Box("cell", 100, 70, 100, 100);
        field.Box("neighbour", 400, 70, 100, 100);
        cell.Add<ContextBehaviour>().Bind(model);
        var drag = cell.Add<DragAndDropContent>();
        drag.SetId(3, cell.Add(new ButtonLongPressContextEventCommand { ShortPressPath = "Tap", LongPressPath = "Hold" }));
        drag.OnDragged += (id, at) => model.Heard.Add($"{id} dropped at {at.X:0}, {at.Y:0}");
        DragAndDropContent.SetDebugDragThreshold(threshold);
        var home = cell.CanvasRect;

        stage.Press(home.Center);
        stage.Steps(framesHeld);
        stage.MoveBy(new Vector2(way, 0), frames: 2);
        if (losesFocus) Stage.Service<Pointer>().Cancel();
        stage.Release();
        stage.Seconds(1);

        Assert.Equal(meant, string.Join(" and ", model.Heard));
        Assert.Equal((home, 0), (cell.CanvasRect, cell.SiblingIndex));
    }
}

public partial class PlaceModel : Context
{
    public List<string> Heard { get; } = [];

    [EventMethod] void Tap(PlaceModel place) => Heard.Add("tap");
    [EventMethod] void Hold(PlaceModel place) => Heard.Add("hold");
}
