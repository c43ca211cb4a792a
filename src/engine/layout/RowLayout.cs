/*
 * Divides a row's width among its members, then finds each one's height and vertical place. Share
 * takes gaps and fixed children off the room and splits what remains; WidthOf turns a share into a
 * child's width. Measuring and arranging heights both go through these two, so a text is measured
 * at the width it will get. Arrange needs the shared baseline before it places the first child,
 * since the largest text may come last.
 */
namespace Quillmoor.Engine;

/// <summary>Children from left to right, centred on the row's height; texts stand on the baseline of the largest.</summary>
public sealed class RowLayout : StackLayout
{
    protected internal override float MeasureWidth()
    {
        var members = Members();
        float fixedWidth = Padding.Horizontal + Gaps(members.Count), widestShare = 0;
        int shares = 0;
        foreach (var child in members)
        {
            if (!child.Width.IsRest)
            {
                fixedWidth += child.MeasureWidth();
                continue;
            }
            shares++;
            // All shares are equal, so the neediest child sets them: with a fixed child of 40 and
            // two sharing ones that need 60 and 90, the row asks for 40 + 2 * 90 = 220 plus gaps
            // and padding.
            widestShare = Math.Max(widestShare, child.MeasureWidth() + child.Width.Spare);
        }
        return fixedWidth + shares * widestShare;
    }

    protected internal override float MeasureHeight(float width)
    {
        var members = Members();
        float share = Share(members, width - Padding.Horizontal, out _), height = 0;
        foreach (var child in members) height = Math.Max(height, child.MeasureHeight(WidthOf(child, share)) + child.Height.Spare);
        return height + Padding.Vertical;
    }

    protected internal override void Arrange(Vector2 size)
    {
        var members = Members();
        var room = new Rect(Vector2.Zero, size).Inside(Padding);
        float share = Share(members, room.Width, out float unused);
        float x = room.X + unused * Alignment.Fraction(Align.X ?? Engine.Align.Start);
        float down = Alignment.Fraction(Align.Y ?? Engine.Align.Center);
        float baseline = SharedBaseline(members, share, room.Height, down);
        for (int i = 0; i < members.Count; i++)
        {
            var child = InOrder(members, i);
            float width = WidthOf(child, share), height = HeightIn(child, room.Height, width);
            // BaselineFor gives null for a child without a baseline or with a height of its own,
            // such as one in units; that child is aligned by its height alone.
            float y = child.BaselineFor(width) is { } own ? baseline - own : (room.Height - height) * down;
            child.PlaceAt(new Rect(x, room.Y + y, width, height));
            x += width + Gap;
        }
    }

    /// <summary>What each child gets that takes the rest.</summary>
    float Share(List<SceneObject> members, float room, out float unused)
    {
        float rest = room - Gaps(members.Count);
        int shares = 0;
        foreach (var child in members)
        {
            if (child.Width.IsRest) shares++;
            else rest -= child.MeasureWidth();
        }
        // Alignment has something to move only when no child takes the rest.
        unused = shares == 0 ? rest : 0;
        return shares == 0 ? 0 : rest / shares;
    }

    /// <summary>
    /// A share can be negative when the fixed children overflow the row, hence the floor of zero.
    /// </summary>
    static float WidthOf(SceneObject child, float share) =>
        child.Width.IsRest ? Math.Max(0, share - child.Width.Spare) : child.MeasureWidth();

    static float SharedBaseline(List<SceneObject> members, float share, float room, float down)
    {
        float deepest = 0, shared = 0;
        foreach (var child in members)
        {
            float width = WidthOf(child, share);
            if (child.BaselineFor(width) is not { } own || own <= deepest) continue;
            deepest = own;
            // The child with the deepest baseline stands where its height alone would put it, and
            // the others follow. In a room of 60, centred, a text 40 high with its baseline at 30
            // gives 10 + 30 = 40; one with its baseline at 15 then starts at 25.
            shared = (room - child.MeasureHeight(width)) * down + own;
        }
        return shared;
    }
}
