using System.Text.RegularExpressions;

namespace Quillmoor.Protocol;

/// <summary>Checks what a player types. Each check answers what is wrong, or the empty string.</summary>
public static partial class FormValidater
{
    public const int MaxUserNameLength = 10;

    public static string DetectUserName(string? name) =>
        (PlayerName.Clean(name ?? "") == "" ? "未入力です。\n" : "") + (name?.Length > MaxUserNameLength ? "ユーザー名が長過ぎます。\n" : "");

    [UnusedByGame] public static string DetectEmail(string email) => EmailAddress.IsMatch(email) ? "" : "メールアドレスの形式が不正です。";

    [GeneratedRegex(@"^[a-zA-Z0-9.!#$%&'*+/=?^_`{|}~-]+(?!\.).@[a-zA-Z0-9-]+(?:\.[a-zA-Z0-9-]+)*$")]
    private static partial Regex EmailAddress { get; }
}
