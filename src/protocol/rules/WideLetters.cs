namespace Quillmoor.Protocol;

/// <summary>A Japanese keyboard writes letters, digits and blanks wide, also where a code or a number is wanted.</summary>
public static class WideLetters
{
    /// <summary>The same in plain letters, without the blanks around it.</summary>
    public static string ToPlain(string typed) => string.Concat(typed.Trim().Select(Plain));

    // The wide letters and digits stand in the order of the plain ones.
    static char Plain(char letter) => letter is >= '！' and <= '～' ? (char)(letter - '！' + '!') : letter;
}
