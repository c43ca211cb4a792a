using System.Diagnostics;

namespace Quillmoor.Api;

/// <summary>Tells developers how bundles come, and why one does not. A release build leaves these lines out.</summary>
static class AssetSystemLogger
{
    [Conditional("DEBUG")]
    public static void Log(string message) => Engine.Log.Info(message);

    /// <summary>Only a warning, because the caller tries again.</summary>
    [Conditional("DEBUG")]
    public static void Error(string message) => Engine.Log.Warning(message);
}
