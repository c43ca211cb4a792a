using System.Security.Cryptography;

namespace Quillmoor.Api;

/// <summary>Encrypts for the server once a public key is known, and gives empty texts until then. Any thread may encrypt.</summary>
public sealed class RsaEncryptManager
{
    volatile RsaPublicKey? key;

    public bool IsInited => key is not null;

    /// <summary>An empty text keeps the key in use, or takes that of the settings. A bad one is logged and changes nothing.</summary>
    public void Init(string? publicKey)
    {
        if (string.IsNullOrEmpty(publicKey) && IsInited) return;
        try
        {
            key = new RsaPublicKey(string.IsNullOrEmpty(publicKey) ? GameSettings.Current.PublicKey : publicKey);
        }
        catch (Exception error) when (error is ArgumentException or CryptographicException)
        {
            Log.Error(error.Message);
        }
    }

    /// <inheritdoc cref="RsaPublicKey.EncryptParameter"/>
    public string ParamEncrypt(string text) => key?.EncryptParameter(text) ?? "";

    /// <inheritdoc cref="RsaPublicKey.EncryptLines"/>
    public string Encrypt(string text) => key?.EncryptLines(text) ?? "";
}
