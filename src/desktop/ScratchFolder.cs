namespace Quillmoor.Desktop;

/// <summary>Takes in all temporary files of a command, and goes with it, also when that is stopped.</summary>
sealed class ScratchFolder : IDisposable
{
    const int StoppedByHand = 130, Attempts = 5;

    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("quillmoor-");
    readonly StopSignals signals;

    ScratchFolder()
    {
        Environment.SetEnvironmentVariable(OperatingSystem.IsWindows() ? "TMP" : "TMPDIR", folder.FullName);
        signals = new StopSignals(() =>
        {
            Delete();
            Environment.Exit(StoppedByHand);
        });
    }

    public static Func<CommandLine, int> For(Func<CommandLine, int> command) => line =>
    {
        using var scratch = new ScratchFolder();
        return command(line);
    };

    public void Dispose()
    {
        Delete();
        signals.Dispose();
    }

    void Delete()
    {
        for (int attempt = 0; attempt < Attempts && Directory.Exists(folder.FullName); attempt++)
        {
            try
            {
                folder.Delete(recursive: true);
            }
            catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
            {
                // A stopped command is still writing.
            }
        }
    }
}
