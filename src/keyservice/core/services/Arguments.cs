/*
 * Checks the texts that the account and key services can't work without, and builds their
 * authorization header.
 */
namespace HalvikInc.Nimbrel.Sdk.Services;

/// <summary>What the services ask of their callers.</summary>
static class Arguments
{
    /// <summary>
    /// Returns the value as given, without trimming, so the check can stand inside an assignment.
    /// </summary>
    public static string Require(string? value, string message) =>
        string.IsNullOrWhiteSpace(value) ? throw new NimbrelError(NimbrelErrorCode.InvalidArgument, message) : value;

    public static string RequireToken(string? sessionJwt) => Require(sessionJwt, "Session JWT is required");

    public static Dictionary<string, string> Bearer(string sessionJwt) => new() { ["Authorization"] = $"Bearer {sessionJwt}" };
}
