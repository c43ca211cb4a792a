using System.Globalization;
using System.Text;

namespace Quillmoor.Protocol;

/// <summary>A player's name. There is one way to write it, whatever the keyboard adds that nobody sees.</summary>
public static class PlayerName
{
    // Blank, though they count as letters, accents and signs.
    const string Fillers = "\u034F\u115F\u1160\u17B4\u17B5\u180B\u180C\u180D\u180F\u2800\u3164\uFFA0";

    /// <summary>The name as it is stored, shown and compared.</summary>
    public static string Clean(string typed) => string.Concat(typed.EnumerateRunes().Where(IsSeen)).Normalize().Trim();

    // What has no look of its own, such as a joiner, a change of direction or the selector of another form.
    static bool IsSeen(Rune letter) =>
        Rune.GetUnicodeCategory(letter) is not (UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.LineSeparator
            or UnicodeCategory.ParagraphSeparator or UnicodeCategory.PrivateUse or UnicodeCategory.OtherNotAssigned)
        && letter.Value is not ((>= 0xFE00 and <= 0xFE0F) or (>= 0xE0100 and <= 0xE01EF))
        && !Fillers.Contains(letter.ToString(), StringComparison.Ordinal);
}
