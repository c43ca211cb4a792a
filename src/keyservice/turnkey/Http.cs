/*
 * Builds a request's JSON, has the stamper sign that very text, and returns both with the URL. The
 * two factories meet in WithApiKey, which derives the public key and calls the constructor.
 * Activities run through StampActivity, whoami checks its one string itself, and both end in
 * CreateSignedRequest. The strings must be checked before the JSON is written, since the writer
 * would hide a broken one.
 */
using Quillmoor.KeyService;

namespace Turnkey;

/// <summary>Writes and stamps requests to the Turnkey API. It sends nothing: the account and key service relays them.</summary>
public sealed partial class Http
{
    const string KeyRequired = "Target private key is required";

    readonly ApiKeyStamper stamper;
    readonly string baseUrl;

    public Http(ApiKeyStamper stamper, string baseUrl)
    {
        ArgumentNullException.ThrowIfNull(stamper);
        if (string.IsNullOrEmpty(baseUrl)) throw new ArgumentException("baseUrl is required", nameof(baseUrl));
        if (!Uri.TryCreate(baseUrl, UriKind.Absolute, out var uri))
            throw new ArgumentException("baseUrl must be an absolute URL", nameof(baseUrl));
        if (uri is not ({ Scheme: "https" } or { Scheme: "http", IsLoopback: true }))
            throw new ArgumentException("baseUrl must use https (plain http is allowed only for loopback hosts)", nameof(baseUrl));

        this.stamper = stamper;
        // The paths added later begin with a slash, so a base kept as "host/" would give
        // "host//public".
        this.baseUrl = baseUrl.TrimEnd('/');
    }

    /// <summary>
    /// Read from the current deployment at each call. A client keeps the URL it was built with.
    /// </summary>
    public static string DefaultBaseUrl => Deployment.Current.TurnkeyUrl;

    /// <summary>A client whose API key is the one inside a credential bundle.</summary>
    public static Http GetHttpClient(string encryptedCredentialBundle, string targetPrivateKey, string? baseUrl = null)
    {
        if (string.IsNullOrEmpty(encryptedCredentialBundle))
            throw new ArgumentException("Encrypted credential bundle is required", nameof(encryptedCredentialBundle));
        if (string.IsNullOrEmpty(targetPrivateKey)) throw new ArgumentException(KeyRequired, nameof(targetPrivateKey));
        return WithApiKey(Crypto.DecryptCredentialBundle(encryptedCredentialBundle, targetPrivateKey), baseUrl);
    }

    /// <summary>A client whose API key is the session's own.</summary>
    public static Http FromTargetPrivateKey(string targetPrivateKey, string? baseUrl = null) =>
        string.IsNullOrWhiteSpace(targetPrivateKey)
            ? throw new ArgumentException(KeyRequired, nameof(targetPrivateKey))
            : WithApiKey(targetPrivateKey, baseUrl);

    public SignedRequest StampGetWhoami(string organizationId)
    {
        // Refused here because the body's own default is an empty string, which would otherwise be
        // signed without complaint.
        if (string.IsNullOrEmpty(organizationId)) throw new ArgumentException("Organization ID is required", nameof(organizationId));
        RequireWellFormedUtf16(organizationId, "organizationId", nameof(organizationId));
        string body = TurnkeyJsonContext.Write(new WhoamiRequestBody { OrganizationId = organizationId });
        return CreateSignedRequest($"{baseUrl}/public/v1/query/whoami", body);
    }

    public SignedRequest StampInitImportPrivateKey(InitImportPrivateKeyRequestBody body) => StampActivity("init_import_private_key", body);

    public SignedRequest StampImportPrivateKey(ImportPrivateKeyRequestBody body) => StampActivity("import_private_key", body);

    public SignedRequest StampExportPrivateKey(ExportPrivateKeyRequestBody body) => StampActivity("export_private_key", body);

    public SignedRequest StampExportWalletAccount(ExportWalletAccountRequestBody body) => StampActivity("export_wallet_account", body);

    /// <summary>
    /// Deriving the public key from the private one means that a caller can't pass a pair that
    /// doesn't match. Only a null baseUrl selects the default; an empty one reaches the constructor
    /// and throws.
    /// </summary>
    static Http WithApiKey(string privateKey, string? baseUrl)
    {
        string publicKey = Encoding.Uint8ArrayToHexString(Crypto.GetPublicKey(privateKey));
        return new Http(new ApiKeyStamper(publicKey, privateKey.ToLowerInvariant()), baseUrl ?? DefaultBaseUrl);
    }

    /// <summary>
    /// The name becomes the last part of the path. The body's Type is sent as the caller set it and
    /// is not compared with the name.
    /// </summary>
    SignedRequest StampActivity<TParameters>(string name, ActivityRequestBody<TParameters> body)
        where TParameters : ActivityParameters, new()
    {
        ArgumentNullException.ThrowIfNull(body);
        ValidateWireStrings(body);
        return CreateSignedRequest($"{baseUrl}/public/v1/submit/{name}", TurnkeyJsonContext.Write(body));
    }

    SignedRequest CreateSignedRequest(string url, string bodyJson)
    {
        // The stamp covers these exact characters. Writing the object a second time for Body could
        // yield other text, and the signature would no longer match.
        var stamp = stamper.Stamp(bodyJson);
        return new SignedRequest
        {
            Body = bodyJson,
            Stamp = new Stamp { StampHeaderName = stamp.StampHeaderName, StampHeaderValue = stamp.StampHeaderValue },
            Url = url,
        };
    }

    static void ValidateWireStrings<TParameters>(ActivityRequestBody<TParameters> body) where TParameters : ActivityParameters, new()
    {
        RequireWellFormedUtf16(body.OrganizationId, "organizationId", nameof(body));
        RequireWellFormedUtf16(body.Type, "type", nameof(body));
        RequireWellFormedUtf16(body.TimestampMs, "timestampMs", nameof(body));
        // Null parameters count as an empty list, and a null text passes, as it has no characters
        // to check.
        foreach (var (name, text) in body.Parameters?.Texts() ?? []) RequireWellFormedUtf16(text, $"parameters.{name}", nameof(body));
    }

    static void RequireWellFormedUtf16(string? value, string memberName, string parameterName)
    {
        // With a null value the comparison is false, so the loop doesn't run.
        for (int i = 0; i < value?.Length; i++)
        {
            // A proper pair is stepped over as a whole, so its second half isn't taken for a lone
            // one. A high surrogate at the very end has no partner and throws.
            if (char.IsSurrogatePair(value, i)) i++;
            else if (char.IsSurrogate(value[i]))
                throw new ArgumentException(
                    $"cannot sign a request containing ill-formed UTF-16: {memberName} has an unpaired surrogate at index {i}. "
                    + "The JSON writer would replace it with U+FFFD, so the signed body would not match the value supplied.",
                    parameterName);
        }
    }
}
