namespace Nimbrel.Utils;

/// <summary>What a text form shows in place of a secret.</summary>
static class Redaction
{
    public const string Empty = "<empty>";
    public const string Redacted = "<redacted>";

    public static string Of(string? secret) => string.IsNullOrEmpty(secret) ? Empty : Redacted;
}

/// <summary>Leaves enough of an address to tell users apart, and nothing that could forge a line of the log.</summary>
public static class EmailRedaction
{
    public const int MaxDomainLength = 64;

    public static string Reduce(string? email)
    {
        if (string.IsNullOrEmpty(email)) return Redaction.Empty;
        int at = email.IndexOf('@');
        if (at <= 0) return Redaction.Redacted;

        string domain = string.Concat(email[at..].Where(character => !char.IsControl(character)));
        if (domain.Length > MaxDomainLength) domain = domain[..MaxDomainLength] + '…';
        return $"{(char.IsControl(email[0]) ? '?' : email[0])}***{domain}";
    }
}
