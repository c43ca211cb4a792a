using System.Globalization;
using SkiaSharp;

namespace Quillmoor.Art;

/// <summary>A colour, and the painter's rule: shade turns its hue away from yellow, light turns it towards yellow.</summary>
readonly record struct Colour(SKColor Value)
{
    const double Yellow = 55;

    public static implicit operator Colour(int rgb) => new(new SKColor((uint)rgb | 0xFF000000));

    public static Colour Parse(string text) =>
        text is ['#', _, _, _, _, _, _] && int.TryParse(text[1..], NumberStyles.HexNumber, CultureInfo.InvariantCulture, out int rgb)
            ? rgb
            : throw new FormatException($"'{text}' is no colour. Write one like #FFB22E.");

    public bool IsGreen => Hsl.Hue is > 60 and < 180;

    /// <summary>Whether dark lines would be lost in it. Blue and purple are darker than their lightness says.</summary>
    public bool IsDark => Hsl.Lightness < (Hsl.Hue > 215 ? .6 : .4);

    /// <summary>The colour of lines around this one: never black, never grey.</summary>
    public Colour Ink
    {
        get
        {
            var (hue, saturation, lightness) = Hsl;
            return FromHsl(hue + AwayFromYellow(hue) * 22, Math.Clamp(saturation * .72, .3, .56), .17 + lightness * .1);
        }
    }

    (double Hue, double Saturation, double Lightness) Hsl
    {
        get
        {
            Value.ToHsl(out float hue, out float saturation, out float lightness);
            return (hue, saturation / 100, lightness / 100);
        }
    }

    public Colour Faded(double opacity) => new(Value.WithAlpha((byte)Math.Round(opacity * 255)));

    public Colour Mix(Colour other, double share)
    {
        byte Between(byte from, byte to) => (byte)Math.Round(from + (to - from) * share);
        var (a, b) = (Value, other.Value);
        return new(new SKColor(Between(a.Red, b.Red), Between(a.Green, b.Green), Between(a.Blue, b.Blue)));
    }

    /// <summary>Half the way to another, past the clear colours between them: from violet to orange over pink, where a mere mixture is mud.</summary>
    public Colour Between(Colour other)
    {
        var (from, to) = (Hsl, other.Hsl);
        double way = (to.Hue - from.Hue + 540) % 360 - 180;
        var clear = FromHsl(from.Hue + way / 2, (from.Saturation + to.Saturation) / 2, (from.Lightness + to.Lightness) / 2);
        return Mix(other, .5).Mix(clear, .6);
    }

    public Colour Shade(double strength = 1)
    {
        var (hue, saturation, lightness) = Hsl;
        // Near-whites are fully saturated in HSL, and would turn garish as they darken.
        double calming = lightness > .85 ? .8 : 1;
        double deeper = Math.Min(saturation + .02 * strength, 1) * calming;
        return FromHsl(hue + AwayFromYellow(hue) * 13 * strength, deeper, lightness * (1 - .2 * strength));
    }

    public Colour Lit(double strength = 1)
    {
        var (hue, saturation, lightness) = Hsl;
        double turn = hue < 235 ? Math.Clamp(Yellow - hue, -10 * strength, 10 * strength) : 0;
        return FromHsl(hue + turn, saturation, lightness + (1 - lightness) * .34 * strength);
    }

    static int AwayFromYellow(double hue) => hue switch
    {
        <= 60 or > 300 => -1,
        < 245 => 1,
        _ => 0,
    };

    static Colour FromHsl(double hue, double saturation, double lightness) =>
        new(SKColor.FromHsl((float)((hue + 360) % 360), (float)saturation * 100, (float)Math.Clamp(lightness, 0, 1) * 100));
}
