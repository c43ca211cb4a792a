namespace Quillmoor.Engine;

/// <summary>What a picture does in a rectangle of another shape.</summary>
public enum ImageFit
{
    /// <summary>Shows whole, in the middle.</summary>
    Contain,

    /// <summary>Fills the rectangle and loses what stands out.</summary>
    Cover,

    /// <summary>Covers, but never shrinks: for scenery with spare margins, which a wider or taller window uncovers.</summary>
    Bleed,

    Stretch,
}

/// <summary>The way in which a picture that is only partly shown fills up.</summary>
public enum FillKind { Rightwards, Leftwards, Upwards, Downwards, Clockwise, Anticlockwise }

/// <summary>A picture. Without a sprite it shows nothing.</summary>
public sealed class Image : Graphic, IContent
{
    /// <summary>From this width on a picture is taken for scenery.</summary>
    const float BackdropWidth = 350;

    public Sprite? Sprite { get; set => ChangeContent(ref field, value); }

    /// <summary>If none is said, scenery that takes all the room there is covers it, and any other picture shows whole.</summary>
    public ImageFit? Fit { get; set => Change(ref field, value); }

    public FillKind FillKind { get; set => Change(ref field, value); }

    /// <summary>How much of the picture shows, 0 to 1.</summary>
    public float FillAmount { get; set => Change(ref field, Share.Of(value)); } = 1;

    public Blend Blend { get; set => Change(ref field, value); }

    public bool IsPicture => true;

    public float NaturalWidth => Sprite is not { Size: var size } ? 0
        : Object.Height.Kind == LengthKind.Units ? size.X * Object.Height.Value / size.Y
        : size.X;

    protected internal override Rect Bounds => Sprite is null ? default : Area;

    ImageFit ChosenFit => Fit ?? (TakesAllRoom && Sprite is { Size.X: >= BackdropWidth } ? ImageFit.Cover : ImageFit.Contain);

    bool TakesAllRoom => Object.Width.IsRest || Object.Height.IsRest;

    public float HeightFor(float width) => Sprite is { Size: var size } ? size.Y * width / size.X : 0;

    /// <summary>Makes the object as large as the sprite.</summary>
    public void SetNativeSize() => (Object.Width, Object.Height) = (Length.Auto, Length.Auto);

    protected internal override void Paint(Painter painter)
    {
        if (Sprite is not { } sprite || FillAmount == 0) return;
        var area = Area;
        float covering = Math.Max(area.Width / sprite.Size.X, area.Height / sprite.Size.Y);
        var place = ChosenFit switch
        {
            ImageFit.Contain => area.Fitted(sprite.Size),
            ImageFit.Cover => Rect.Around(area.Center, sprite.Size * covering),
            ImageFit.Bleed => Rect.Around(area.Center, sprite.Size * Math.Max(1, covering)),
            ImageFit.Stretch => area,
        };
        bool isClipped = FillAmount < 1 || StandsOut(place.Size - area.Size);
        if (isClipped) BeginClip(painter, area.Intersect(place));
        painter.Sprite(sprite, place, Tint, Blend);
        if (isClipped) painter.EndClip();
    }

    // Something often still points into a scene that has gone: the last press, the latest routine. That must not hold its pictures.
    protected override void OnDestroy() => Sprite = null;

    // By a hair it doesn't count: rounding does that.
    static bool StandsOut(Vector2 by) => Math.Max(by.X, by.Y) > 0.01f;

    void BeginClip(Painter painter, Rect area)
    {
        if (FillAmount < 1 && FillKind is FillKind.Clockwise or FillKind.Anticlockwise)
        {
            painter.BeginSliceClip(area, FillAmount * (FillKind == FillKind.Clockwise ? 360 : -360));
            return;
        }
        var hidden = area.Size * (1 - FillAmount);
        painter.BeginClip(area.Inside(FillKind switch
        {
            FillKind.Leftwards => new Insets(hidden.X, 0, 0, 0),
            FillKind.Upwards => new Insets(0, hidden.Y, 0, 0),
            FillKind.Downwards => new Insets(0, 0, 0, hidden.Y),
            // Of a full circle, nothing is hidden.
            FillKind.Rightwards or FillKind.Clockwise or FillKind.Anticlockwise => new Insets(0, 0, hidden.X, 0),
        }));
    }
}
