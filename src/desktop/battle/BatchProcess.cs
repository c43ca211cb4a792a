namespace Quillmoor.Desktop;

/// <summary>A process for battles by the thousand, on all cores.</summary>
/// <remarks>
/// The collector stops every thread after each 4 to 6 MB. That suits the game, but eight cores of battles fill it in under a millisecond
/// and then mostly wait. The runtime takes a larger size only from the environment that it starts in, not from runtimeconfig.json.
/// </remarks>
static class BatchProcess
{
    const string YoungHeapSetting = "DOTNET_GCgen0size";
    const int YoungHeapBytes = 256 << 20;

    public static bool IsThisOne => Environment.GetEnvironmentVariable(YoungHeapSetting) is not null;

    /// <summary>Runs a command there, on our console, and answers its exit code.</summary>
    public static int Run(IEnumerable<string> words)
    {
        var start = ThisProgram.With(words);
        start.Environment[YoungHeapSetting] = $"{YoungHeapBytes:X}";
        start.Environment["DOTNET_TieredPGO"] = "1";
        using var process = ThisProgram.Start(start);
        AppDomain.CurrentDomain.ProcessExit += End;
        process.WaitForExit();
        AppDomain.CurrentDomain.ProcessExit -= End;
        return process.ExitCode;

        void End(object? sender, EventArgs exit) => process.Kill();
    }
}
