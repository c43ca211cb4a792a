namespace Quillmoor.Engine;

/// <summary>A number as a row of small pictures: three leaves of five.</summary>
public sealed class Marks : Graphic, IContent
{
    /// <summary>More would be too small to see, and a wrong number could stall the drawing.</summary>
    const int MostMarks = 100;

    public int Value { get; set => ChangeContent(ref field, value); }

    /// <summary>How many places there are; as many as the value if it is 0.</summary>
    public int Max { get; set => ChangeContent(ref field, value); }

    public Sprite? Sprite { get; set => ChangeContent(ref field, value); }

    /// <summary>For the places beyond the value.</summary>
    public Sprite? Rest { get; set => Change(ref field, value); }

    public bool IsPicture => true;
    public float NaturalWidth => Places * MarkSize.X;

    int Places => Math.Clamp(Max > 0 ? Max : Value, 0, MostMarks);

    Vector2 MarkSize => Sprite is not { Size: var size } ? Vector2.Zero
        : Object.Height.Kind == LengthKind.Units ? size * Object.Height.Value / size.Y
        : size;

    /// <summary>The number, from 1, of the place under a point of the object, or of the nearest.</summary>
    public int PlaceAt(Vector2 local) => Math.Clamp((int)(local.X / Area.Width * Places) + 1, 1, Places);

    public float HeightFor(float width) => NaturalWidth > 0 ? MarkSize.Y * Math.Min(1, width / NaturalWidth) : MarkSize.Y;

    protected internal override void Paint(Painter painter)
    {
        var place = Area with { Width = Area.Width / Math.Max(1, Places) };
        for (int i = 0; i < Places; i++)
            if ((i < Value ? Sprite : Rest) is { } mark)
                painter.Sprite(mark, place.Moved(i * place.Width, 0).Fitted(mark.Size), i < Value ? Tint : null);
    }
}
