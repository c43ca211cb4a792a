namespace Quillmoor.Engine;

/// <summary>Turns upright drags and the wheel into a position in cells, which comes to rest on a whole one. It moves nothing.</summary>
public sealed class PositionScroller : Component, IDrag, IWheel, IUpdate
{
    // A fling counts for as far as it would carry in this many seconds.
    const float FlingSeconds = 0.2f;

    readonly ScrollAxis axis = new();
    float notchesLeft;

    public event Action<float>? PositionChanged;

    public int TotalCount { get; set; }

    /// <summary>How many units the finger travels from one cell to the next.</summary>
    public float CellSize { get; set; } = 200;

    public float Position { get; private set; }

    /// <summary>The cell that it rests on, or is on its way to.</summary>
    public int Index { get; private set; }

    int LastIndex => Math.Max(0, TotalCount - 1);

    public void ScrollTo(int index)
    {
        Index = Math.Clamp(index, 0, LastIndex);
        axis.GlideTo(Index * CellSize);
    }

    public bool TakesDrag(PointerEvent pointer) => !pointer.IsSideways;
    public void OnBeginDrag(PointerEvent pointer) => axis.Grab();
    public void OnDrag(PointerEvent pointer) => axis.Drag(-pointer.Delta.Y);

    public void OnEndDrag(PointerEvent pointer)
    {
        axis.LetGo();
        ScrollTo((int)MathF.Round((axis.Position + axis.Speed * FlingSeconds) / CellSize));
    }

    public bool OnWheel(Vector2 notches)
    {
        notchesLeft += notches.X + notches.Y; // a touchpad sends fractions
        ScrollTo(Index + (int)notchesLeft);
        notchesLeft %= 1;
        return true;
    }

    public void Update()
    {
        if (Index > LastIndex) ScrollTo(LastIndex);
        axis.Step(Time.UnscaledDeltaTime, LastIndex * CellSize, CellSize);
        float position = axis.Position / CellSize;
        if (position == Position) return;
        Position = position;
        PositionChanged?.Invoke(position);
    }
}
