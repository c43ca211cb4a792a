using System.Collections.Concurrent;
using System.Net.Http.Json;

namespace Quillmoor.Shell;

/// <summary>Posts crash reports as JSON, from any thread, without making anybody wait.</summary>
sealed class CrashReportSender(Uri address, string environment, Platform platform) : IDisposable
{
    readonly System.Net.Http.HttpClient client = new(platform.Http, disposeHandler: false);

    // A mistake in the frame loop is thrown thirty times a second, and worth one report.
    readonly ConcurrentDictionary<string, bool> sent = [];

    public void Send(Exception crash, string? userId)
    {
        string trace = crash.ToString();
        if (sent.TryAdd(trace, true)) _ = Post(new Report(environment, platform.Device.AppVersion, platform.Device.System, userId, trace));
    }

    public void Dispose() => client.Dispose();

    async Task Post(Report report)
    {
        try
        {
            using var answer = await client.PostAsJsonAsync(address, report);
            answer.EnsureSuccessStatusCode();
        }
        catch (Exception trouble) when (trouble is System.Net.Http.HttpRequestException or OperationCanceledException)
        {
            Log.Warning($"A crash report did not get through: {trouble.Message}");
        }
    }

    sealed record Report(string Environment, string Release, string System, string? UserId, string Exception);
}
