namespace Quillmoor.Engine;

/// <summary>Words, with the tags of <see cref="RichText"/>, on the surface that their style may have.</summary>
public sealed class Label() : StyledGraphic(StyleKind.Text), IContent, IReadable
{
    /// <summary>As <see cref="Lines"/>: wraps at full size and grows.</summary>
    public const int AnyLines = Paragraph.AnyLines;

    const float LinkHalo = 4;

    readonly TextBlock block = new();

    public string Text { get; set => ChangeContent(ref field, value); } = "";

    /// <summary>How many lines a text may take that doesn't fit one.</summary>
    public int Lines { get; set => ChangeContent(ref field, value); } = 1;

    public Alignment Align { get; set => Change(ref field, value); }

    /// <summary>Off for what players have typed, which shows as it stands.</summary>
    public bool AllowsTags { get; set => ChangeContent(ref field, value); } = true;

    /// <summary>Only so many show, each where it will stand in the whole text.</summary>
    public int VisibleCharacters { get; set => Change(ref field, value); } = int.MaxValue;

    /// <summary>The id of the link that is marked while the pointer is on the object.</summary>
    public string? PointedLink { get; set => Change(ref field, value); }

    /// <summary>Tags don't count; pictures and line breaks do.</summary>
    public int CharacterCount => Block.LetterCount;

    public string PlainText => Block.PlainText;
    public bool IsCut => Placed().IsCut;
    public bool BreaksWord => Placed().BreaksWord;

    /// <summary>Whether the words are smaller than their style says, for want of room.</summary>
    public bool IsShrunk => Placed().IsShrunk;

    // A chip is never narrower than it is high, so that a badge with one digit is round.
    public float NaturalWidth => Math.Max(Block.NaturalWidth + Padding.Horizontal, HasSurface ? LineHeight + Padding.Vertical : 0);

    protected internal override Rect Bounds => base.Bounds.Union(Placed().Bounds);

    TextBlock Block => block.Set(Text, Style.Lettering, Lines, AllowsTags);
    bool HasSurface => Style.Surface.Shows;
    float LineHeight => Style.Lettering.Size * Style.Lettering.LineHeight;

    public float HeightFor(float width) => Block.HeightFor(Inner(width)) + Padding.Vertical;

    public float? BaselineFor(float width) => HasSurface ? null : Block.BaselineFor(Inner(width)) + Padding.Top;

    /// <summary>The id of the link under a point of the object.</summary>
    public string? LinkAt(Vector2 local) => Placed().LinkAt(local);

    protected internal override void Paint(Painter painter)
    {
        painter.Surface(Style.Surface, Area);
        if (painter.IsLit && PointedLink is { } link)
            foreach (var words in Placed().PlacesOf(link)) painter.Fill(words.Grown(LinkHalo), Corners.Round(2 * LinkHalo), Surface.Glow);
        Placed().Paint(painter, Tint ?? Style.Lettering.Color, VisibleCharacters);
    }

    float Inner(float width) => Math.Max(0, width - Padding.Horizontal);

    TextBlock Placed() => Block.Place(
        Area.Inside(Padding),
        Align.X ?? (HasSurface && Lines == 1 ? Engine.Align.Center : Engine.Align.Start),
        Align.Y ?? (Lines == AnyLines ? Engine.Align.Start : Engine.Align.Center));
}
