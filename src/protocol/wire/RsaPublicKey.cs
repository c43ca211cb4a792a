using System.Security.Cryptography;
using System.Text;

namespace Quillmoor.Protocol;

/// <summary>Encrypts what only the holder of the <see cref="RsaKeyPair"/> may read. Any thread may use it.</summary>
public sealed class RsaPublicKey
{
    const int PaddingSize = 11;

    readonly RSA rsa = RSA.Create();
    // One RSA object must not work for two threads at once, and making a new one costs more than the encryption.
    readonly Lock turn = new();

    /// <exception cref="ArgumentException">The text is not PEM.</exception>
    /// <exception cref="CryptographicException">The PEM block is not an RSA key.</exception>
    public RsaPublicKey(string pem)
    {
        rsa.ImportFromPem(pem);
        BlockSize = rsa.KeySize / 8 - PaddingSize;
    }

    /// <summary>How many bytes fit into one encrypted block.</summary>
    public int BlockSize { get; }

    /// <summary>One block in Base64, for a value that a request carries.</summary>
    public string EncryptParameter(string text)
    {
        byte[] bytes = Encoding.UTF8.GetBytes(text);
        ArgumentOutOfRangeException.ThrowIfGreaterThan(bytes.Length, BlockSize, nameof(text));
        return EncryptBlock(bytes);
    }

    /// <summary>A text of any length: zipped, then one Base64 line for each block.</summary>
    public string EncryptLines(string text) =>
        string.Join('\n', GzipManager.Compress(Encoding.UTF8.GetBytes(text)).Chunk(BlockSize).Select(EncryptBlock));

    string EncryptBlock(byte[] block)
    {
        lock (turn) return Convert.ToBase64String(rsa.Encrypt(block, RSAEncryptionPadding.Pkcs1));
    }
}
