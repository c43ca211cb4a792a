/*
 * Fills rows from left to right, with as many members in each as there are columns. MeasureHeight
 * and Arrange step through the members alike and both use CellWidth and RowHeight, so a row gets
 * the height that was measured for it. Only a grid whose own height is in units or a rest splits
 * that height evenly instead.
 */
namespace Quillmoor.Engine;

/// <summary>
/// Equal columns; equal rows too if the grid has a height. A child smaller than its cell stands in the middle. One with a zoom takes the
/// height in which it shows.
/// </summary>
public sealed class GridLayout : Layout
{
    /// <summary>
    /// At least 1, because CellWidth divides by it and the row loops advance by it.
    /// </summary>
    public int Columns { get; set => Change(ref field, Math.Max(1, value)); } = 1;

    /// <summary>Between columns and between rows.</summary>
    public Vector2 Gap { get; set => Change(ref field, value); }

    protected internal override float MeasureWidth()
    {
        float widest = 0;
        foreach (var child in Members()) widest = Math.Max(widest, child.MeasureWidth());
        // CellWidth reverses this sum: three columns of 100 with gaps of 10 ask for 320 plus
        // padding, and (320 - 20) / 3 is 100 again.
        return widest * Columns + Gap.X * (Columns - 1) + Padding.Horizontal;
    }

    protected internal override float MeasureHeight(float width)
    {
        var members = Members();
        float height = 0;
        for (int first = 0; first < members.Count; first += Columns) height += RowHeight(members, first, CellWidth(width)) + Gap.Y;
        // Each row has added a gap, so one is taken off; with no members that alone would be
        // negative.
        return Math.Max(0, height - Gap.Y) + Padding.Vertical;
    }

    protected internal override void Arrange(Vector2 size)
    {
        var members = Members();
        // Rounds up: 7 members in 3 columns make (7 + 2) / 3 = 3 rows.
        int rows = (members.Count + Columns - 1) / Columns;
        bool equalRows = Owner?.Height.Kind is LengthKind.Units or LengthKind.Rest;
        float width = CellWidth(size.X), y = Padding.Top;
        for (int first = 0; first < members.Count; first += Columns)
        {
            float height = equalRows ? (size.Y - Padding.Vertical - Gap.Y * (rows - 1)) / rows : RowHeight(members, first, width);
            for (int column = 0; column < Columns && first + column < members.Count; column++)
                PlaceInCell(members[first + column], new Rect(Padding.Left + column * (width + Gap.X), y, width, height));
            y += height + Gap.Y;
        }
    }

    float CellWidth(float width) => Math.Max(0, (width - Padding.Horizontal - Gap.X * (Columns - 1)) / Columns);

    float RowHeight(List<SceneObject> members, int first, float cellWidth)
    {
        float height = 0;
        // Measured heights know nothing of Zoom, so it is multiplied in: a child 100 high with a
        // zoom of 1.5 makes the row 150 high.
        for (int i = first; i < Math.Min(members.Count, first + Columns); i++)
            height = Math.Max(height, members[i].MeasureHeight(WidthIn(members[i], cellWidth, stretch: true)) * members[i].Zoom);
        return height;
    }

    /// <summary>
    /// Size is given without the zoom: that child of 100 stands 25 below the top of its 150 cell,
    /// and zooming around its middle fills the cell.
    /// </summary>
    static void PlaceInCell(SceneObject child, Rect cell)
    {
        float width = WidthIn(child, cell.Width, stretch: true);
        child.PlaceAt(Rect.Around(cell.Center, new Vector2(width, HeightIn(child, cell.Height, width))));
    }
}
