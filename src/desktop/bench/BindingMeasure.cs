using Quillmoor.DataBind;
using Quillmoor.Engine;
using Quillmoor.Protocol;
using Quillmoor.Screens;
using Quillmoor.UI;

namespace Quillmoor.Desktop;

/// <summary>
/// What view files and binding cost: a page of thirty cells of the example screen, against the same objects made by hand.
/// </summary>
sealed class BindingMeasure : IMeasure
{
    const int Cells = 30;

    public string Name => "binding";

    public IEnumerable<Figure> Take()
    {
        using var sandbox = new Sandbox();
        var template = Views.Find("ExampleToy");
        ExampleToyContext[][] pages = [Page(0), Page(1)];

        double byHand = Timing.Seconds(() => Build(pages[0], BuildByHand).Destroy());
        double fromFile = Timing.Seconds(() => Build(pages[0], (page, toy) => template.Instantiate(page).Bind(toy)).Destroy());
        yield return new Figure("building and binding 30 cells, against making them by hand", fromFile / byHand, AtMost: 2);

        var shown = Build(pages[0], (page, toy) => template.Instantiate(page).Bind(toy));
        ContextBehaviour[] holders = [.. shown.AllInChildren<ContextBehaviour>()];
        int turns = 0;
        double rebinding = Timing.Seconds(() =>
        {
            var next = pages[++turns % 2];
            for (int i = 0; i < Cells; i++) holders[i].Bind(next[i]);
        });
        yield return new Figure("binding them to 30 other view models, against building", rebinding / fromFile, AtMost: 0.1);
        yield return new Figure("building and binding them", fromFile * 1000, "ms");

        var changing = pages[turns % 2][0];
        yield return new Figure(
            "one value that changes, against binding all anew", Timing.Seconds(() => changing.Count++) / rebinding, AtMost: 1.0 / Cells);
    }

    static ExampleToyContext[] Page(int shift) =>
    [
        .. Enumerable.Range(shift, Cells)
            .Select(i => new ExampleToyContext((ExampleToy)(i % 8), (ElementType)(1 + i % 5)) { Count = i, IsLoved = i % 2 == 0 }),
    ];

    static SceneObject Build(ExampleToyContext[] toys, Action<SceneObject, ExampleToyContext> addCell)
    {
        var page = new SceneObject("Page") { Layout = new GridLayout { Columns = 5 } };
        foreach (var toy in toys) addCell(page, toy);
        return page;
    }

    static void BuildByHand(SceneObject page, ExampleToyContext toy)
    {
        var cell = new SceneObject("Toy", page) { Width = 210, Height = 210 };
        cell.Add<Panel>().SetStyle("cell");
        AddPicture($"toys/{toy.Toy}", new Place(0, 20, Align.Center), 120);
        AddPicture($"elements/{toy.Element}", new Place(14, 14), 40);
        AddPicture("marks/heart", new Place(12, 12, Align.End), 44).SetActive(toy.IsLoved);
        AddText("chip", $"×{toy.Count}", new Place(14, 106, Align.End));
        AddText("value", Api.Texts.Get($"EXAMPLE_{toy.Toy}".ToUpperInvariant()), new Place(0, 20, Align.Center, Align.End));

        SceneObject AddPicture(string name, Place place, float size)
        {
            var picture = new SceneObject("Image", cell) { At = place, Width = size, Height = size };
            picture.Add<Image>().Object.Add<PictureLoader>().Show(name);
            return picture;
        }

        void AddText(string style, string text, Place place)
        {
            var label = new SceneObject("Text", cell) { At = place }.Add<Label>();
            label.SetStyle(style);
            label.Text = text;
        }
    }
}
