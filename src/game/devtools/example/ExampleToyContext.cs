namespace Quillmoor.Screens;

/// <summary>The toys of the example screen. Each has a picture and a text that are named like it.</summary>
public enum ExampleToy { Acorn, Anchor, Crown, Feather, Key, Lantern, Moon, Shell }

/// <summary>One toy, in the list or on the shelf.</summary>
public partial class ExampleToyContext(ExampleToy toy, ElementType element) : Context
{
    [PropertyName] public partial ExampleToy Toy { get; set; } = toy;
    [PropertyName] public partial ElementType Element { get; set; } = element;
    [PropertyName] public partial int Count { get; set; } = 1;
    [PropertyName] public partial bool IsLoved { get; set; }
}
