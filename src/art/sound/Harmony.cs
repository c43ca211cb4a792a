using System.Text.RegularExpressions;

namespace Quillmoor.Art;

/// <summary>Pitches are counted in semitones, with middle C at 60.</summary>
static partial class Pitch
{
    [GeneratedRegex(@"^([a-g][#b]?)(\d)$")]
    private static partial Regex Written { get; }

    public static double Hertz(double pitch) => 440 * Math.Pow(2, (pitch - 69) / 12);

    /// <summary>Reads "c4", "f#5" or "bb3".</summary>
    public static int? TryParse(string word) =>
        Written.Match(word) is { Success: true } match ? 12 * (match.Groups[2].Value[0] - '0' + 1) + AboveC(match.Groups[1].Value) : null;

    public static int AboveC(string name) =>
        "c.d.ef.g.a.b".IndexOf(char.ToLowerInvariant(name[0])) + name switch { [_, '#'] => 1, [_, 'b'] => -1, _ => 0 };
}

/// <summary>A major or minor triad, which may have a seventh: so many semitones above its root.</summary>
sealed partial record Chord(int Root, bool IsMinor, int? Seventh)
{
    [GeneratedRegex("^([A-G][#b]?)(m?)(7|maj7|)$")]
    private static partial Regex Written { get; }

    public static Chord Parse(string word) => Written.Match(word) is { Success: true } match
        ? new Chord(
            Pitch.AboveC(match.Groups[1].Value),
            IsMinor: match.Groups[2].Length > 0,
            Seventh: match.Groups[3].Value switch { "" => null, "7" => 10, _ => 11 })
        : throw new FormatException($"'{word}' is no chord like C, F#m, Bb7, Dm7 or Cmaj7.");

    /// <summary>
    /// The root (1), third (3), fifth (5), or one of them an octave up (8, 10, 12), the root as low as <paramref name="floor"/> allows.
    /// </summary>
    public int Tone(int degree, int floor) => Lowest(Root, floor) + degree switch
    {
        1 => 0,
        3 => Third,
        5 => 7,
        8 => 12,
        10 => 12 + Third,
        12 => 19,
        _ => throw new FormatException($"A chord has the tones 1, 3, 5, 8, 10 and 12, not {degree}."),
    };

    /// <summary>
    /// Three tones in the octave above <paramref name="floor"/>, so that one chord moves to the next by small steps.
    /// A seventh takes the place of the root, which it would rub against, and which the bass has.
    /// </summary>
    public int[] Close(int floor) => [Lowest(Root + (Seventh ?? 0), floor), Lowest(Root + Third, floor), Lowest(Root + 7, floor)];

    int Third => IsMinor ? 3 : 4;

    static int Lowest(int aboveC, int floor) => floor + ((aboveC - floor) % 12 + 12) % 12;
}
