/*
 * Stacks an object's members downwards. The measuring methods say how much room the content asks
 * for; Arrange then divides the height it is given and calls PlaceAt for each child.
 * MeasureHeight, Share and Arrange all take a child's width from WidthOf, because its height
 * depends on it and the sums would not match otherwise.
 */
namespace Quillmoor.Engine;

/// <summary>Children from top to bottom; as wide as the column, unless it aligns them.</summary>
public sealed class ColumnLayout : StackLayout
{
    protected internal override float MeasureWidth()
    {
        float width = 0;
        // Spare is added because WidthIn takes it off again: a child of "*-25" with 100 of content
        // asks for 125 and ends up with 100.
        foreach (var child in Members()) width = Math.Max(width, child.MeasureWidth() + child.Width.Spare);
        return width + Padding.Horizontal;
    }

    protected internal override float MeasureHeight(float width)
    {
        var members = Members();
        float height = Padding.Vertical + Gaps(members.Count);
        foreach (var child in members) height += child.MeasureHeight(WidthOf(child, width - Padding.Horizontal)) + child.Height.Spare;
        return height;
    }

    protected internal override void Arrange(Vector2 size)
    {
        var members = Members();
        var room = new Rect(Vector2.Zero, size).Inside(Padding);
        float share = Share(members, room, out float unused);
        float y = room.Y + unused * Alignment.Fraction(Align.Y ?? Engine.Align.Start);
        float across = Alignment.Fraction(Align.X ?? Engine.Align.Start);
        for (int i = 0; i < members.Count; i++)
        {
            var child = InOrder(members, i);
            float width = WidthOf(child, room.Width), height = HeightIn(child, share, width);
            child.PlaceAt(new Rect(room.X + (room.Width - width) * across, y, width, height));
            y += height + Gap;
        }
    }

    /// <summary>What each child gets that takes the rest.</summary>
    float Share(List<SceneObject> members, Rect room, out float unused)
    {
        float rest = room.Height - Gaps(members.Count);
        int shares = 0;
        foreach (var child in members)
        {
            if (child.Height.IsRest) shares++;
            else rest -= child.MeasureHeight(WidthOf(child, room.Width));
        }
        // If 150 is left over, two sharing children get 75 each and nothing is unused; without
        // any, all 150 goes to the alignment.
        unused = shares == 0 ? rest : 0;
        return shares == 0 ? 0 : rest / shares;
    }

    /// <summary>
    /// Without a horizontal alignment an unset width fills the column up to MaxWidth, except for
    /// pictures.
    /// </summary>
    float WidthOf(SceneObject child, float room) => WidthIn(child, Math.Max(0, room), stretch: Align.X is null);
}
