namespace Quillmoor.Engine;

public sealed partial class SceneObject
{
    const float LargestThatGrows = 240, Growth = 1.08f;

    /// <summary>How far the marks on a card may stand out of it.</summary>
    const float RoomForMarks = 6;

    /// <summary>No: this object and all inside it still cover what lies below, but do not hear the pointer.</summary>
    public bool Interactable
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            InteractableChanged?.Invoke();
        }
    } = true;

    /// <summary>Neither this object nor one around it is switched off.</summary>
    public bool IsInteractable => Interactable && Parent?.IsInteractable != false;

    /// <summary>When it has last opened, in <see cref="Time.UnscaledElapsed"/>, if it is a window.</summary>
    public double OpenedAt { get; set; } = double.NegativeInfinity;

    /// <summary>The <see cref="Pointer"/> gives it to the one object that a press would reach.</summary>
    public Hover Hover { get; internal set => ChangeLook(ref field, value); }

    internal event Action? InteractableChanged;

    /// <summary>What <see cref="Hover"/> does to the picture. What is large only rises, which keeps its words sharp.</summary>
    internal Matrix3x2 Raising()
    {
        if (Hover != Hover.Raised) return Matrix3x2.Identity;
        var size = PlacedRect.Size;
        float scale = Math.Max(size.X, size.Y) <= LargestThatGrows ? Growth : 1;
        float growth = (scale - 1) * size.Y / 2;
        float down = HasRoomAbove(growth + Surface.PressDepth + RoomForMarks) ? -Surface.PressDepth : growth;
        return Matrix3x2.CreateScale(scale, size / 2) * Matrix3x2.CreateTranslation(0, down);
    }

    /// <summary>The first row of a list has none. It grows downwards, or the list's edge would cut it.</summary>
    bool HasRoomAbove(float units)
    {
        var outer = Parent;
        while (outer is { Clips: false }) outer = outer.Parent;
        return outer is null || outer.FromCanvas(ToCanvas(new Vector2(0, -units))).Y >= 0;
    }
}
