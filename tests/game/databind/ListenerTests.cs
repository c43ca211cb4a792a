namespace Quillmoor.Tests;

public sealed class ListenerTests : IDisposable
{
    readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// A page outlives the rows of its lists. One that still listened would never be collected, and go on building views.
    /// </summary>
    [Fact]
    public void What_goes_before_its_page_listens_no_more()
    {
        var model = new ShowModel();
        var page = new SceneObject("page");
        page.Add<ContextBehaviour>().Bind(model);
        var row = new SceneObject("row", page);
        row.Add(new ActivateBinder { Path = "IsLocked", Inverse = true });
        row.Add(new ListListener { Path = "Rows" });
        row.Add(new EventListener { Path = "Cheer" });
        stage.Steps();
        Assert.Equal((true, true, true), Listening(model));

        row.Destroy();
        Assert.Equal((false, false, false), Listening(model));
    }

    static (bool ToValue, bool ToList, bool ToEvent) Listening(ShowModel model) => (
        model.GetProperty("IsLocked")?.OnValueChangedEvent is not null,
        model.Rows.CollectionEvent.OnAddItem is not null,
        model.GetEventProvider("Cheer") is { IsEmpty: false });

    sealed class ListListener : CollectionBinder<Context>
    {
        protected override void OnAddItem(Context item) { }
        protected override void OnInsertItem(int index, Context item) { }
        protected override void OnRemoveItem(Context item) { }
        protected override void OnSetItem(int index, Context item) { }
    }

    sealed class EventListener : DataTrigger
    {
        protected override void OnInvoke() { }
    }
}
