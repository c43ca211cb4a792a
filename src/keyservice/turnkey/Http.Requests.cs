/*
 * Holds the shapes of the requests that Http writes as JSON, and of the stamped result it hands
 * back. Each activity pairs a body type with its own parameters type, and the members common to
 * activities sit in the generic base. Through Texts, the parameters hand their strings to Http,
 * which checks them before anything is signed.
 */
using System.Text.Json.Serialization;

namespace Turnkey;

// The order of the properties is the order on the wire.
public sealed partial class Http
{
    public sealed class SignedRequest
    {
        /// <summary>Exactly the text that was stamped.</summary>
        public string Body { get; set; } = "";

        public Stamp Stamp { get; set; } = new();
        public string Url { get; set; } = "";
    }

    /// <summary>
    /// Filled from the stamper's result: the header, by name and value, that must go out with the
    /// body.
    /// </summary>
    public sealed class Stamp
    {
        public string StampHeaderName { get; set; } = "";
        public string StampHeaderValue { get; set; } = "";
    }

    public sealed class WhoamiRequestBody
    {
        public string? OrganizationId { get; set; } = "";
    }

    /// <summary>
    /// The new() constraint lets Parameters start as an object. If a caller sets it to null, Http
    /// has no parameter texts to check.
    /// </summary>
    public abstract class ActivityRequestBody<TParameters> where TParameters : ActivityParameters, new()
    {
        public string? OrganizationId { get; set; } = "";
        public string? Type { get; set; } = "";
        public string? TimestampMs { get; set; } = "";
        public TParameters? Parameters { get; set; } = new();

        /// <summary>
        /// Null leaves the member out, while false is written, so the two give different bodies and
        /// thus need different stamps.
        /// </summary>
        [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
        public bool? GenerateAppProofs { get; set; }
    }

    /// <summary>
    /// A string property added to a subclass must also be listed in its Texts. Otherwise Http signs
    /// it without looking for unpaired surrogates, and the compiler won't notice.
    /// </summary>
    public abstract class ActivityParameters
    {
        /// <summary>Every text that will be signed, with its name on the wire.</summary>
        internal abstract IEnumerable<(string Name, string? Text)> Texts();
    }

    public sealed class InitImportPrivateKeyRequestBody : ActivityRequestBody<InitImportPrivateKeyParameters>;

    public sealed class ImportPrivateKeyRequestBody : ActivityRequestBody<ImportPrivateKeyParameters>;

    public sealed class ExportPrivateKeyRequestBody : ActivityRequestBody<ExportPrivateKeyParameters>;

    public sealed class ExportWalletAccountRequestBody : ActivityRequestBody<ExportWalletAccountParameters>;

    public sealed class InitImportPrivateKeyParameters : ActivityParameters
    {
        public string? UserId { get; set; } = "";

        internal override IEnumerable<(string, string?)> Texts() => [("userId", UserId)];
    }

    public sealed class ImportPrivateKeyParameters : ActivityParameters
    {
        public string? UserId { get; set; } = "";
        /// <summary>
        /// The array and its entries may be null: a null array yields no texts, and a null entry
        /// passes the check.
        /// </summary>
        public string?[]? AddressFormats { get; set; } = [];
        public string? Curve { get; set; } = "";
        public string? EncryptedBundle { get; set; } = "";
        public string? PrivateKeyName { get; set; } = "";

        /// <summary>
        /// The names serve error messages only, so changing one here does not change the JSON. The
        /// second format is reported as parameters.addressFormats[1]. The order decides merely
        /// which bad text is reported first.
        /// </summary>
        internal override IEnumerable<(string, string?)> Texts() =>
        [
            ("userId", UserId),
            ("curve", Curve),
            ("encryptedBundle", EncryptedBundle),
            ("privateKeyName", PrivateKeyName),
            .. (AddressFormats ?? []).Select((format, index) => ($"addressFormats[{index}]", format)),
        ];
    }

    public sealed class ExportPrivateKeyParameters : ActivityParameters
    {
        public string? PrivateKeyId { get; set; } = "";
        public string? TargetPublicKey { get; set; } = "";

        internal override IEnumerable<(string, string?)> Texts() => [("privateKeyId", PrivateKeyId), ("targetPublicKey", TargetPublicKey)];
    }

    public sealed class ExportWalletAccountParameters : ActivityParameters
    {
        public string? Address { get; set; } = "";
        public string? TargetPublicKey { get; set; } = "";

        internal override IEnumerable<(string, string?)> Texts() => [("address", Address), ("targetPublicKey", TargetPublicKey)];
    }
}
