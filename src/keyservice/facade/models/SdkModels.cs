/*
 * Holds what the SDK's authentication, import and export calls give back, filled by DtoMapper. The
 * types whose text form prints their fields pass tokens, private keys and export bundles through
 * Redaction, so a new secret field needs the same care there.
 */
using Nimbrel.Models.Api;
using Nimbrel.Utils;

namespace Nimbrel.Models.Sdk;

public sealed class AuthenticatedData
{
    public string email = "";
    public string? sessionJwt;
    public SessionJwtPayload? sessionJwtPayload;

    public override string ToString() => $"AuthenticatedData(email={EmailRedaction.Reduce(email)}, sessionJwt={Redaction.Of(sessionJwt)})";
}

public sealed class CompleteOtpLoginResult : OtpLogin
{
    public KeyPair? keyPair;

    /// <summary>
    /// The pair is printed through its own ToString, which hides the private key; a null pair
    /// prints as nothing.
    /// </summary>
    public override string ToString() =>
        $"CompleteOtpLoginResult(isNewUser={isNewUser}, sessionJwt={Redaction.Of(sessionJwt)}, keyPair={keyPair})";
}

public sealed class KeyPair(string? publicKey, string? privateKey)
{
    public string? publicKey = publicKey;
    public string? privateKey = privateKey;

    public KeyPair() : this(null, null) { }

    public override string ToString() => $"KeyPair(publicKey={publicKey}, privateKey={Redaction.Of(privateKey)})";
}

public sealed class InitImportPrivateKeyResult
{
    public string importBundle = "";
    public string organizationId = "";
    public string userId = "";
}

public sealed class CompleteImportPrivateKeyResult
{
    /// <summary>
    /// The defaults spare callers a null check on a result built by hand. MapCompleteImport
    /// replaces all three.
    /// </summary>
    public AccountResponse account = new();
    public AccountAddressResponse accountAddress = new();
    public AccountSourceResponse accountSource = new();
}

public sealed class ExportPrivateKeyResult
{
    public string exportBundle = "";
    public string organizationId = "";

    public override string ToString() =>
        $"ExportPrivateKeyResult(organizationId={organizationId}, exportBundle={Redaction.Of(exportBundle)})";
}
