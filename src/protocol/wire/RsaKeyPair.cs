using System.Diagnostics.CodeAnalysis;
using System.Security.Cryptography;
using System.Text;

namespace Quillmoor.Protocol;

/// <summary>The server's side of <see cref="RsaPublicKey"/>. Any thread may use it.</summary>
public sealed class RsaKeyPair
{
    const int KeyBits = 2048;

    readonly RSA rsa;
    readonly Lock turn = new();

    RsaKeyPair(RSA rsa)
    {
        this.rsa = rsa;
        PublicPem = rsa.ExportSubjectPublicKeyInfoPem();
    }

    public string PublicPem { get; }
    public string PrivatePem => rsa.ExportPkcs8PrivateKeyPem();

    public static RsaKeyPair Generate() => new(RSA.Create(KeyBits));

    public static RsaKeyPair FromPem(string privatePem)
    {
        var rsa = RSA.Create();
        rsa.ImportFromPem(privatePem);
        return new RsaKeyPair(rsa);
    }

    /// <summary>Some systems answer a forged block with noise instead of an error, so the caller still checks what it reads.</summary>
    public bool TryDecryptParameter(string? parameter, [NotNullWhen(true)] out string? text)
    {
        try
        {
            text = Encoding.UTF8.GetString(DecryptBlock(parameter ?? ""));
            return true;
        }
        catch (Exception error) when (error is FormatException or CryptographicException)
        {
            text = null;
            return false;
        }
    }

    /// <summary>Reads an encrypted entry of a client's log.</summary>
    [UnusedByGame]
    public string DecryptLines(string lines) =>
        Encoding.UTF8.GetString(GzipManager.Decompress([.. lines.Split('\n').SelectMany(DecryptBlock)]) ?? []);

    byte[] DecryptBlock(string base64)
    {
        lock (turn) return rsa.Decrypt(Convert.FromBase64String(base64), RSAEncryptionPadding.Pkcs1);
    }
}
