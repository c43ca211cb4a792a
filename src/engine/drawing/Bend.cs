namespace Quillmoor.Engine;

/// <summary>A net over a picture. Pushing its knots bends the picture; see <see cref="SceneObject.Bend"/>.</summary>
public sealed class Bend
{
    /// <summary>The knots of a row, and the rows. Each knot lies in the middle of one of as many equal cells.</summary>
    public const int Knots = 16;

    readonly Vector2[] pushes = new Vector2[Knots * Knots];
    Vector2 furthest;

    /// <summary>How far a knot is pushed, in widths and heights of the picture.</summary>
    public ref Vector2 this[int column, int row] => ref pushes[row * Knots + column];

    /// <summary>Differs between any two states of any two nets.</summary>
    internal long Version
    {
        get;
        set
        {
            field = value;
            furthest = default;
            foreach (var push in pushes) furthest = Vector2.Max(furthest, Vector2.Abs(push));
        }
    }

    /// <summary>Around all that a picture in this area touches.</summary>
    internal Rect Reach(Rect area) => Rect.Around(area.Center, area.Size * (Vector2.One + 2 * furthest));

    /// <summary>How far a point of the picture is pushed, if its corners are 0,0 and 1,1.</summary>
    internal Vector2 At(Vector2 point)
    {
        var place = Vector2.Clamp(point * Knots - new Vector2(0.5f), Vector2.Zero, new Vector2(Knots - 1.001f));
        var (column, row) = ((int)place.X, (int)place.Y);
        var (right, down) = (place.X - column, place.Y - row);
        return Vector2.Lerp(
            Vector2.Lerp(this[column, row], this[column + 1, row], right),
            Vector2.Lerp(this[column, row + 1], this[column + 1, row + 1], right), down);
    }
}
