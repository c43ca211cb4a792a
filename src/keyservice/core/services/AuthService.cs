/*
 * Runs a login by one-time password in two requests. The caller takes the OtpId from the answer to
 * InitOtpLoginAsync and passes it to CompleteOtpLoginAsync with the code. The second call gets a
 * P-256 key pair, sends only the public key, and returns the answer together with both keys. The
 * token is passed on as received; checking it is the work of SessionJwt.
 */
using HalvikInc.Nimbrel.Sdk.Models;
using HalvikInc.Nimbrel.Sdk.Utils;
using Microsoft.Extensions.Logging;
using Microsoft.Extensions.Logging.Abstractions;
using Turnkey;

namespace HalvikInc.Nimbrel.Sdk.Services;

/// <summary>The two calls of a login by one-time password. It remembers nothing between them.</summary>
sealed class AuthService(
    string apiUrl, string projectApiKey, INimbrelHttpClient? http = null, Func<Crypto.KeyPair?>? newKeyPair = null, ILogger? logger = null)
{
    readonly INimbrelHttpClient http = http ?? new DefaultNimbrelHttpClient(apiUrl, projectApiKey);
    /// <summary>
    /// A generator that is passed in may return null, which CompleteOtpLoginAsync reports as a
    /// failed login.
    /// </summary>
    readonly Func<Crypto.KeyPair?> newKeyPair = newKeyPair ?? Crypto.GenerateP256KeyPair;
    readonly ILogger logger = logger ?? NullLogger.Instance;

    public async Task<InitOtpLoginResponse?> InitOtpLoginAsync(string? email, CancellationToken cancellation = default)
    {
        logger.LogInformation("Starting init OTP login");
        // The null stands where other services pass their bearer header: there is no session yet.
        var answer = await http.PostAsync<InitOtpLoginRequest, InitOtpLoginResponse>(
            "public-api/v1/auth/otp/init-login", new InitOtpLoginRequest { Email = email }, null, cancellation).ConfigureAwait(false);
        logger.LogInformation("Init OTP login successful");
        return answer;
    }

    /// <summary>Makes a key pair for this login. The token is bound to its public half; the private half never leaves the device.</summary>
    public async Task<CompleteOtpLoginResult> CompleteOtpLoginAsync(
        string? email, string? otpId, string? otpCode, bool signup, CancellationToken cancellation = default)
    {
        // Only the two flags are logged; the email, the code and the keys stay out.
        logger.LogInformation("Starting complete OTP login (signup={Signup})", signup);
        // The pair must exist before the request, which carries its public key. The generator runs
        // on each call, so store the pair returned with a token, not one from an earlier try.
        var pair = newKeyPair() ?? throw Failed("Failed to generate P256 key pair for OTP login");

        var request = new CompleteOtpLoginRequest
        {
            Email = email,
            OtpId = otpId,
            OtpCode = otpCode,
            TargetPublicKey = pair.PublicKey,
            Signup = signup,
        };
        var answer = await http.PostAsync<CompleteOtpLoginRequest, CompleteOtpLoginResponse>(
            "public-api/v1/auth/otp/complete-login", request, null, cancellation).ConfigureAwait(false);
        // An empty answer is an error here, while InitOtpLoginAsync hands it on to its caller.
        if (answer is null) throw Failed("Complete OTP login response was empty");

        logger.LogInformation("Complete OTP login successful (isNewUser={IsNewUser})", answer.IsNewUser);
        // Copied field by field, so a property added to OtpLogin must be added here too, or it is
        // lost.
        return new CompleteOtpLoginResult
        {
            User = answer.User,
            SessionJwt = answer.SessionJwt,
            IsNewUser = answer.IsNewUser,
            AccountSource = answer.AccountSource,
            Account = answer.Account,
            AccountAddresses = answer.AccountAddresses,
            KeyPair = new KeyPair { PublicKey = pair.PublicKey, PrivateKey = pair.PrivateKey },
        };
    }

    static NimbrelError Failed(string message) => new(NimbrelErrorCode.AuthenticationFailed, message);
}
