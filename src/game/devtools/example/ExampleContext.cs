namespace Quillmoor.Screens;

/// <summary>A toy box: three toys on the shelf, the others in a list, and the question before one is given away.</summary>
public partial class ExampleContext : Context
{
    [PropertyName] public partial Collection<ExampleToyContext> Shelf { get; }
    [PropertyName] public partial Collection<ExampleToyContext> Toys { get; }
    [PropertyName] public partial bool IsFiltered { get; set; }

    /// <summary>The toy that the dialog asks about; null while it is closed.</summary>
    [PropertyName] public partial ExampleToyContext? Offered { get; set; }

    [EventMethod] public Action? SelectFilter;
    public Action<ExampleToyContext>? SelectGiveAway;

    ExampleToyContext? dragged;

    [ViewEvent] public partial void PlayThanks(Action? done);

    [EventMethod] void SelectToy(ExampleToyContext toy) => Offered = toy;
    [EventMethod] void HoldToy(ExampleToyContext toy) => toy.IsLoved = !toy.IsLoved;
    [EventMethod] void SelectNo() => Offered = null;

    [EventMethod]
    void SelectYes()
    {
        if (Offered is not { } toy) return;
        Offered = null;
        SelectGiveAway.SafeInvoke(toy);
    }

    [EventMethod] void DragToy(ExampleToyContext toy) => dragged = toy;

    [EventMethod]
    void DropToy(ExampleToyContext target)
    {
        if (dragged is null) return;
        var (from, to) = (Shelf.IndexOf(dragged), Shelf.IndexOf(target));
        (Shelf[from], Shelf[to]) = (target, dragged);
    }
}
