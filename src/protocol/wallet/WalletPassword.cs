using System.Buffers;
using System.Text;

namespace Quillmoor.Protocol;

/// <summary>The login password: a wallet's signature of its own address, behind a prefix that client and server share.</summary>
public static class WalletPassword
{
    /// <summary>What both sides use unless their settings say otherwise. It is no secret: it only ties a signature to this game.</summary>
    public const string DefaultPrefix = "quillmor";

    /// <exception cref="FormatException">The key text is no key.</exception>
    public static string Sign(string prefix, string privateKey, string address)
    {
        string digits = Convert.ToHexStringLower(Secp256k1.Sign(MessageHash(prefix + address), Secp256k1.ParseKey(privateKey)));
        // The server may compare passwords as texts, and expects this one capital at the end.
        return $"0x{digits[..^1]}{char.ToUpperInvariant(digits[^1])}";
    }

    /// <summary>Whether the password was made with the key of that address.</summary>
    public static bool Verify(string prefix, string address, string? password)
    {
        var signature = new byte[Secp256k1.SignatureSize];
        return password is ['0', 'x', .. var digits]
            && digits.Length == 2 * signature.Length
            && Convert.FromHexString(digits, signature, out _, out _) == OperationStatus.Done
            && Secp256k1.RecoverSigner(MessageHash(prefix + address), signature) is { } signer
            && signer == address;
    }

    // A personal message in the sense of EIP-191.
    static byte[] MessageHash(string message) =>
        Secp256k1.Keccak256(Encoding.UTF8.GetBytes($"\u0019Ethereum Signed Message:\n{Encoding.UTF8.GetByteCount(message)}{message}"));
}
