using Quillmoor.Engine;
using Quillmoor.Server;

namespace Quillmoor.Desktop;

/// <summary>The local server alone, until the program is told to stop.</summary>
static class ServeCommand
{
    const int UsualPort = 8080;

    public static int Run(CommandLine line)
    {
        int port = line.Number("--port") ?? UsualPort;
        string data = line.Option("--data") ?? Folders.OfSystem(Launch.Title).Sub("serve").Data;
        bool isForDevelopers = line.Flag("--dev");
        line.End();
        if (port is < 0 or > ushort.MaxValue) throw new UsageException($"There is no port {port}.");

        // They outlive the server, which has much to save: a terminal that closes says so twice.
        using var ended = new ManualResetEventSlim();
        using var signals = new StopSignals(ended.Set);
        try
        {
            ProgramFiles.RequireAll(AppContext.BaseDirectory);
            using var server = LocalServer.Start(new ServerSettings(data, AppContext.BaseDirectory, TimeProvider.System, Seed: null)
            {
                Port = port,
                IsForDevelopers = isForDevelopers,
                PasswordPrefix = SettingsFile.Read(AppContext.BaseDirectory).PasswordPrefix,
                Report = ErrorOutput.WriteLine,
                Warn = ErrorOutput.WriteLine,
            });
            Console.WriteLine($"Serving at {server.Address}");
            ended.Wait();
            return 0;
        }
        catch (Exception trouble) when (StartFailure.IsOfFiles(trouble))
        {
            ErrorOutput.WriteLine($"The server can't start: {trouble.Message}");
            return 1;
        }
    }
}
