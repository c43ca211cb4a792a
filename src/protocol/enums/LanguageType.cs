namespace Quillmoor.Protocol;

/// <summary>The languages of the game.</summary>
public enum LanguageType
{
    En = 1,
    Ja = 2,
}

/// <summary>A language as the user record holds it.</summary>
[UnusedByGame]
public static class LangaugeTypeExtensions
{
    public static int ToIndex(this LanguageType type) => (int)type;
}
