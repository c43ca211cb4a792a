/*
 * Seals and opens messages by HPKE (RFC 9180) in base mode, with P-256, HKDF-SHA256 and
 * AES-256-GCM. Seal and Open both get key and nonce from Schedule, which combines one side's
 * private key with the other's public key and so gives both sides the same result. As nothing here
 * is shared with the client, a mistake in the client's version shows up as a message that does not
 * open.
 */
using System.Numerics;
using System.Security.Cryptography;
using System.Text;

namespace Quillmoor.KeyService.Tests.StandIn;

/// <summary>The far side's cryptography. Like all of the stand-in it uses nothing of the client's, not even its library.</summary>
static class PeerCrypto
{
    /// <summary>
    /// The suite names go into each derivation: KEM 0x0010 for the shared secret, and KEM, KDF and
    /// AEAD ids for the rest. Each id takes two bytes, high byte first.
    /// </summary>
    static readonly byte[] Kem = [.. "KEM"u8, 0, 0x10];
    static readonly byte[] Suite = [.. "HPKE"u8, 0, 0x10, 0, 1, 0, 2];

    /// <summary>
    /// Gives 65 bytes: the mark 4, then 32 each for x and y.
    /// </summary>
    public static byte[] Uncompressed(ECAlgorithm key) =>
        key.ExportParameters(false).Q is { X: { } x, Y: { } y } ? [4, .. x, .. y] : throw new CryptographicException("No public key.");

    /// <summary>
    /// Takes 65 bytes marked 4, or 33 bytes marked 2 for an even y and 3 for an odd one.
    /// </summary>
    public static ECParameters PointOf(byte[] encoded)
    {
        var point = new ECParameters { Curve = ECCurve.NamedCurves.nistP256 };
        point.Q = encoded switch
        {
            { Length: 65 } and [4, ..] => new ECPoint { X = encoded[1..33], Y = encoded[33..] },
            { Length: 33 } and [2 or 3, ..] => new ECPoint { X = encoded[1..], Y = YOf(encoded[1..], isOdd: encoded[0] == 3) },
            _ => throw new CryptographicException("No SEC 1 point."),
        };
        return point;
    }

    /// <summary>
    /// The receiver's bytes enter the key context as given, while Open uses its own key
    /// uncompressed, so the two agree only on the 65-byte form. The ephemeral key is new at each
    /// call, and with it key and nonce.
    /// </summary>
    public static (byte[] Enc, byte[] Ciphertext) Seal(byte[] receiver, byte[] plaintext)
    {
        using var ephemeral = ECDiffieHellman.Create(ECCurve.NamedCurves.nistP256);
        byte[] enc = Uncompressed(ephemeral);
        var (key, nonce) = Schedule(ephemeral, receiver, [.. enc, .. receiver]);
        // The 16-byte tag follows the text, so a 32-byte secret becomes 48 bytes.
        byte[] sealedText = new byte[plaintext.Length + 16];
        using var cipher = new AesGcm(key, 16);
        cipher.Encrypt(nonce, plaintext, sealedText.AsSpan(..^16), sealedText.AsSpan(^16), [.. enc, .. receiver]);
        return (enc, sealedText);
    }

    public static byte[] Open(ECDiffieHellman receiver, byte[] enc, byte[] ciphertext)
    {
        byte[] bothKeys = [.. enc, .. Uncompressed(receiver)];
        var (key, nonce) = Schedule(receiver, enc, bothKeys);
        byte[] plaintext = new byte[ciphertext.Length - 16];
        using var cipher = new AesGcm(key, 16);
        // A changed byte in either the ciphertext or the two public keys makes this throw.
        cipher.Decrypt(nonce, ciphertext[..^16], ciphertext[^16..], plaintext, bothKeys);
        return plaintext;
    }

    /// <summary>RFC 9180, 4.1 and 5.1, step by step.</summary>
    static (byte[] Key, byte[] Nonce) Schedule(ECDiffieHellman own, byte[] other, byte[] kemContext)
    {
        using var peer = ECDiffieHellman.Create(PointOf(other));
        byte[] shared =
            Expand(Kem, Extract(Kem, [], "eae_prk", own.DeriveRawSecretAgreement(peer.PublicKey)), "shared_secret", kemContext, 32);
        // The leading 0 is base mode, which has no pre-shared key, hence the empty inputs. With
        // two 32-byte hashes the context is 65 bytes long.
        byte[] context = [0, .. Extract(Suite, [], "psk_id_hash", []), .. Extract(Suite, [], "info_hash", [.. "turnkey_hpke"u8])];
        byte[] secret = Extract(Suite, shared, "secret", []);
        // The base nonce serves as it is for message number 0, so one schedule is good for one
        // message.
        return (Expand(Suite, secret, "key", context, 32), Expand(Suite, secret, "base_nonce", context, 12));
    }

    static byte[] Extract(byte[] suite, byte[] salt, string label, byte[] ikm) =>
        HKDF.Extract(HashAlgorithmName.SHA256, [.. "HPKE-v1"u8, .. suite, .. Encoding.ASCII.GetBytes(label), .. ikm], salt);

    /// <summary>
    /// The length is written as two bytes, so 32 becomes 00 20; as a byte it always leaves the
    /// first one 0.
    /// </summary>
    static byte[] Expand(byte[] suite, byte[] prk, string label, byte[] info, byte length) =>
        HKDF.Expand(
            HashAlgorithmName.SHA256, prk, length, [0, length, .. "HPKE-v1"u8, .. suite, .. Encoding.ASCII.GetBytes(label), .. info]);

    /// <summary>.NET takes no compressed points.</summary>
    static byte[] YOf(byte[] xBytes, bool isOdd)
    {
        var p = Number(Convert.FromHexString("ffffffff00000001000000000000000000000000ffffffffffffffffffffffff"));
        var b = Number(Convert.FromHexString("5ac635d8aa3a93e7b3ebbd55769886bc651d06b0cc53b0f63bce3c3e27d2604b"));
        var x = Number(xBytes);
        // The prime p leaves 3 when divided by 4, so raising to (p + 1) / 4 gives a square root.
        var y = BigInteger.ModPow(x * x * x - 3 * x + b, (p + 1) / 4, p);
        // If the root has the wrong parity, p - y has the right one, since p is odd.
        byte[] bytes = (y.IsEven == isOdd ? p - y : y).ToByteArray(isUnsigned: true, isBigEndian: true);
        // ToByteArray drops leading zeros, so a 31-byte result gets one zero in front.
        return [.. new byte[32 - bytes.Length], .. bytes];

        static BigInteger Number(byte[] bytes) => new(bytes, isUnsigned: true, isBigEndian: true);
    }
}
