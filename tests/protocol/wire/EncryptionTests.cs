/*
 * Holds the wire encryption to published standards by letting an independent library produce what
 * the code under test must open. The first tests cover the AES counter mode and its counter, the
 * next ones the sealing of answers on top of it, and the last one the RSA keys for parameters and
 * log entries.
 */
using System.Security.Cryptography;
using System.Text;
using Org.BouncyCastle.Crypto.Parameters;
using Org.BouncyCastle.Security;

namespace Quillmoor.Server.Tests;

public class EncryptionTests
{
    [Theory]
    [InlineData("000102030405060708090A0B0C0D0E0F", 0)]
    [InlineData("000102030405060708090A0B0C0D0EFF", 17)]
    [InlineData("0000000000000000FFFFFFFFFFFFFFFE", 100)]
    public void Content_is_standard_counter_mode_with_a_counter_of_128_bits(string counterDigits, int length)
    {
        // The counter's first 16 bytes lead the content. With ...0EFF the second block already
        // carries into the next byte, and with ...FFFE the third block carries out of the lower 64
        // bits, which a 64-bit counter would lose.
        byte[] counter = Convert.FromHexString(counterDigits), plain = RandomNumberGenerator.GetBytes(length);
        var other = CipherUtilities.GetCipher("AES/CTR/NoPadding");
        // The AES key is the SHA-256 hash of the token's text, not the text itself.
        other.Init(forEncryption: true, new ParametersWithIV(new KeyParameter(SHA256.HashData("token"u8)), counter));

        Assert.Equal(plain, AesEncryptManager.Decrypt(Convert.ToBase64String([.. counter, .. other.DoFinal(plain) ?? []]), "token"));
    }

    [Fact]
    public void The_last_counter_wraps_to_zero() =>
        Assert.Equal(new byte[16], AesEncryptManager.IncrementCounter(Enumerable.Repeat<byte>(255, 16).ToArray()));

    /// <summary>
    /// The last row is valid Base64 but holds only 10 bytes, too few for the 16 of the counter.
    /// </summary>
    [Theory]
    [InlineData(null)]
    [InlineData("")]
    [InlineData("not Base64!")]
    [InlineData("AAAAAAAAAAAAAA==")]
    public void What_is_no_sealed_text_opens_as_nothing(string? content) => Assert.Empty(ResponseContent.Open(content, "token"));

    [Fact]
    public void Content_opens_only_under_its_own_key()
    {
        string content = ResponseContent.Seal("""{"name":"クイル"}"""u8, "token");

        Assert.Equal("""{"name":"クイル"}""", Encoding.UTF8.GetString(ResponseContent.Open(content, "token")));
        // Counter mode itself does not notice a wrong key and would return noise, so Open has to
        // detect it and throw.
        Assert.Throws<InvalidDataException>(() => ResponseContent.Open(content, "device"));
    }

    [Fact]
    public void A_stored_key_pair_reads_parameters_and_long_log_entries()
    {
        var pair = RsaKeyPair.FromPem(RsaKeyPair.Generate().PrivatePem);
        var key = new RsaPublicKey(pair.PublicPem);
        string entry = RandomNumberGenerator.GetHexString(1000);

        Assert.True(pair.TryDecryptParameter(key.EncryptParameter("7:1:5200:310"), out string? result));
        Assert.Equal("7:1:5200:310", result);
        Assert.False(pair.TryDecryptParameter("no block", out _));
        // PKCS #1 padding takes 11 bytes of a 256-byte block and leaves 245, so 246 is the first
        // length that does not fit.
        Assert.Throws<ArgumentOutOfRangeException>(() => key.EncryptParameter(new string('x', 246)));
        // An entry of 1000 characters is longer than a block, so it is encrypted in pieces, one to
        // a line, and must come back as one text.
        Assert.Contains('\n', key.EncryptLines(entry));
        Assert.Equal(entry, pair.DecryptLines(key.EncryptLines(entry)));
    }
}
