/*
 * Makes and parses private keys, derives addresses from them, signs hashes and finds a signer's
 * address from hash and signature. A key from NewKey or ParseKey goes to AddressOf, which
 * multiplies the base point by it and hashes the resulting public point. Sign runs RecoverSigner
 * on its own result to settle the last byte, so both must keep the same layout.
 */
using System.Security.Cryptography;
using Org.BouncyCastle.Crypto.Digests;
using Org.BouncyCastle.Crypto.EC;
using Org.BouncyCastle.Crypto.Parameters;
using Org.BouncyCastle.Crypto.Signers;
using Org.BouncyCastle.Math;
using Org.BouncyCastle.Math.EC;
using Org.BouncyCastle.Math.EC.Multiplier;
using Org.BouncyCastle.Utilities;
using ECPoint = Org.BouncyCastle.Math.EC.ECPoint;

namespace Quillmoor.Protocol;

/// <summary>The curve under the wallets: keys, Ethereum addresses, and signatures that tell who made them.</summary>
static class Secp256k1
{
    /// <summary>r, s and one byte that says which of two possible signers it was.</summary>
    public const int SignatureSize = 2 * ScalarSize + 1;

    const int ScalarSize = 32;
    const int AddressSize = 20;
    const byte EvenSigner = 27, OddSigner = 28;
    const byte EvenPoint = 2;

    static readonly ECDomainParameters Curve = new(CustomNamedCurves.GetByName("secp256k1"));

    public static BigInteger NewKey()
    {
        while (true)
        {
            // The 1 is a positive sign. A number out of range is drawn again, since reducing it
            // modulo N would favour some keys.
            var key = new BigInteger(1, RandomNumberGenerator.GetBytes(ScalarSize));
            if (IsScalar(key)) return key;
        }
    }

    public static BigInteger ParseKey(string text)
    {
        string digits = text.Trim();
        if (digits.StartsWith("0x", StringComparison.Ordinal)) digits = digits[2..];
        // FromHexString needs whole pairs: "0xabc" is read as "0abc", which is 2748. An empty text
        // gives zero, which IsScalar refuses.
        var key = new BigInteger(1, Convert.FromHexString(digits.Length % 2 == 0 ? digits : "0" + digits));
        return IsScalar(key) ? key : throw new FormatException("The number is no private key of this curve.");
    }

    public static string AddressOf(BigInteger key) => AddressOf(new FixedPointCombMultiplier().Multiply(Curve.G, key));

    /// <summary>The same key and hash always give the same signature (RFC 6979), with the lower of the two possible s.</summary>
    public static byte[] Sign(byte[] hash, BigInteger key)
    {
        var signer = new ECDsaSigner(new HMacDsaKCalculator(new Sha256Digest()));
        signer.Init(forSigning: true, new ECPrivateKeyParameters(key, Curve));
        BigInteger[] pair = signer.GenerateSignature(hash);
        BigInteger r = pair[0];
        BigInteger s = pair[1].Min(Curve.N.Subtract(pair[1]));

        byte[] signature = [.. ToBytes(r), .. ToBytes(s), EvenSigner];
        // The signer doesn't tell the nonce point's parity, so even is tried first. This must
        // follow the choice of s, because negating s flips that parity.
        if (RecoverSigner(hash, signature) != AddressOf(key)) signature[^1] = OddSigner;
        return signature;
    }

    /// <summary>The address whose key made this signature of this hash; null when the bytes are no signature.</summary>
    public static string? RecoverSigner(byte[] hash, byte[] signature)
    {
        // Needs SignatureSize bytes: r in 0 to 31, s in 32 to 63, the signer byte at 64.
        BigInteger r = new(1, signature, 0, ScalarSize);
        BigInteger s = new(1, signature, ScalarSize, ScalarSize);
        if (!IsScalar(r) || !IsScalar(s) || signature[^1] is not (EvenSigner or OddSigner)) return null;
        if (PointAt(r, signature[^1] - EvenSigner) is not { } nonce) return null;

        BigInteger inverse = r.ModInverse(Curve.N);
        BigInteger message = new(1, hash);
        // Solves the signing equation for the public key: (s * nonce - message * G) / r, modulo N.
        ECPoint signer = ECAlgorithms.SumOfTwoMultiplies(
            Curve.G, message.Negate().Multiply(inverse).Mod(Curve.N), nonce, s.Multiply(inverse).Mod(Curve.N));
        return signer.IsInfinity ? null : AddressOf(signer);
    }

    public static byte[] Keccak256(ReadOnlySpan<byte> bytes)
    {
        // Keccak with its first padding; SHA3-256 would give other addresses.
        var keccak = new KeccakDigest(256);
        var hash = new byte[keccak.GetDigestSize()];
        keccak.BlockUpdate(bytes);
        keccak.DoFinal(hash);
        return hash;
    }

    static ECPoint? PointAt(BigInteger x, int parity)
    {
        try
        {
            // A compressed point: signer byte 28 gives parity 1 and so prefix 3. DecodePoint
            // throws when no point has this x.
            return Curve.Curve.DecodePoint([(byte)(EvenPoint + parity), .. ToBytes(x)]);
        }
        catch (ArgumentException)
        {
            return null;
        }
    }

    static string AddressOf(ECPoint publicKey)
    {
        // Skips the format byte, leaving x and y, 64 bytes.
        byte[] hash = Keccak256(publicKey.GetEncoded(compressed: false).AsSpan(1));
        return "0x" + Convert.ToHexStringLower(hash.AsSpan(^AddressSize));
    }

    static bool IsScalar(BigInteger number) => number.SignValue > 0 && number.CompareTo(Curve.N) < 0;

    /// <summary>
    /// Pads to 32 bytes, so a small r can't shift s.
    /// </summary>
    static byte[] ToBytes(BigInteger scalar) => BigIntegers.AsUnsignedByteArray(ScalarSize, scalar);
}
