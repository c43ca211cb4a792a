using System.Text.Json.Nodes;
using Turnkey;

namespace Quillmoor.KeyService.Tests;

public class BundleTests : SdkTest
{
    Signer Enclave => Service.EnclaveSigner;

    /// <summary>
    /// Each row ties a flaw to the check that must catch it. The text for `no point` begins after
    /// the field's name, so that one row can serve both directions.
    /// </summary>
    [Theory]
    [InlineData("another signer", "expected signer key ")]
    [InlineData("another signer under the right name", "failed to verify enclave signature: {")]
    [InlineData("no signature", "failed to verify enclave signature: {")]
    [InlineData("truncated signature", "failed to verify enclave signature: {")]
    [InlineData("other data", "failed to verify enclave signature: {")]
    [InlineData("another organization", "organization id does not match expected value. Expected: org. Found: Org.")]
    [InlineData("no point", "\" in bundle signed data")]
    public void A_bundle_that_is_not_the_enclaves_for_us_is_refused_both_ways(string flaw, string message)
    {
        var signer = flaw.StartsWith("another signer") ? new Signer() : Enclave;
        string? point = flaw == "no point" ? null : UncompressedKey;
        string organizationId = flaw == "another organization" ? "Org" : "org";
        // Carries the points for both directions, `targetPublic` for import and `encappedPublic`
        // for export, so the same envelope can be tried both ways.
        var envelope = JsonNode.Parse(signer.Bundle(new { organizationId, userId = "user", targetPublic = point, encappedPublic = point }));
        Assert.NotNull(envelope);
        // The name now matches while the signature is still the other signer's, so the refusal
        // must come from the signature.
        if (flaw == "another signer under the right name") envelope["enclaveQuorumPublic"] = Enclave.PublicKey;
        if (flaw == "no signature") envelope["dataSignature"] = "";
        // Two hexadecimal characters are one byte, so the text stays well formed and only the
        // signature is short.
        if (flaw == "truncated signature") envelope["dataSignature"] = envelope.Text("dataSignature")[..^2];
        // Read as hexadecimal, `20` is a space, which JSON allows at its end, so the signature
        // alone can reveal the change.
        if (flaw == "other data") envelope["data"] = envelope.Text("data") + "20";

        Fails<InvalidOperationException>(message, () => Import(envelope.ToJsonString()));
        // Export reports the same reason behind a prefix of its own: `Fails` finds the reason
        // inside, and the outer assertion pins the beginning.
        Assert.StartsWith(
            "Error decrypting bundle: ", Fails<InvalidOperationException>(message, () => Export(envelope.ToJsonString())).Message);
    }

    [Fact]
    public void An_import_bundle_must_name_this_user_and_a_real_point()
    {
        Fails<InvalidOperationException>("Expected: user. Found: User.", () => Import(ImportBundle(Enclave, "User")));
        // The signature is good, and the point has the right length and prefix. With the last byte
        // of y changed from 99 to 00 it is off the curve, so only a check of the point refuses it.
        Assert.Throws<ArgumentException>(() => Import(ImportBundle(Enclave, point: UncompressedKey[..^2] + "00")));
    }

    [Fact]
    public void An_override_takes_the_signers_place()
    {
        var other = new Signer();
        // The point is 04 and 64 bytes. The ciphertext is 18 bytes, or 36 characters: two for the
        // key `abcd` and 16 for the tag.
        Assert.Matches(
            """^\{"encappedPublic":"04[0-9a-f]{128}","ciphertext":"[0-9a-f]{36}"\}$""", Import(ImportBundle(other), other.PublicKey));
        // The override replaces the enclave's key rather than adding to it, so the usual signer is
        // now refused.
        Fails<InvalidOperationException>("expected signer key", () => Import(ImportBundle(Enclave), other.PublicKey));
    }

    [Fact]
    public void A_key_is_read_in_its_format_or_else_as_hexadecimal()
    {
        List<string> warnings = [];
        // The hook is static and would outlive this test, so it is set back to null below.
        Crypto.Diagnostics.OnWarning = warnings.Add;
        Assert.Equal("abcd", Hex(Crypto.DecodeKey("0xABCD", null)));
        // Only a lower-case `0x` is taken off as a prefix.
        Fails<ArgumentException>("invalid hex string", () => Crypto.DecodeKey("0XABCD", "HEXADECIMAL"));
        // In Base58 each leading `1` is one zero byte, so 63 of them decode to 63 bytes.
        Fails<InvalidOperationException>("Expected 64 bytes. Got 63.", () => Crypto.DecodeKey(new string('1', 63), "SOLANA"));
        // This text would decode to well over a thousand bytes; it is refused without an exact
        // count.
        Fails<InvalidOperationException>("Got more.", () => Crypto.DecodeKey(new string('z', 2000), "SOLANA"));
        Crypto.Diagnostics.OnWarning = null;
        // Only the null format warns; the two named ones are known.
        Assert.Equal(["invalid key format: undefined. Defaulting to HEXADECIMAL."], warnings);
    }

    [Fact]
    public void An_export_opens_only_whole_and_with_its_key()
    {
        string phrase = Enclave.ExportBundle("org", UncompressedKey, [.. "heather wren quill"u8]);
        Assert.Equal("heather wren quill", Export(phrase, "SOLANA", asPhrase: true));

        // The phrase is 18 bytes long. As a phrase it opened whatever the format, but as a Solana
        // key it must be 32 bytes.
        Fails<InvalidOperationException>("Expected 32 bytes. Got 18.", () => Export(phrase, "SOLANA"));
        Fails<InvalidOperationException>("Error decrypting bundle: ", () => Export(phrase[..^10]));
        // The byte ff occurs nowhere in valid UTF-8, so it decrypts but cannot become a phrase.
        Fails<InvalidOperationException>(
            "Error decrypting", () => Export(Enclave.ExportBundle("org", UncompressedKey, [0xff]), asPhrase: true));
        // Properly signed but sealed to another key, so it gets as far as decryption and fails
        // there.
        Fails<InvalidOperationException>("hpkeDecrypt", () => Export(Enclave.ExportBundle("org", new Signer().PublicKey, [1])));
    }

    [Fact]
    public void A_credential_bundle_gives_the_key_to_stamp_with()
    {
        var target = Crypto.GenerateP256KeyPair();
        var (enc, ciphertext) = PeerCrypto.Seal(Bytes(target.PublicKeyUncompressed), Bytes(PrivateKey));
        // The layout is the compressed encapsulated key, 33 bytes, then the ciphertext, all in
        // Base58Check.
        string bundle = Encoding.Base58CheckEncode([.. Crypto.CompressRawPublicKey(enc), .. ciphertext]);

        var request = Http.GetHttpClient(bundle, target.PrivateKey).StampGetWhoami("org");
        Assert.Equal(($"{StandInEnclave.Url}/public/v1/query/whoami", """{"organizationId":"org"}"""), (request.Url, request.Body));
        // The stamp names the public half of the sealed key, which shows that the client signs
        // with that key and not with `target`.
        Assert.Contains(PublicKey, Encoding.DecodeBase64UrlToString(request.Stamp.StampHeaderValue));

        Fails<ArgumentException>("too long: 1025 characters", () => Crypto.DecryptCredentialBundle(new string('0', 1025), PrivateKey));
        // A public key alone is 33 bytes, which leaves nothing for the ciphertext.
        Fails<InvalidOperationException>(
            "\"Error decrypting bundle:\", Bundle size 33 is too low.",
            () => Crypto.DecryptCredentialBundle(Encoding.Base58CheckEncode(Bytes(PublicKey)), PrivateKey));
    }

    static string ImportBundle(Signer signer, string userId = "user", string point = UncompressedKey) =>
        signer.Bundle(new { organizationId = "org", userId, targetPublic = point });

    static string Import(string bundle, string? otherSigner = null) => Crypto.EncryptPrivateKeyToBundle(new()
    {
        PrivateKey = "abcd",
        ImportBundle = bundle,
        OrganizationId = "org",
        UserId = "user",
        DangerouslyOverrideSignerPublicKey = otherSigner,
    });

    static string Export(string bundle, string? format = null, bool asPhrase = false) => Crypto.DecryptExportBundle(new()
    {
        ExportBundle = bundle,
        EmbeddedKey = PrivateKey,
        OrganizationId = "org",
        KeyFormat = format,
        ReturnMnemonic = asPhrase,
    });
}
