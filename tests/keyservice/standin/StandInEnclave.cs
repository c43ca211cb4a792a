/*
 * Plays the wallet enclave for one user: it makes, imports and exports private keys held in
 * memory. Each request passes Accept, which checks its address, stamp, body and age before any
 * parameter is used, and whatever fails ends as a Refusal with an HTTP status. Session keys have
 * to be let in by Admit before their stamps count. An import takes two calls, InitImport for a key
 * to encrypt to and then Import with the encrypted secret.
 */
using System.Buffers.Text;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;

namespace Quillmoor.KeyService.Tests.StandIn;

/// <summary>One user's part of the wallet infrastructure: it holds the keys, and acts only on stamped requests.</summary>
sealed class StandInEnclave(Signer signer, TimeProvider clock)
{
    /// <summary>
    /// Only compared with the address named inside a request; nothing listens here.
    /// </summary>
    public const string Url = "https://wallets.quillmoor.example";

    /// <summary>
    /// Holds public keys as text, so a stamp must spell its key exactly as it was admitted, down to
    /// the case of the hex digits.
    /// </summary>
    readonly HashSet<string> sessionKeys = [];
    /// <summary>
    /// Filed under the address for a derived key and under a new id for an imported one.
    /// </summary>
    readonly Dictionary<string, byte[]> secrets = [];
    /// <summary>
    /// One import at a time: InitImport replaces the key, and a successful Import clears it.
    /// </summary>
    ECDiffieHellman? importKey;

    public string OrganizationId { get; } = Guid.NewGuid().ToString();
    public string UserId { get; } = Guid.NewGuid().ToString();

    public void Admit(string sessionKey) => sessionKeys.Add(sessionKey);

    /// <summary>Makes a key that belongs to a recovery phrase, and gives its address.</summary>
    public string DeriveKey()
    {
        // The address is random and not computed from the secret, so nothing can be checked by
        // deriving one from the other.
        string address = $"0x{RandomNumberGenerator.GetHexString(40, lowercase: true)}";
        secrets[address] = RandomNumberGenerator.GetBytes(32);
        return address;
    }

    public byte[] SecretOf(string idOrAddress) => secrets.GetValueOrDefault(idOrAddress) ?? throw new Refusal(404, "No such key");

    public string InitImport(JsonNode request)
    {
        var parameters = Accept(request, "init_import_private_key", "userId");
        Refusal.Unless(parameters.Text("userId") == UserId, 403, "Another user");
        importKey = ECDiffieHellman.Create(ECCurve.NamedCurves.nistP256);
        string targetPublic = Convert.ToHexStringLower(PeerCrypto.Uncompressed(importKey));
        // The bundle names organization and user next to the key, so that the client can tell whom
        // it is meant for.
        return signer.Bundle(new { targetPublic, organizationId = OrganizationId, userId = UserId });
    }

    /// <summary>Gives the id of the new key.</summary>
    public string Import(JsonNode request, string curve, string addressFormat)
    {
        // Shaped compares the names in order, so the client has to send its members in just this
        // order.
        var parameters = Accept(request, "import_private_key", "userId", "addressFormats", "curve", "encryptedBundle", "privateKeyName");
        Refusal.Unless(parameters.Text("userId") == UserId, 403, "Another user");
        Refusal.Unless(parameters.Text("curve") == curve, 400, "Wrong curve");
        // Compares the whole array as JSON text, so a second format is refused as well as a wrong
        // one.
        Refusal.Unless(parameters.Member("addressFormats").ToJsonString() == $"[\"{addressFormat}\"]", 400, "Wrong address format");
        Refusal.Unless(importKey is not null, 400, "No import was started");

        var bundle = JsonNode.Parse(parameters.Text("encryptedBundle")).Shaped("encappedPublic", "ciphertext");
        byte[] key = PeerCrypto.Open(
            importKey, Convert.FromHexString(bundle.Text("encappedPublic")), Convert.FromHexString(bundle.Text("ciphertext")));
        Refusal.Unless(key.Length == 32, 400, "No private key");

        // Cleared only once the secret is accepted. A refused import can be tried again with the
        // same key, while a second one after a success needs a new InitImport.
        importKey = null;
        string id = Guid.NewGuid().ToString();
        secrets[id] = key;
        return id;
    }

    public string ExportPrivateKey(JsonNode request) => Export(request, "export_private_key", "privateKeyId");

    public string ExportWalletAccount(JsonNode request) => Export(request, "export_wallet_account", "address");

    /// <summary>
    /// The activity's name sets both the address and the type that Accept expects, and keyName
    /// tells which parameter holds the id or address.
    /// </summary>
    string Export(JsonNode request, string activity, string keyName)
    {
        var parameters = Accept(request, activity, keyName, "targetPublicKey");
        return signer.ExportBundle(OrganizationId, parameters.Text("targetPublicKey"), SecretOf(parameters.Text(keyName)));
    }

    /// <summary>Gives the parameters of an activity whose address, stamp and body are right.</summary>
    JsonNode Accept(JsonNode request, string activity, params string[] parameterNames)
    {
        request.Shaped("body", "stamp", "url");
        Refusal.Unless(request.Text("url") == $"{Url}/public/v1/submit/{activity}", 404, "Wrong address");
        // The stamp is checked over the body's text as sent, before it is parsed, since parsing
        // and writing it again could change the signed bytes.
        CheckStamp(request.Member("stamp"), request.Text("body"));

        var body = JsonNode.Parse(request.Text("body")).Shaped("organizationId", "type", "timestampMs", "parameters");
        // The time is a string of digits in the JSON, not a number.
        var sent = DateTimeOffset.FromUnixTimeMilliseconds(long.Parse(body.Text("timestampMs"), CultureInfo.InvariantCulture));
        Refusal.Unless(body.Text("organizationId") == OrganizationId, 403, "Another organization");
        // For example, export_private_key has to come with ACTIVITY_TYPE_EXPORT_PRIVATE_KEY.
        Refusal.Unless(body.Text("type") == $"ACTIVITY_TYPE_{activity.ToUpperInvariant()}", 400, "Wrong type");
        // The clock may differ either way by less than a minute: 59 seconds pass, 60 do not.
        Refusal.Unless((clock.GetUtcNow() - sent).Duration() < TimeSpan.FromMinutes(1), 400, "Stale");
        return body["parameters"].Shaped(parameterNames);
    }

    void CheckStamp(JsonNode header, string body)
    {
        Refusal.Unless(header.Text("stampHeaderName") == "X-Stamp", 401, "No stamp");
        var stamp = JsonNode.Parse(Base64Url.DecodeFromChars(header.Text("stampHeaderValue"))).Shaped("publicKey", "scheme", "signature");
        Refusal.Unless(stamp.Text("scheme") == "SIGNATURE_SCHEME_TK_API_P256", 401, "Wrong scheme");
        // The stamper must be known first, as a valid signature alone only proves that someone
        // holds the key named in the stamp.
        Refusal.Unless(sessionKeys.Contains(stamp.Text("publicKey")), 401, "Unknown stamper");

        using var key = ECDsa.Create(PeerCrypto.PointOf(Convert.FromHexString(stamp.Text("publicKey"))));
        byte[] signature = Convert.FromHexString(stamp.Text("signature"));
        bool holds =
            key.VerifyData(Encoding.UTF8.GetBytes(body), signature, HashAlgorithmName.SHA256, DSASignatureFormat.Rfc3279DerSequence);
        Refusal.Unless(holds, 401, "Wrong stamp");
    }
}
