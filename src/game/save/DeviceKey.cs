using System.Security.Cryptography;
using System.Text;

namespace Quillmoor.Api;

/// <summary>Protects secrets with AES-GCM, under a key that is made on first use and lies in a file that only its owner may read.</summary>
sealed class DeviceKey(string path)
{
    const string Marker = "protected:v1:";
    const int KeySize = 32, NonceSize = 12, TagSize = 16;

    readonly SpareCopies copies = new(path, Stage.Current.Platform.Clock);

    /// <summary>A copy that fits, as long as the disk keeps it from taking the file's place.</summary>
    string? standIn;

    public bool Exists => File.Exists(path);

    /// <exception cref="IOException">The key can't be read or written.</exception>
    public string Protect(string secret)
    {
        if (secret.Length == 0) return "";
        byte[] clear = Encoding.UTF8.GetBytes(secret);
        byte[] nonce = RandomNumberGenerator.GetBytes(NonceSize);
        byte[] cipher = new byte[clear.Length];
        byte[] tag = new byte[TagSize];
        using var aes = new AesGcm(ReadKey(standIn ?? path) ?? CreateKey(), TagSize);
        aes.Encrypt(nonce, clear, cipher, tag);
        return Marker + Convert.ToBase64String([.. nonce, .. tag, .. cipher]);
    }

    /// <summary>Null if this device's key does not open it. A text without the marker was stored clear, and is taken as it is.</summary>
    public string? Open(string stored) => IsProtected(stored) ? OpenWith(standIn ?? path, stored) : stored;

    /// <summary>A key that opens any of these is good, and is copied. One that opens none gives way to a copy that does.</summary>
    public void Verify(IEnumerable<string> stored)
    {
        bool Fits(string keyFile) => stored.Where(IsProtected).Any(text => OpenWith(keyFile, text) is not null);

        standIn = null;
        try
        {
            if (Fits(path)) copies.Keep();
            else if (copies.Files.FirstOrDefault(Fits) is { } copy)
            {
                standIn = copy;
                copies.Restore(copy);
                standIn = null;
                Repairs.Current.HasUsedCopy = true;
                Log.Warning($"{path} was damaged or missing. {copy} has taken its place.");
            }
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{path} can't be copied or restored: {error.Message}");
        }
    }

    static bool IsProtected(string stored) => stored.StartsWith(Marker, StringComparison.Ordinal);

    static string? OpenWith(string keyFile, string stored)
    {
        try
        {
            byte[] bytes = Convert.FromBase64String(stored[Marker.Length..]);
            if (bytes.Length < NonceSize + TagSize || ReadKey(keyFile) is not { } key) return null;

            var clear = new byte[bytes.Length - NonceSize - TagSize];
            using var aes = new AesGcm(key, TagSize);
            aes.Decrypt(bytes.AsSpan(0, NonceSize), bytes.AsSpan(NonceSize + TagSize), bytes.AsSpan(NonceSize, TagSize), clear);
            return Encoding.UTF8.GetString(clear);
        }
        catch (Exception error) when (error is FormatException or CryptographicException or IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    static byte[]? ReadKey(string file) => File.Exists(file) && SafeFile.Read(file) is { Length: KeySize } key ? key : null;

    byte[] CreateKey()
    {
        if (File.Exists(path)) SafeFile.KeepAside(path);
        byte[] key = RandomNumberGenerator.GetBytes(KeySize);
        SafeFile.Write(path, key, forOwnerOnly: true);
        return key;
    }
}
