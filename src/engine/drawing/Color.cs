/*
 * Holds a colour as four bytes and converts it from and to fractions and hex text. Fractions all
 * pass through ToByte, so those out of range end at the nearest bound instead of wrapping round.
 * ToString writes a form that TryParse reads back to the same colour.
 */
using System.Globalization;

namespace Quillmoor.Engine;

/// <summary>A colour and how opaque it is.</summary>
public readonly record struct Color(byte R, byte G, byte B, byte A = 255)
{
    public static readonly Color White = new(255, 255, 255);
    public static readonly Color Black = new(0, 0, 0);
    public static readonly Color Clear = new(0, 0, 0, 0);

    /// <summary>The opacity, 0 to 1.</summary>
    public float Alpha => A / 255f;

    /// <summary>From parts of 0 to 1.</summary>
    public static Color FromFractions(float red, float green, float blue) => new(ToByte(red), ToByte(green), ToByte(blue));

    /// <summary>Reads "#RRGGBB" or "#RRGGBBAA".</summary>
    public static Color Parse(string text) =>
        TryParse(text, out var color) ? color : throw new FormatException($"'{text}' is no colour: write #RRGGBB or #RRGGBBAA");

    public static bool TryParse(ReadOnlySpan<char> text, out Color color)
    {
        color = default;
        if (text is not ['#', .. { Length: 6 or 8 } digits]) return false;
        if (!uint.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out uint bits)) return false;
        // Six digits carry no opacity, so they move up a byte to make room for a full one: 102030
        // becomes 102030FF.
        if (digits.Length == 6) bits = bits << 8 | 0xFF;
        color = new Color((byte)(bits >> 24), (byte)(bits >> 16), (byte)(bits >> 8), (byte)bits);
        return true;
    }

    public static Color Lerp(Color from, Color to, float share)
    {
        return new Color(Mix(from.R, to.R), Mix(from.G, to.G), Mix(from.B, to.B), Mix(from.A, to.A));

        // Mixed on the scale of bytes, then divided because ToByte takes 0 to 1. A share beyond 0
        // to 1 overshoots and is clamped there.
        byte Mix(byte a, byte b) => ToByte(float.Lerp(a, b, share) / 255);
    }

    public Color WithAlpha(float alpha) => this with { A = ToByte(alpha) };

    /// <summary>The same colour with its opacity multiplied.</summary>
    public Color Faded(float factor) => WithAlpha(Alpha * factor);

    public override string ToString() => A == 255 ? $"#{R:X2}{G:X2}{B:X2}" : $"#{R:X2}{G:X2}{B:X2}{A:X2}";

    /// <summary>
    /// Halves round to the even number: 0.5 gives 127.5 and so 128.
    /// </summary>
    static byte ToByte(float fraction) => (byte)MathF.Round(Math.Clamp(fraction, 0, 1) * 255);
}
