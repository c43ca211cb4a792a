using System.Diagnostics;
using Quillmoor.Desktop;

namespace Quillmoor.Tests;

/// <summary>The program as a process of its own, which a test can wait for or kill.</summary>
sealed class ProgramProcess : IDisposable
{
    readonly Process process;

    /// <param name="proxy">The address through which it is to reach a server that is not its own.</param>
    /// <param name="isOneOfMany">It keeps to one core, which costs a quarter less, and lets whoever else needs that go first.</param>
    public ProgramProcess(string[] arguments, string? proxy = null, bool isOneOfMany = false)
    {
        string host = Environment.GetEnvironmentVariable("DOTNET_HOST_PATH") ?? "dotnet";
        var start = new ProcessStartInfo(host, [typeof(Play).Assembly.Location, .. arguments])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        if (proxy is not null) (start.Environment["http_proxy"], start.Environment["no_proxy"]) = (proxy, "");
        if (isOneOfMany) start.Environment["DOTNET_PROCESSOR_COUNT"] = "1";
        process = Process.Start(start) ?? throw new InvalidOperationException("The program did not start.");
        if (isOneOfMany) process.PriorityClass = ProcessPriorityClass.BelowNormal;
    }

    /// <summary>The server alone; it takes requests when this returns.</summary>
    public static ProgramProcess Serve(string dataFolder, int port, out string address)
    {
        var server = new ProgramProcess(["serve", "--port", $"{port}", "--data", dataFolder]);
        address = server.process.StandardOutput.ReadLine()?.Split(' ')[^1]
            ?? throw new InvalidOperationException(server.process.StandardError.ReadToEnd());
        return server;
    }

    public async Task<(int Code, string Output)> Outcome()
    {
        string[] outputs = await Task.WhenAll(process.StandardOutput.ReadToEndAsync(), process.StandardError.ReadToEndAsync());
        await process.WaitForExitAsync();
        return (process.ExitCode, string.Concat(outputs));
    }

    public void Kill()
    {
        process.Kill();
        process.WaitForExit();
    }

    public void Dispose()
    {
        Kill();
        process.Dispose();
    }
}
