namespace Quillmoor.Core;

/// <summary>Hides a text from a casual look, and no more than that. Applied twice with one key it gives the text back.</summary>
[UnusedByGame]
public static class EncryptionTool
{
    public static string EncryptDecrypt(string text, int key) => string.Concat(text.Select(unit => (char)(unit ^ key)));
}
