/*
 * Turns a session token into its claims, or throws. Validate settles the shape and the signature
 * before it decodes the payload, so that no claim is read from a token the notarizer did not sign.
 * The nbf and exp claims are then compared with one reading of the clock. ReadNumericDate reports
 * a missing or bad date through its result, and its callers here turn that into a null or an
 * exception.
 */
using System.Text;
using System.Text.Json;
using Quillmoor.KeyService;

namespace Turnkey;

public static partial class Crypto
{
    /// <summary>The whole check of a session token: shape, signature and times.</summary>
    public static class SessionJwt
    {
        /// <summary>
        /// Malformed is kept apart from Absent so that an unreadable nbf or iat refuses the token
        /// instead of passing as one that was left out.
        /// </summary>
        public enum NumericDateClaim { Absent = 0, Malformed = 1, Present = 2 }

        public sealed class Claims
        {
            /// <summary>
            /// Null when the claim is missing or not a JSON string. Validate does not refuse the
            /// token for that, so a caller that relies on one of these texts must check it.
            /// </summary>
            public string? OrganizationId { get; set; }
            public string? UserId { get; set; }
            public string? PublicKey { get; set; }
            public string? SessionType { get; set; }
            public DateTimeOffset ExpiresAt { get; set; }
            public DateTimeOffset? NotBefore { get; set; }
            public DateTimeOffset? IssuedAt { get; set; }
            public string PayloadJson { get; set; } = "";
        }

        public static Claims Validate(string jwt, TimeSpan? clockSkew = null, string? dangerouslyOverrideNotarizerPublicKey = null)
        {
            ArgumentNullException.ThrowIfNull(jwt);
            var skew = clockSkew ?? TimeSpan.Zero;
            if (skew < TimeSpan.Zero) throw new ArgumentOutOfRangeException(nameof(clockSkew), "clock skew must not be negative");

            string[] segments = jwt.Split('.');
            // The signature check accepts more than three parts and covers only the first two, so
            // the exact count is enforced here.
            if (segments.Length != 3) throw Invalid($"expected exactly 3 segments, got {segments.Length}");
            if (segments.Contains("")) throw Invalid("empty segment");
            if (!VerifySessionJwtSignature(jwt, dangerouslyOverrideNotarizerPublicKey)) throw Invalid("signature verification failed");

            var (json, payload) = ReadPayload(segments[1]);
            var now = SdkClock.Now;

            var notBefore = OptionalDate(payload, "nbf");
            // Subtracting two dates can't overflow, whereas adding a large skew to one could. With
            // nbf 1000 and a skew of 5 seconds, 995 passes and 994 is refused.
            if (notBefore is { } start && start - now > skew)
                throw new InvalidOperationException(
                    $"JWT is not yet valid: nbf is {start.ToUnixTimeSeconds()}, now is {now.ToUnixTimeSeconds()}.");

            // Reported but not compared with the clock. A malformed value still refuses the token.
            var issuedAt = OptionalDate(payload, "iat");
            if (ReadNumericDate(payload, "exp", out var end) != NumericDateClaim.Present)
                throw Invalid("missing or non-numeric \"exp\" claim");
            // The end is exclusive: with exp 1000 and no skew, 1000 is already expired. With a
            // skew of 5 seconds, 1004 passes and 1005 does not.
            if (now - end >= skew)
                throw new InvalidOperationException($"JWT expired: exp is {end.ToUnixTimeSeconds()}, now is {now.ToUnixTimeSeconds()}.");

            return new Claims
            {
                OrganizationId = GetStringOrNull(payload, "organization_id"),
                UserId = GetStringOrNull(payload, "user_id"),
                PublicKey = GetStringOrNull(payload, "public_key"),
                SessionType = GetStringOrNull(payload, "session_type"),
                ExpiresAt = end,
                NotBefore = notBefore,
                IssuedAt = issuedAt,
                PayloadJson = json,
            };
        }

        public static NumericDateClaim ReadNumericDate(JsonElement payload, string name, out DateTimeOffset value)
        {
            value = default;
            if (!payload.TryGetProperty(name, out var claim)) return NumericDateClaim.Absent;
            // The kind comes first because TryGetDouble throws on anything but a number. A literal
            // such as 1e999 can parse to infinity, hence the finite test.
            if (claim.ValueKind != JsonValueKind.Number || !claim.TryGetDouble(out double seconds) || !double.IsFinite(seconds))
                return NumericDateClaim.Malformed;
            // AddSeconds would throw outside this range. The upper bound is one second past the
            // last whole second and exclusive, so fractions within that last second still count.
            if (seconds < DateTimeOffset.MinValue.ToUnixTimeSeconds() || seconds >= DateTimeOffset.MaxValue.ToUnixTimeSeconds() + 1)
                return NumericDateClaim.Malformed;

            value = DateTimeOffset.UnixEpoch.AddSeconds(seconds);
            return NumericDateClaim.Present;
        }

        static (string Json, JsonElement Payload) ReadPayload(string segment)
        {
            try
            {
                string json = StrictUtf8.GetString(Base64UrlDecode(segment));
                var payload = JsonElement.Parse(json);
                // The exception thrown here matches neither catch below, so it leaves with its own
                // message.
                return payload.ValueKind == JsonValueKind.Object ? (json, payload) : throw Invalid("payload is not a JSON object");
            }
            catch (Exception error) when (error is FormatException or DecoderFallbackException)
            {
                throw Invalid("payload segment is not canonical base64url UTF-8", error);
            }
            catch (JsonException error)
            {
                throw Invalid("payload is not valid JSON", error);
            }
        }

        static DateTimeOffset? OptionalDate(JsonElement payload, string name) => ReadNumericDate(payload, name, out var date) switch
        {
            NumericDateClaim.Present => date,
            NumericDateClaim.Absent => null,
            NumericDateClaim.Malformed => throw Invalid($"\"{name}\" claim is present but not a valid NumericDate"),
        };

        static InvalidOperationException Invalid(string why, Exception? cause = null) => new($"invalid JWT: {why}", cause);
    }
}
