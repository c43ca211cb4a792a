namespace Nimbrel.Storage;

/// <summary>A sealed value: the prefix, then Base64 of nonce, ciphertext and tag.</summary>
static class SessionEnvelope
{
    public const string V1Prefix = "nimbrel.enc.v1:";
    public const int NonceSizeBytes = 12;
    public const int TagSizeBytes = 16;

    public static bool IsEncrypted(string? value) => value?.StartsWith(V1Prefix, StringComparison.Ordinal) == true;
}
