using System.Security.Cryptography;
using System.Text;
using HalvikInc.Nimbrel.Sdk;
using Nimbrel.Adapter;
using static Nimbrel.Storage.SessionEnvelope;
using Secret = Turnkey.Secret;

namespace Nimbrel.Storage;

/// <summary>
/// The store for a session that is to outlive the process: AES-256-GCM under the device's key. What can never be opened again is
/// removed; what can't be opened just now stays.
/// </summary>
public sealed class EncryptedPreferencesStorage(IDataEncryptionKeyProvider keyProvider) : ImmediateStorage
{
    readonly IDataEncryptionKeyProvider keyProvider = keyProvider ?? throw new ArgumentNullException(nameof(keyProvider));
    readonly PreferencesStorage inner = new();

    public EncryptedPreferencesStorage() : this(DataEncryptionKeyProviderFactory.Create()) { }

    public override string? Get(string key)
    {
        if (inner.Get(key) is not { } stored) return null;
        if (!IsEncrypted(stored)) return Purge(key, $"Purged a non-encrypted value stored under '{key}'.");
        if (DekToRead(key) is not { } material) return null;

        using var dek = new Secret(material);
        try
        {
            return Decrypt(dek.Bytes, key, stored);
        }
        catch (Exception error) when (error is FormatException or AuthenticationTagMismatchException)
        {
            return Purge(key, $"Removed an undecryptable value stored under '{key}'. {error.Message}");
        }
    }

    /// <exception cref="DataEncryptionKeyException">There is no key just now; the entry is what it was.</exception>
    public override void Set(string key, string? value)
    {
        if (value is null)
        {
            Delete(key);
            return;
        }

        using var dek = new Secret(keyProvider.GetOrCreateDek());
        inner.Set(key, Encrypt(dek.Bytes, key, value));
    }

    public override void Delete(string key) => inner.Delete(key);

    byte[]? DekToRead(string key)
    {
        try
        {
            return keyProvider.GetOrCreateDek();
        }
        catch (DataEncryptionKeyException failure)
        {
            switch (failure.FailureKind)
            {
                case DataEncryptionKeyFailureKind.Transient:
                    EngineHost.Warn($"Data-encryption key unavailable; leaving '{key}' intact. {failure.Message}");
                    return null;
                case DataEncryptionKeyFailureKind.Permanent:
                    const string Lost = "its data-encryption key is permanently unrecoverable";
                    Purge(key, $"Removed the value stored under '{key}': {Lost}. {failure.Message}");
                    return null;
                default:
                    throw new ArgumentOutOfRangeException(nameof(failure.FailureKind), "Unhandled data-encryption key failure kind.");
            }
        }
    }

    /// <summary>Gives what a purged entry reads as.</summary>
    string? Purge(string key, string warning)
    {
        try
        {
            inner.Delete(key);
        }
        catch (IOException)
        {
            // Reading must not fail over a bad value. If it is back in the next run, it is purged again.
        }
        EngineHost.Warn(warning);
        return null;
    }

    // The entry's name is the associated data, so a value copied to another entry won't open.
    static string Encrypt(byte[] dek, string key, string value)
    {
        using var plaintext = new Secret(Encoding.UTF8.GetBytes(value));
        Span<byte> payload = new byte[NonceSizeBytes + plaintext.Bytes.Length + TagSizeBytes];
        var nonce = payload[..NonceSizeBytes];
        var ciphertext = payload[NonceSizeBytes..^TagSizeBytes];
        RandomNumberGenerator.Fill(nonce);

        using var cipher = CreateCipher(dek);
        cipher.Encrypt(nonce, plaintext.Bytes, ciphertext, payload[^TagSizeBytes..], Encoding.UTF8.GetBytes(key));
        return V1Prefix + Convert.ToBase64String(payload);
    }

    static string Decrypt(byte[] dek, string key, string stored)
    {
        ReadOnlySpan<byte> payload = Convert.FromBase64String(stored[V1Prefix.Length..]);
        if (payload.Length < NonceSizeBytes + TagSizeBytes) throw new FormatException("Encrypted payload is shorter than nonce + tag.");

        var ciphertext = payload[NonceSizeBytes..^TagSizeBytes];
        using var plaintext = new Secret(new byte[ciphertext.Length]);
        using var cipher = CreateCipher(dek);
        cipher.Decrypt(payload[..NonceSizeBytes], ciphertext, payload[^TagSizeBytes..], plaintext.Bytes, Encoding.UTF8.GetBytes(key));
        return Encoding.UTF8.GetString(plaintext.Bytes);
    }

    static AesGcm CreateCipher(byte[] dek) => new(dek, TagSizeBytes);
}
