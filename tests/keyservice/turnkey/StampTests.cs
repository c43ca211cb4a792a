/*
 * Tests how requests are built and signed: the stamp header, the JSON body and the rules for the
 * base URL. A stamp is base64url over a small JSON text that holds the public key, the scheme and
 * the signature. Signatures are deterministic, so whole stamps can be compared with fixed values,
 * and requests are only built here, not sent.
 */
using System.Buffers.Text;
using Turnkey;

namespace Quillmoor.KeyService.Tests;

public class StampTests : SdkTest
{
    /// <summary>
    /// Both trailing slashes must be trimmed, as the URL expected further down shows.
    /// </summary>
    static Http Client => Http.FromTargetPrivateKey(PrivateKey, "https://wallets.example//");

    // RFC 6979, A.2.5, with SHA-256. For "sample" the RFC has the high s, f7cb1c94…843acda8; here stands n less that.
    [Theory]
    [InlineData(
        "sample",
        "efd48b2aacb6a8fd1140dd9cd45e81d69d2c877b56aaf991c34d0ea84eaf3716",
        "0834e36ad29a83bf2bc9385e491d6099c8fdf9d1ed67aa7ea5f51f93782857a9")]
    [InlineData(
        "test",
        "f1abb023518351cd71d881567b1ea663ed3efcf6c5132b354f28d3b0b7d38367",
        "019f4113742a2b14bd25926b49c649155f267e60d3814b4c0cc84250e46f0083")]
    public void A_stamp_carries_the_published_signature(string body, string r, string s)
    {
        // The key goes in as upper case and must come out in lower case, as in `json`.
        var stamp = new ApiKeyStamper(PublicKey.ToUpperInvariant(), PrivateKey).Stamp(body);
        // The signature is DER: 30 45 opens a sequence of 69 bytes, 35 for r and 34 for s. Both r
        // values have their top bit set and need a leading 00, hence length 21; a low s does not,
        // hence 20.
        string json = $$"""{"publicKey":"{{PublicKey}}","scheme":"SIGNATURE_SCHEME_TK_API_P256","signature":"3045022100{{r}}0220{{s}}"}""";
        Assert.Equal(
            ("X-Stamp", Base64Url.EncodeToString(System.Text.Encoding.ASCII.GetBytes(json))),
            (stamp.StampHeaderName, stamp.StampHeaderValue));
    }

    /// <summary>
    /// The uncompressed form belongs to the same private key and is refused all the same, because
    /// the comparison is with the compressed form.
    /// </summary>
    [Theory]
    [InlineData(UncompressedKey)]
    [InlineData("no key")]
    public void A_public_key_that_does_not_belong_is_refused(string publicKey) =>
        Fails<InvalidOperationException>(
            $"public key {publicKey}, got {PublicKey}", () => new ApiKeyStamper(publicKey, PrivateKey).Stamp(""));

    [Fact]
    public void A_body_is_written_as_JavaScript_would()
    {
        // Fields left unset come out as empty strings or an empty list, while an explicit null
        // stays null.
        var request = Client.StampImportPrivateKey(new()
        {
            OrganizationId = null,
            Parameters = new() { Curve = "\"\\\n\u001f🪶", PrivateKeyName = "<é&'🪶\u2028+>" },
            GenerateAppProofs = false,
        });

        Assert.Equal("https://wallets.example/public/v1/submit/import_private_key", request.Url);
        Assert.Equal(
            """{"organizationId":null,"type":"","timestampMs":"","parameters":{"userId":"","addressFormats":[],"curve":"\"\\\n\u001f🪶","""
            + "\"encryptedBundle\":\"\",\"privateKeyName\":\"<é&'🪶\u2028+>\"},\"generateAppProofs\":false}",
            request.Body);
        // Signing the finished body again gives the same stamp, so the signature covers exactly
        // the text that is sent.
        Assert.Equal(new ApiKeyStamper(PublicKey, PrivateKey).Stamp(request.Body).StampHeaderValue, request.Stamp.StampHeaderValue);
    }

    [Fact]
    public void Half_a_surrogate_pair_is_not_signed()
    {
        // The feather takes two UTF-16 units, 0 and 1, so the lone half is at index 2. UTF-8
        // encoding would put a replacement character in its place, and the signed text would no
        // longer be the given one.
        var error = Fails<ArgumentException>(
            "parameters.addressFormats[1] has an unpaired surrogate at index 2.",
            () => Client.StampImportPrivateKey(new() { Parameters = new() { AddressFormats = ["", "🪶\ud83e"] } }));
        Assert.Equal("body", error.ParamName);
        Fails<ArgumentException>("organizationId has an unpaired surrogate at index 0.", () => Client.StampGetWhoami("\udeb6a"));
    }

    /// <summary>
    /// Loopback excuses only plain http: `ftp` is refused on localhost too.
    /// </summary>
    [Theory]
    [InlineData("http://localhost:8080", null)]
    [InlineData("http://wallets.example", "baseUrl must use https")]
    [InlineData("ftp://localhost", "baseUrl must use https")]
    [InlineData("wallets", "baseUrl must be an absolute URL")]
    public void Plain_http_is_for_loopback_only(string url, string? refusal)
    {
        // The URL is judged when the client is made, so a bad one fails before anything is
        // stamped.
        if (refusal is null) Assert.StartsWith(url, Http.FromTargetPrivateKey(PrivateKey, url).StampGetWhoami("org").Url);
        else Fails<ArgumentException>(refusal, () => Http.FromTargetPrivateKey(PrivateKey, url));
    }
}
