namespace Quillmoor.Tests;

public sealed class CollectionBinderTests : IDisposable
{
    readonly TestStage stage = new();
    readonly PageModel model = new();
    readonly SceneObject list = new("list");

    public CollectionBinderTests() => list.Add<ContextBehaviour>().Bind(model);

    public void Dispose() => stage.Dispose();

    static string Shown(SceneObject parent) =>
        string.Concat(parent.Children.Select(copy => (copy.Get<ContextBehaviour>()?.BindContext as RowModel)?.Name));

    [Fact]
    public void Copies_follow_every_change_also_past_items_without_a_template()
    {
        RowModel a = new("a"), b = new("b");
        model.Rows.AddRange([a, new GapModel(), b]);
        list.Add(new CollectionMultiplePrefabCollectionBinder { Path = "Rows", Prefab = [new BareTemplate()] });
        (Action Change, string Expected)[] steps =
        [
            (() => { }, "ab"),
            (() => model.Rows.Insert(3, new RowModel("c")), "abc"),
            (() => model.Rows.InsertRange([(0, new RowModel("d")), (0, a)]), "adabc"),
            (() => model.Rows.Remove(a), "dabc"),
            (() => model.Rows.Remove(new GapModel()), "dabc"),
            (() => model.Rows[3] = new RowModel("e"), "daec"),
            (() => model.Rows[2] = new RowModel("f"), "dafec"),
            (() => model.Rows.Renew([b, new GapModel(), a, new RowModel("g")]), "bag"),
            (() => model.Rows.Renew([a, b, a, b, a, b]), "ababab"),
            (model.Rows.Clear, ""),
        ];
        foreach (var (change, expected) in steps)
        {
            change();
            Assert.Equal(expected, Shown(list));
        }
    }

    [Fact]
    public void Copies_beyond_the_last_anchor_share_the_first()
    {
        SceneObject[] anchors = [new("first", list), new("second", list)];
        list.Add(new ContextPrefabAnchoredCollectionBinder { Path = "Rows", Prefab = new BareTemplate() });
        model.Rows.AddRange([new RowModel("a"), new RowModel("b"), new RowModel("c")]);
        Assert.Equal(["ac", "b"], anchors.Select(Shown));
    }

    sealed class BareTemplate() : ViewTemplate("Row", typeof(RowModel))
    {
        public override SceneObject Build(SceneObject? parent) => new SceneObject(Name, parent).Add<ContextBehaviour>().Object;
    }
}
