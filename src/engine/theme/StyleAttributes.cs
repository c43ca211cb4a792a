/*
 * Turns one attribute of a theme element into a changed copy of a style. ThemeReader.Build calls
 * Apply once for each attribute but "name" and "like", passing in the style as the earlier ones
 * left it. Apply checks the name against the list for the style's kind, then reads the value;
 * names without an arm of their own go on to the overload for surfaces. Colours and other styles
 * are looked up through the reader, which may build such a style during the call. A mistake is
 * thrown as a FormatException, which ThemeReader.Try turns into a note.
 */
namespace Quillmoor.Engine;

/// <summary>What a style's attributes mean, and which kinds have them. An empty value takes back what "like" brought.</summary>
sealed class StyleAttributes(ThemeReader theme)
{
    const string OfSurface = "fill edge line corners shine shadow sunk";
    const string OfLettering = "font color outline pad";

    /// <summary>
    /// These lists both decide what Apply lets through and tell the writer of the theme what there
    /// is. A new StyleKind needs an arm here: without one the switch throws something other than a
    /// FormatException, which ThemeReader.Try doesn't catch.
    /// </summary>
    static string Known(StyleKind kind) => kind switch
    {
        StyleKind.Box => $"{OfSurface} sound",
        StyleKind.Text => $"{OfLettering} {OfSurface} sound",
        StyleKind.Button => $"{OfLettering} {OfSurface} arrange on off sound",
        StyleKind.Tabs => $"{OfLettering} {OfSurface} arrange on page sound",
        StyleKind.Gauge => "fill trough low full trail time shape",
        StyleKind.Radar => "fill line grid knob",
        StyleKind.Slider => "fill trough sunk knob",
        StyleKind.Switch => "fill trough sunk corners knob sound",
        StyleKind.Input => $"{OfLettering} {OfSurface} hint caret",
    };

    /// <exception cref="FormatException">The style has no such attribute, or the value doesn't fit it.</exception>
    public Style Apply(Style style, string name, string value)
    {
        // This must come first, since the last arms of both switches take whatever name is left.
        // Whole words are compared, so "knob" passes for a Slider but not for a Box.
        if (!Words.Split(Known(style.Kind)).Contains(name))
            throw new FormatException($"a {style.Kind} style has no such attribute. It has: like {Known(style.Kind)}");

        // "time" is divided by 1000, so 250 becomes 0.25 seconds. "page" makes a new box with
        // nothing but a fill, so nothing of an inherited page remains.
        return name switch
        {
            "font" => style with { Lettering = ReadFont(style.Lettering, value) },
            "color" => style with { Lettering = style.Lettering with { Color = theme.ReadColor(value) } },
            "outline" => style with { Lettering = style.Lettering with { Outline = ReadStroke(value) } },
            "pad" => style with { Padding = Insets.Parse(value) },
            "sound" => style with { Sound = value == "" ? null : value },
            "arrange" => style with { IconAbove = Choose(value, "above", "beside") },
            "on" => style with { On = Optional(StyleKind.Button, value) },
            "off" => style with { Off = Optional(StyleKind.Button, value) },
            "knob" => style with { Knob = Optional(StyleKind.Box, value) },
            "page" => style with { Page = new Style(StyleKind.Box, style.Name) { Surface = new Surface { Fill = ReadFill(value) } } },
            "trough" => style with { Trough = ReadColorOrNone(value) },
            "low" => style with { Low = ReadLow(value) },
            "full" => style with { Full = ReadFill(value) },
            "trail" => style with { Trail = value == "" ? null : theme.ReadColor(value) },
            "time" => style with { Seconds = Words.Number(value) / 1000 },
            "shape" => style with { IsRing = Choose(value, "ring", "bar") },
            "grid" => style with { Grid = ReadFill(value) is { } colors ? (colors.Top, colors.Bottom) : null },
            "hint" => style with { Hint = theme.ReadColor(value) },
            "caret" => style with { Caret = theme.ReadColor(value) },
            _ => style with { Surface = Apply(style.Surface, name, value) },
        };
    }

    /// <summary>
    /// Only "sunk" can reach the last arm. A name that is added to the lists without an arm of its
    /// own would end up there and set Sunk.
    /// </summary>
    Surface Apply(Surface surface, string name, string value) => name switch
    {
        "fill" => surface with { Fill = ReadFill(value) },
        "edge" => surface with { Edge = ReadStroke(value) },
        "line" => surface with { Line = ReadStroke(value) },
        "corners" => surface with { Corners = Corners.Parse(value) },
        "shine" => surface with { Shine = Choose(value, "yes", "no") },
        "shadow" => surface with { Shadow = ReadColorOrNone(value) },
        _ => surface with { Sunk = ReadColorOrNone(value) },
    };

    /// <summary>
    /// The style that is named may stand further down in the file: Find then builds it now, and
    /// throws if there is none or if it leads back to one still being built.
    /// </summary>
    Style? Optional(StyleKind kind, string name) => name == "" ? null : theme.Find(kind, name);

    Color ReadColorOrNone(string value) => value == "" ? Color.Clear : theme.ReadColor(value);

    /// <summary>
    /// A single colour converts to a Gradient with the same top and bottom. No words give null, and
    /// a surface without a fill shows only if its line does.
    /// </summary>
    Gradient? ReadFill(string value) => Words.Split(value) switch
    {
        [] => null,
        [var flat] => theme.ReadColor(flat),
        [var top, var bottom] => new Gradient(theme.ReadColor(top), theme.ReadColor(bottom)),
        _ => throw new FormatException($"'{value}' must be one colour or two"),
    };

    /// <summary>
    /// The default stroke has the width 0, so Stroke.Shows is false for it.
    /// </summary>
    Stroke ReadStroke(string value) => Words.Split(value) switch
    {
        [] => default,
        [var width, var color] => new Stroke(Words.Number(width), theme.ReadColor(color)),
        _ => throw new FormatException($"'{value}' must be a width and a colour"),
    };

    (float, Gradient)? ReadLow(string value) => value.Split(' ', 2) switch
    {
        [""] => null,
        [var below, var colors] when ReadFill(colors) is { } fill => (Words.Number(below), fill),
        _ => throw new FormatException($"'{value}' must be a share and the fill below it"),
    };

    static Lettering ReadFont(Lettering lettering, string value)
    {
        float[] font = Words.Numbers(value);
        // Two or three numbers pass, with size and line height above zero. The weight is left to
        // ReadWeight.
        if (font is not ([> 0, _] or [> 0, _, > 0]))
            throw new FormatException($"'{value}' must be a size, a weight and, if wanted, a line height");
        // A line height that is left out goes back to the usual one, even if "like" brought
        // another. Colour and outline stay as they were.
        float lineHeight = font.Length > 2 ? font[2] : Lettering.UsualLineHeight;
        return lettering with { Size = font[0], Weight = ReadWeight(font[1]), LineHeight = lineHeight };
    }

    static int ReadWeight(float weight) => Fonts.Weights.Contains((int)weight)
        ? (int)weight
        : throw new FormatException($"the font has the weights {string.Join(", ", Fonts.Weights)}");

    /// <summary>
    /// Unlike the other readers here that take an empty value as none, this one refuses it: an
    /// inherited "yes" is taken back by writing "no". Case matters.
    /// </summary>
    static bool Choose(string value, string yes, string no) =>
        value == yes || (value == no ? false : throw new FormatException($"'{value}' must be {yes} or {no}"));
}
