namespace Quillmoor.UI;

/// <summary>Lets a click on a row of marks choose one: its number goes into a value. A key presses the element as a whole.</summary>
public sealed class MarkPicker : FieldSetter
{
    public Marks? Marks { get; set; }

    protected override void Start() => Object.Get<Button>()?.ClickedAt = pointer =>
    {
        if (Marks is { } marks) Written?.Value = marks.PlaceAt(marks.Object.FromCanvas(pointer.Position));
    };
}
