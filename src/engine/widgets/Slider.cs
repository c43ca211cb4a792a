namespace Quillmoor.Engine;

/// <summary>A knob that the player pushes between two values.</summary>
public sealed class Slider : Component, IPointerDown, IDrag
{
    float wanted;

    /// <summary>After each change, whether the player or the game made it.</summary>
    public event Action<float>? Changed;

    public float Min { get; set { field = value; Show(); } }
    public float Max { get; set { field = value; Show(); } } = 1;
    public bool WholeSteps { get; set; }

    public float Value
    {
        // Limited when read, so that a view may name value and range in any order.
        get => Math.Max(Min, Math.Min(Max, WholeSteps ? MathF.Round(wanted) : wanted));
        set
        {
            float before = Value;
            wanted = float.IsNaN(value) ? Min : value;
            Show();
            if (Value != before) Changed?.Invoke(Value);
        }
    }

    SliderFace Face => Object.GetOrAdd<SliderFace>();

    public Hover HoverAt(Vector2 point) => Hover.Lit;
    public void OnPointerDown(PointerEvent pointer) => Follow(pointer);
    public void OnBeginDrag(PointerEvent pointer) { }
    public void OnDrag(PointerEvent pointer) => Follow(pointer);
    public void OnEndDrag(PointerEvent pointer) { }

    protected override void OnEnable() => Show();

    void Follow(PointerEvent pointer) => Value = float.Lerp(Min, Max, Face.ValueAt(Object.FromCanvas(pointer.Position)));

    void Show()
    {
        if (IsActiveAndEnabled) Face.Value = Max > Min ? (Value - Min) / (Max - Min) : 0;
    }
}
