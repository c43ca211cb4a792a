namespace Quillmoor.Tests;

public class ContextTests
{
    readonly List<string> trace = [];
    readonly ShowModel model = new();

    Action<object?> Listener(string name) => value => trace.Add($"{name}{value}");

    [Fact]
    public void Listeners_hear_the_value_at_once_then_changes_only_newest_first()
    {
        model.GetProperty("Gold")!.OnValueChangedEvent += Listener("direct");
        model.RegisterPropertyEvent("Gold", Listener("a"));
        model.RegisterPropertyEvent("Gold", Listener("b"));
        model.RegisterPropertyEvent("gold", Listener("unknown"));
        model.Gold = 5;
        model.Gold = 6;
        Assert.Equal(["a5", "b5", "b6", "a6", "direct6"], trace);
    }

    [Fact]
    public void A_nested_write_finishes_first_and_the_outer_pass_keeps_its_value()
    {
        model.RegisterPropertyEvent("Gold", Listener("a"));
        model.RegisterPropertyEvent("Gold", value => model.Gold = value is 6 ? 7 : model.Gold);
        model.Gold = 6;
        Assert.Equal(["a5", "a7", "a6"], trace);
    }

    [Fact]
    public void A_fresh_text_holds_none_so_an_empty_one_is_a_change()
    {
        model.RegisterPropertyEvent("Note", value => trace.Add((string?)value ?? "none"));
        Assert.Equal("", model.Note);
        model.Note = "";
        Assert.Equal(["none", ""], trace);
    }

    [Fact]
    public void Handlers_are_inherited_unless_replaced_and_run_after_the_views_callbacks()
    {
        model.RegisterEvent("Back", () => model.Heard.Add("view"));
        Assert.True(model.Invoke("Back"));
        Assert.True(model.Invoke("Pick", new RowModel("x")));
        Assert.False(model.Invoke("Nothing"));
        Assert.Equal(["view", "Leave", "Pick x"], model.Heard);
        Assert.Throws<ArgumentException>(() => model.Invoke("Pick"));
    }

    [Fact]
    public void Init_drops_listeners_handlers_and_items_but_keeps_values_and_paths()
    {
        model.RegisterPropertyEvent("Gold", Listener("a"));
        model.Rows.Add(new GapModel());
        model.Init();
        model.Gold++;
        Assert.True(model.Invoke("Back"));
        Assert.Equal((6, 0, 0), (model.Gold, model.Rows.Count, model.Heard.Count));
        Assert.Equal(["a5"], trace);
    }

    [Fact]
    public void A_completion_is_called_once_with_no_view_or_with_two()
    {
        int done = 0;
        model.Cheer(() => done++);
        Assert.Equal(1, done);

        model.RegisterEvent("Cheer", (Action finish) => finish());
        model.RegisterEvent("Cheer", (Action finish) => finish());
        model.Cheer(() => done++);
        Assert.Equal(2, done);
    }

    [Fact]
    public void A_holder_carries_its_registrations_from_one_view_model_to_the_next()
    {
        using var stage = new TestStage();
        var holder = new SceneObject().Add<ContextBehaviour>();
        var next = new PageModel { Gold = 9 };
        holder.RegisterPropertyEvent("Gold", Listener("gold"));
        holder.RegisterCollectionEvent(
            "Rows", new CollectionEvent { OnClearItem = () => trace.Add("clear"), OnAddItem = _ => trace.Add("add") });
        holder.RegisterEvent("Open", () => trace.Add("open"));
        holder.OnChangeContext += _ => trace.Add("bound");
        Assert.True(holder.Invoke("Anything"));

        model.Rows.Add(new GapModel());
        holder.Bind(model);
        holder.Bind(next);
        model.Gold++;
        model.Open();
        next.Open();
        holder.Object.Destroy();
        next.Gold++;
        Assert.Equal(["gold5", "clear", "add", "bound", "gold9", "clear", "bound", "open"], trace);
    }

    [Fact]
    public void Whoever_comes_or_goes_during_a_bind_is_passed_on_once_or_not_at_all()
    {
        using var stage = new TestStage();
        var holder = new SceneObject().Add<ContextBehaviour>();
        var leaving = Listener("leaving");
        holder.RegisterPropertyEvent("Rate", _ =>
        {
            holder.UnregisterPropertyEvent("Gold", leaving);
            holder.RegisterPropertyEvent("Gold", Listener("late"));
        });
        holder.RegisterPropertyEvent("Gold", leaving);
        holder.Bind(model);
        model.Gold = 6;
        Assert.Equal(["late5", "late6"], trace);
    }
}
