namespace Quillmoor.Shell;

/// <summary>Where this installation's crash reports go, and under which environment they are filed.</summary>
static class SentryOptionsConfiguration
{
    const string Environment = "prd";

    /// <summary>Starts a sender with these options; null if there is no address.</summary>
    public static CrashReportSender? ApplyToSdk() =>
        GameSettings.Current.CrashReportUrl is { } address ? new(address, Environment, Stage.Current.Platform) : null;
}
