namespace Quillmoor.Engine;

/// <summary>How an input field looks: one line that scrolls to keep the caret in sight. What was typed shows as it stands.</summary>
public sealed class FieldFace() : StyledGraphic(StyleKind.Input), IContent, IReadable
{
    const float CaretWidth = 3;
    const float IconGap = 8;
    const float SelectionAlpha = 0.3f;

    readonly TextBlock words = new();
    readonly TextBlock hint = new();
    float scrolled;

    public string Text { get; set => Change(ref field, value); } = "";

    /// <summary>Shows while there is no text.</summary>
    public string Hint { get; set => Change(ref field, value); } = "";

    public Sprite? Icon { get; set => Change(ref field, value); }

    /// <summary>Before which character the caret stands; null while it doesn't show.</summary>
    public int? Caret { get; set => Change(ref field, value); }

    public Range Selection { get; set => Change(ref field, value); }

    /// <summary>The part of the text that an input method is still working on.</summary>
    public Range Composition { get; set => Change(ref field, value); }

    public string PlainText => Text == "" ? Hint : Text;
    public bool IsCut => Text == "" && PlacedHint().IsCut;
    public float NaturalWidth => 300;

    float LineHeight => Style.Lettering.Size * Style.Lettering.LineHeight;
    Rect Room => Area.Inside(new Insets(Padding.Left + (Icon is null ? 0 : LineHeight + IconGap), 0, RoomOfButton ?? Padding.Right, 0));

    /// <summary>One may stand inside, at the right.</summary>
    float? RoomOfButton => Object.FirstShownChild is { } button ? Area.Right - button.PlacedRect.Left : null;

    public float HeightFor(float width) => MathF.Round(LineHeight + Padding.Vertical);

    /// <summary>Where a caret before that character stands, whether it shows or not.</summary>
    public Rect CaretAt(int index) => Placed().CaretAt(index);

    /// <summary>The place in the text that is nearest to a point of the object.</summary>
    public int IndexAt(Vector2 local) => Placed().IndexAt(local);

    protected internal override void Paint(Painter painter)
    {
        painter.Surface(Style.Surface, Area);
        if (Icon is not null)
        {
            var place = new Rect(Padding.Left, Area.Center.Y - LineHeight / 2, LineHeight, LineHeight);
            painter.Sprite(Icon, place.Fitted(Icon.Size), Icon.IsStencil ? Style.Hint : null);
        }
        if (Text == "") PlacedHint().Paint(painter, Style.Hint);

        painter.BeginClip(Room.Inside(new Insets(-CaretWidth, 0)));
        PaintWords(painter, Placed());
        painter.EndClip();
    }

    void PaintWords(Painter painter, TextBlock placed)
    {
        if (Span(placed, Selection) is { IsEmpty: false } selected) painter.Fill(selected, Style.Caret.Faded(SelectionAlpha));
        placed.Paint(painter, Tint ?? Style.Lettering.Color);
        if (Span(placed, Composition) is { IsEmpty: false } composed)
            painter.Fill(composed with { Y = composed.Bottom, Height = CaretWidth }, Style.Caret);
        if (Caret is not { } caret) return;
        var line = placed.CaretAt(caret);
        painter.Fill(Rect.Around(line.Center, new Vector2(CaretWidth, line.Height)), Corners.Round(CaretWidth / 2), Style.Caret);
    }

    Rect Span(TextBlock placed, Range range) =>
        placed.CaretAt(range.Start.GetOffset(Text.Length)).Union(placed.CaretAt(range.End.GetOffset(Text.Length)));

    /// <summary>Beside the caret, which would cover its first letter.</summary>
    TextBlock PlacedHint() => hint.Set(Hint, Style.Lettering).Place(Room.Moved(CaretWidth, 0), Align.Start, Align.Center);

    TextBlock Placed()
    {
        var room = Room;
        words.Set(Text, Style.Lettering, allowTags: false);
        var line = room with { Width = words.NaturalWidth };
        if (Caret is { } caret)
        {
            float x = words.Place(line, Align.Start, Align.Center).CaretAt(caret).X - room.X;
            scrolled = Math.Clamp(scrolled, x - room.Width, x);
        }
        scrolled = Math.Clamp(scrolled, 0, Math.Max(0, line.Width - room.Width));
        return words.Place(line.Moved(-scrolled, 0), Align.Start, Align.Center);
    }
}
