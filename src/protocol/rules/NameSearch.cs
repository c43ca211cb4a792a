using System.Globalization;

namespace Quillmoor.Protocol;

/// <summary>How a list is searched by name, be it the game's own or the server's.</summary>
public static class NameSearch
{
    // An input method may leave hiragana, or narrow katakana, where the name has plain katakana.
    const CompareOptions Loosely = CompareOptions.IgnoreCase | CompareOptions.IgnoreKanaType | CompareOptions.IgnoreWidth;

    /// <summary>Whether the words are anywhere in the name. No words are in every name.</summary>
    public static bool Finds(string words, string name) =>
        words.Trim() == "" || CultureInfo.InvariantCulture.CompareInfo.IndexOf(name, words.Trim(), Loosely) >= 0;
}
