namespace Quillmoor.Engine;

readonly record struct RecycledCell(int Row, object Template, SceneObject View);

/// <summary>Knows the height of every row of a <see cref="RecyclingList"/>, and places the few cells that exist.</summary>
sealed class RecyclingLayout : Layout
{
    readonly List<float> heights = [];
    readonly List<RecycledCell> cells = [];

    // For each row and for the end, the heights before it. Cut back to a row when its height changes, and summed on as far as is asked.
    readonly List<double> heightsBefore = [0];
    double allHeights;

    // Whoever scrolls asks for a row close to the last one, however long the list is.
    int nearby;

    public int Count => heights.Count;
    public float Gap { get; set => Change(ref field, value); }

    public void Reset(IEnumerable<float> rowHeights)
    {
        heights.Clear();
        heights.AddRange(rowHeights);
        allHeights = heights.Sum(height => (double)height);
        HeightChanged(0);
    }

    public float TopOf(int row)
    {
        while (heightsBefore.Count <= row) heightsBefore.Add(heightsBefore[^1] + heights[heightsBefore.Count - 1]);
        return (float)(Padding.Top + heightsBefore[row] + row * Gap);
    }

    /// <summary>The last row that begins at or above this height; the first one if none does.</summary>
    public int RowAt(float y)
    {
        nearby = Math.Max(0, Math.Min(nearby, Count - 1));
        while (nearby > 0 && TopOf(nearby) > y) nearby--;
        while (nearby < Count - 1 && TopOf(nearby + 1) <= y) nearby++;
        return nearby;
    }

    public bool HasCell(int row)
    {
        foreach (var cell in cells)
            if (cell.Row == row) return true;
        return false;
    }

    public void Add(RecycledCell cell)
    {
        cells.Add(cell);
        Owner?.InvalidateLayout();
    }

    public RecycledCell? TakeCellOutside(int first, int end)
    {
        foreach (var cell in cells)
        {
            if (cell.Row >= first && cell.Row < end) continue;
            cells.Remove(cell);
            return cell;
        }
        return null;
    }

    public float HeightOf(SceneObject cell, float room) => cell.MeasureHeight(WidthIn(cell, room, stretch: true));

    /// <returns>Whether any row was not as high as had been thought.</returns>
    public bool TakeHeightsFromCells(float room)
    {
        bool changed = false;
        foreach (var cell in cells)
        {
            float height = HeightOf(cell.View, room);
            if (height.Equals(heights[cell.Row])) continue;
            allHeights += height - heights[cell.Row];
            heights[cell.Row] = height;
            HeightChanged(cell.Row);
            changed = true;
        }
        return changed;
    }

    // The list takes its width from its place: the rows that happen to be in sight must not decide it.
    protected internal override float MeasureWidth() => Padding.Horizontal;

    protected internal override float MeasureHeight(float width) => (float)allHeights + Math.Max(0, Count - 1) * Gap + Padding.Vertical;

    protected internal override void Arrange(Vector2 size)
    {
        foreach (var (row, _, view) in cells)
            view.PlaceAt(new Rect(Padding.Left, TopOf(row), WidthIn(view, size.X - Padding.Horizontal, stretch: true), heights[row]));
    }

    void HeightChanged(int row)
    {
        if (heightsBefore.Count > row + 1) heightsBefore.RemoveRange(row + 1, heightsBefore.Count - row - 1);
        Owner?.InvalidateLayout();
    }
}
