/*
 * Checks key derivation, HPKE and P-256 key handling against results that come from elsewhere:
 * published vectors, messages sealed by another implementation, and the tests' own `PeerCrypto` as
 * the other party. The rest feeds in malformed points, keys and scalars and pins the exception
 * type and message for each. Opening goes through `Decrypt`, which uses the fixed `PrivateKey`, so
 * sample messages must be sealed to its public half.
 */
using System.Security.Cryptography;
using Turnkey;

namespace Quillmoor.KeyService.Tests;

public class CryptoTests : SdkTest
{
    // RFC 5869, A.1 and A.3.
    [Theory]
    [InlineData(
        "000102030405060708090a0b0c",
        "f0f1f2f3f4f5f6f7f8f9",
        "077709362c2e32df0ddc3f0dc47bba6390b6c73bb50f9c3122ec844ad7c2b3e5",
        "3cb25f25faacd57a90434f64d0362f2a2d2d0a90cf1a5a4c5db02d56ecc4c5bf34007208d5b887185865")]
    [InlineData(
        "",
        "",
        "19ef24a32c717b167f33a91d6f648bdf96596776afdb6377ac434c1c293ccb04",
        "8da4e775a563c18f715f802a063c5a31b8a11f5c5ee1879ec3454e5f3c738d2d9d201395faa4b61a96c8")]
    public void Hkdf_matches_the_published_vectors(string salt, string info, string prk, string output)
    {
        // Both RFC cases use the same input key, 22 bytes of 0b, and ask for 42 bytes of output.
        Assert.Equal(prk, Hex(Crypto.Hkdf.Extract(Bytes(salt), [.. Enumerable.Repeat((byte)0x0b, 22)])));
        Assert.Equal(output, Hex(Crypto.Hkdf.Expand(Bytes(prk), Bytes(info), 42)));
        // HKDF numbers its blocks with one byte, so 255 blocks of 32 bytes, 8160 in all, is the
        // most it can give; 8161 would need a 256th. A null `info` is accepted.
        Assert.Equal(8160, Crypto.Hkdf.Expand(Bytes(prk), null, 8160).Length);
        Fails<ArgumentException>("cannot exceed 255 * HashLen (8160 bytes)", () => Crypto.Hkdf.Expand(Bytes(prk), null, 8161));
    }

    // Sealed by @hpke/core, a general implementation of RFC 9180. In the second, the agreed value begins with a zero byte.
    [Theory]
    [InlineData(
        "04f1eafd196bf1256ecab7f0ecf8a185e1203ebcad43bfbce957fc2cee14a575f0"
        + "f196d950237c9ffe93d94c0a3805ab205883ff3e337661f4b5fb4b53324c297a",
        "748d4bda2b76365d110d4a1e9e7a1ddc53c85e362ef7f322c4765088d5b1c7d9309350")]
    [InlineData(
        "0421462b88816275a6441a7c41137000d29e82bb9c0b1475fb58e1b2d926547668"
        + "7ea2d0919c6b88cd8baae8b1dcc9de76de2da8e1ae1d1d19b5bdab586592b79b",
        "2056434428cccd410c4fb0be6350e28144d80be61abc4b7c2442b69552e41f47c82ed6")]
    public void Hpke_opens_what_another_implementation_has_sealed(string enc, string ciphertext)
    {
        Assert.Equal("a quill on the moor"u8, Decrypt(Bytes(enc), Bytes(ciphertext)));

        // The ciphertext is 35 bytes: 19 of text and a 16-byte tag. A flipped bit makes the tag
        // wrong, and five bytes cannot even hold one. Both must give a message that ends right
        // after the colon, so it does not tell the two apart.
        byte[] altered = Bytes(ciphertext);
        altered[3] ^= 1;
        foreach (byte[] bad in new[] { altered, altered[..5] })
            Assert.EndsWith(
                " ", Fails<InvalidOperationException>("Unable to perform hpkeDecrypt: ", () => Decrypt(Bytes(enc), bad)).Message);
    }

    [Fact]
    public void Hpke_seals_what_the_peer_can_open()
    {
        using var peer = ECDiffieHellman.Create(ECCurve.NamedCurves.nistP256);
        byte[] message = Crypto.HpkeEncrypt(new() { PlainTextBuf = [1, 2, 3], TargetKeyBuf = PeerCrypto.Uncompressed(peer) });
        // `HpkeEncrypt` puts the encapsulated key in front, compressed to 33 bytes, while the peer
        // takes it uncompressed.
        Assert.Equal([1, 2, 3], PeerCrypto.Open(peer, Crypto.UncompressRawPublicKey(message[..33]), message[33..]));
    }

    /// <summary>
    /// In order: a y that does not fit x, a point one byte short, a single zero byte, and the point
    /// (0, 0), which does not satisfy the curve's equation.
    /// </summary>
    public static TheoryData<string> NoPoints => [UncompressedKey[..^2] + "00", UncompressedKey[..^2], "00", "04" + new string('0', 128)];

    [Theory]
    [MemberData(nameof(NoPoints))]
    public void Hpke_takes_no_point_off_the_curve(string point)
    {
        Assert.Throws<ArgumentException>(() => Crypto.HpkeEncrypt(new() { PlainTextBuf = [1], TargetKeyBuf = Bytes(point) }));
        // 32 bytes are enough to hold a tag, and a failed decryption gives
        // `InvalidOperationException`, so the type asserted here shows that the point itself was
        // refused.
        Assert.Throws<ArgumentException>(() => Decrypt(Bytes(point), new byte[32]));
    }

    [Fact]
    public void Only_the_encrypting_side_wraps_a_missing_argument()
    {
        // `Fails` matches the exact type, so the two sides cannot be swapped: encrypting wraps the
        // error under its own prefix, decrypting lets `ArgumentNullException` through.
        Fails<InvalidOperationException>("Unable to perform hpkeEncrypt: ", () => Crypto.HpkeEncrypt(new()));
        Fails<ArgumentNullException>("CiphertextBuf", () => Crypto.HpkeDecrypt(new()));
    }

    [Fact]
    public void Both_forms_of_a_public_key_agree()
    {
        Assert.Equal((PublicKey, UncompressedKey), (Hex(Crypto.GetPublicKey(PrivateKey)), Hex(Crypto.GetPublicKey(PrivateKey, false))));
        // Among these scalars are both parities, and a coordinate that begins with a zero byte (43).
        foreach (byte scalar in new byte[] { 1, 2, 3, 43 })
        {
            // A private key is 32 bytes, most significant first, so 31 zeros precede the small
            // scalar.
            byte[] key = [.. new byte[31], scalar];
            Assert.Equal(Crypto.GetPublicKey(key, isCompressed: false), Crypto.UncompressRawPublicKey(Crypto.GetPublicKey(key)));
        }

        // The y of this point ends in b8 and is even, hence the prefix 02 below. The curve must be
        // named, as the calls above without one work on P-256.
        const string GeneratorX = "79be667ef9dcbbac55a06295ce870b07029bfcdb2dce28d959f2815b16f81798";
        Assert.Equal(
            $"04{GeneratorX}483ada7726a3c4655da4fbfc0e1108a8fd17b448a68554199c47d08ffb10d4b8",
            Hex(Crypto.UncompressRawPublicKey(Bytes($"02{GeneratorX}"), Crypto.Curve.Secp256k1)));
    }

    /// <summary>
    /// The third key has x = 1, for which P-256 has no point. In the last, x equals the field's
    /// prime, one more than the largest allowed value. `ThrowsAny` lets the exception types differ
    /// between rows.
    /// </summary>
    [Theory]
    [InlineData("02", "invalid length")]
    [InlineData("050000000000000000000000000000000000000000000000000000000000000000", "invalid prefix")]
    [InlineData("020000000000000000000000000000000000000000000000000000000000000001", "could not find a modular square root")]
    [InlineData("02ffffffff00000001000000000000000000000000ffffffffffffffffffffffff", "x is out of range")]
    public void A_bad_compressed_key_is_refused(string key, string message) =>
        Assert.EndsWith(message, Assert.ThrowsAny<SystemException>(() => Crypto.UncompressRawPublicKey(Bytes(key))).Message);

    /// <summary>
    /// Zero and the group order n are the nearest values outside the range on either side.
    /// </summary>
    [Theory]
    [InlineData("01", "expected 32 bytes, got 1")]
    [InlineData("0000000000000000000000000000000000000000000000000000000000000000", "scalar must be in [1, n - 1]")]
    [InlineData("ffffffff00000000ffffffffffffffffbce6faada7179e84f3b9cac2fc632551", "scalar must be in [1, n - 1]")]
    public void A_bad_private_key_is_refused(string key, string message) =>
        Fails<ArgumentException>(message, () => Crypto.GetPublicKey(key));

    static byte[] Decrypt(byte[] enc, byte[] ciphertext) =>
        Crypto.HpkeDecrypt(new() { EncappedKeyBuf = enc, CiphertextBuf = ciphertext, ReceiverPriv = PrivateKey });
}
