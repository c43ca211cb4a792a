using System.Security.Cryptography;
using Org.BouncyCastle.Asn1.X9;
using Org.BouncyCastle.Crypto.Parameters;
using Org.BouncyCastle.Math;
using Org.BouncyCastle.Math.EC.Multiplier;
using Org.BouncyCastle.Utilities;

namespace Turnkey;

public static partial class Crypto
{
    const int ScalarLength = 32;

    static readonly ECDomainParameters P256 = new(ECNamedCurveTable.GetByName(CryptoConstants.CURVE_NAME));

    public enum Curve { P256 = 0, Secp256k1 = 1 }

    /// <summary>A P-256 key in lower-case hexadecimal. <see cref="PublicKey"/> is the compressed form.</summary>
    public sealed class KeyPair
    {
        public string PrivateKey { get; set; } = "";
        public string PublicKey { get; set; } = "";
        public string PublicKeyUncompressed { get; set; } = "";
    }

    public static class Math
    {
        /// <summary>A square root of <paramref name="x"/> modulo a prime that leaves 3 when divided by 4.</summary>
        public static BigInteger ModSqrt(BigInteger x, BigInteger p)
        {
            const string NoRoot = "could not find a modular square root";
            if (p.SignValue <= 0) throw new ArgumentException("p must be positive");
            if (x.SignValue < 0) throw new InvalidOperationException(NoRoot);
            if (!p.TestBit(0) || !p.TestBit(1)) throw new InvalidOperationException("unsupported modulus value");

            var square = x.Mod(p);
            var root = square.ModPow(p.Add(BigInteger.One).ShiftRight(2), p);
            return root.Square().Mod(p).Equals(square) ? root : throw new InvalidOperationException(NoRoot);
        }
    }

    public static KeyPair GenerateP256KeyPair()
    {
        using var privateKey = DrawPrivateKey();
        byte[] publicKey = GetPublicKey(privateKey.Bytes, isCompressed: false);
        return new KeyPair
        {
            PrivateKey = Encoding.Uint8ArrayToHexString(privateKey.Bytes),
            PublicKey = Encoding.Uint8ArrayToHexString(CompressRawPublicKey(publicKey)),
            PublicKeyUncompressed = Encoding.Uint8ArrayToHexString(publicKey),
        };
    }

    public static byte[] GetPublicKey(byte[] privateKey, bool isCompressed = true)
    {
        var point = new FixedPointCombMultiplier().Multiply(P256.G, ValidateAndDeserializeP256PrivateKey(privateKey).D);
        return P256.ValidatePublicPoint(point).GetEncoded(isCompressed);
    }

    public static byte[] GetPublicKey(string privateKey, bool isCompressed = true)
    {
        using var key = new Secret(Encoding.Uint8ArrayFromHexString(privateKey));
        return GetPublicKey(key.Bytes, isCompressed);
    }

    public static byte[] CompressRawPublicKey(byte[] rawPublicKey)
    {
        const string Failed = "failed to compress raw public key";
        ArgumentNullException.ThrowIfNull(rawPublicKey);
        if (rawPublicKey.Length != Constants.UNCOMPRESSED_PUB_KEY_LENGTH_BYTES)
            throw new ArgumentException($"{Failed}: expected 65 bytes, got {rawPublicKey.Length}", nameof(rawPublicKey));
        if (rawPublicKey[0] != 0x04) throw new ArgumentException($"{Failed}: expected SEC1 prefix 0x04", nameof(rawPublicKey));
        return Encoding.PointEncode(rawPublicKey);
    }

    public static byte[] UncompressRawPublicKey(byte[] rawPublicKey, Curve curve = Curve.P256)
    {
        const string Failed = "failed to uncompress raw public key";
        ArgumentNullException.ThrowIfNull(rawPublicKey);
        if (rawPublicKey.Length != CryptoConstants.COMPRESSED_PUBLIC_KEY_SIZE) throw new ArgumentException($"{Failed}: invalid length");
        if (rawPublicKey[0] is not (0x02 or 0x03)) throw new ArgumentException($"{Failed}: invalid prefix");

        var (p, a, b) = EquationOf(curve);
        var x = new BigInteger(1, rawPublicKey, 1, ScalarLength);
        var y = Math.ModSqrt(x.Square().Add(a).Multiply(x).Add(b).Mod(p), p);
        if (y.TestBit(0) != (rawPublicKey[0] == 0x03)) y = p.Subtract(y).Mod(p);
        if (x.CompareTo(p) >= 0) throw new InvalidOperationException("x is out of range");
        return [0x04, .. BigIntegers.AsUnsignedByteArray(ScalarLength, x), .. BigIntegers.AsUnsignedByteArray(ScalarLength, y)];
    }

    internal static ECPrivateKeyParameters ValidateAndDeserializeP256PrivateKey(byte[] privateKey)
    {
        ArgumentNullException.ThrowIfNull(privateKey);
        if (privateKey.Length != ScalarLength)
            throw new ArgumentException($"invalid P-256 private key: expected 32 bytes, got {privateKey.Length}");
        if (!IsScalar(privateKey)) throw new ArgumentException("invalid P-256 private key: scalar must be in [1, n - 1]");
        return new ECPrivateKeyParameters(new BigInteger(1, privateKey), P256);
    }

    internal static bool IsPublicKey(string hexadecimal) =>
        Holds(() => DecodePublicKey(Encoding.Uint8ArrayFromHexString(hexadecimal)) is not null);

    /// <exception cref="ArgumentException">The point is not on the curve.</exception>
    static ECPublicKeyParameters DecodePublicKey(byte[] point) => new(P256.Curve.DecodePoint(point), P256);

    static Secret DrawPrivateKey()
    {
        var key = new Secret(new byte[ScalarLength]);
        // One draw in four billion lies beyond the group's order.
        do RandomNumberGenerator.Fill(key.Bytes);
        while (!IsScalar(key.Bytes));
        return key;
    }

    static bool IsScalar(byte[] key) => new BigInteger(1, key) is { SignValue: > 0 } scalar && scalar.CompareTo(P256.N) < 0;

    /// <summary>y² = x³ + ax + b, modulo p.</summary>
    static (BigInteger P, BigInteger A, BigInteger B) EquationOf(Curve curve)
    {
        if (curve == Curve.Secp256k1)
            return (ECNamedCurveTable.GetByName("secp256k1").Curve.Field.Characteristic, BigInteger.Zero, BigInteger.ValueOf(7));

        var p = new BigInteger(CryptoConstants.P256_P);
        return (p, p.Subtract(new BigInteger(CryptoConstants.P256_A_OFFSET)), new BigInteger(CryptoConstants.P256_B, 16));
    }
}
