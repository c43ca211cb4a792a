namespace Quillmoor.UI;

/// <summary>Where something stands in its parent, in the game's own numbers: y upwards, anchors and pivot from 0 to 1.</summary>
public sealed class SimpleRectTransform
{
    public Vector2 anchoredPosition, sizeDelta, pivot, anchorMin, anchorMax, offSetMin, offSetMax;
    public bool isStretch;

    /// <summary>Keeps these distances from the anchors instead of having a place and a size.</summary>
    [UnusedByGame]
    public void SetStretch(float left, float right, float top, float bottom)
    {
        isStretch = true;
        offSetMin = new Vector2(left, bottom);
        offSetMax = new Vector2(-right, -top);
    }

    /// <summary>The rectangle as a layout counts it, y downwards.</summary>
    public Rect Within(Vector2 parentSize)
    {
        var low = anchorMin * parentSize + (isStretch ? offSetMin : anchoredPosition - pivot * sizeDelta);
        var high = anchorMax * parentSize + (isStretch ? offSetMax : anchoredPosition + (Vector2.One - pivot) * sizeDelta);
        return Rect.FromEdges(low.X, parentSize.Y - high.Y, high.X, parentSize.Y - low.Y);
    }
}
