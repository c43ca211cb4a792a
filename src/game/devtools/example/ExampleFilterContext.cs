namespace Quillmoor.Screens;

/// <summary>Which elements the example's list shows; all of them while none is chosen.</summary>
public partial class ExampleFilterContext : Context
{
    const string Elements = "Fire Water Grass";

    [EventMethod(Owed = true)] public Action? SelectDecide;

    public bool IsAnySelected => Chosen != ElementFlag.None;

    [PropertyName("*Selected", Each = Elements)] partial ElementFlag Chosen { get; set; }

    public bool Admits(ElementType element) => !IsAnySelected || Chosen.HasFlag((ElementFlag)(1 << (int)element));

    [EventMethod("Select*", Each = Elements)] void Turn(ElementFlag element) => Chosen ^= element;
}
