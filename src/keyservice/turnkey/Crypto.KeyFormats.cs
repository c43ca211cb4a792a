using Org.BouncyCastle.Math.EC.Rfc8032;

namespace Turnkey;

// The forms in which wallets show private keys: hexadecimal, or Solana's Base58 of an Ed25519 seed followed by its public key.
public static partial class Crypto
{
    const string HexadecimalFormat = "HEXADECIMAL";
    const string SolanaFormat = "SOLANA";
    const int SeedLength = 32;
    const int LongestText = 1024;

    public static byte[] DecodeKey(string privateKey, string? keyFormat)
    {
        if (keyFormat == SolanaFormat)
        {
            // Base58 takes quadratic time: whatever was pasted by mistake would hold up the game.
            if (privateKey.Length > LongestText) throw new InvalidOperationException("invalid key length. Expected 64 bytes. Got more.");
            using var pair = new Secret(Encoding.Base58Decode(privateKey));
            return pair.Bytes.Length == 2 * SeedLength
                ? pair.Bytes[..SeedLength]
                : throw new InvalidOperationException($"invalid key length. Expected 64 bytes. Got {pair.Bytes.Length}.");
        }

        if (keyFormat != HexadecimalFormat) Diagnostics.Warn($"invalid key format: {keyFormat ?? "undefined"}. Defaulting to HEXADECIMAL.");
        return Encoding.Uint8ArrayFromHexString(privateKey.StartsWith("0x", StringComparison.Ordinal) ? privateKey[2..] : privateKey);
    }

    static string EncodeKey(byte[] key, string? keyFormat)
    {
        if (keyFormat != SolanaFormat) return Encoding.Uint8ArrayToHexString(key);
        if (key.Length != SeedLength)
            throw new InvalidOperationException($"invalid private key length. Expected 32 bytes. Got {key.Length}.");

        // Not by way of a key object, which would keep a copy of the seed.
        byte[] publicKey = new byte[Ed25519.PublicKeySize];
        Ed25519.GeneratePublicKey(key, 0, publicKey, 0);
        using var pair = new Secret(Encoding.ConcatUint8Arrays(key, publicKey));
        return Encoding.Base58Encode(pair.Bytes);
    }
}
