/*
 * Gathers errors and warnings while settings are checked; only errors make the result invalid.
 */
namespace Nimbrel.Settings;

/// <summary>What is wrong with the settings, in the order in which it was found.</summary>
public sealed class ValidationResult
{
    public bool IsValid => Errors is [];
    public string[] Errors { get; private set; } = [];
    public string[] Warnings { get; private set; } = [];

    /// <summary>
    /// Builds a new array, so one that a caller already holds doesn't change.
    /// </summary>
    public void AddError(string error) => Errors = [.. Errors, error];

    public void AddWarning(string warning) => Warnings = [.. Warnings, warning];

    /// <summary>
    /// With 2 errors and 1 warning the first three arms fail, and the last gives "2 error(s), 1
    /// warning(s)".
    /// </summary>
    public string GetSummary() => (Errors.Length, Warnings.Length) switch
    {
        (0, 0) => "All settings are valid",
        (var errors, 0) => $"{errors} error(s)",
        (0, var warnings) => $"{warnings} warning(s)",
        var (errors, warnings) => $"{errors} error(s), {warnings} warning(s)",
    };
}
