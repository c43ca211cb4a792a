using System.Collections.Concurrent;
using System.Net.Http.Headers;
using System.Text.Json;

namespace Quillmoor.Shell;

/// <summary>Posts crash reports as JSON, from any thread, without making anybody wait.</summary>
sealed class CrashReportSender(Uri address, string environment, Platform platform) : IDisposable
{
    readonly System.Net.Http.HttpClient client = new(platform.Http, disposeHandler: false);
    readonly string lastReport = Path.Combine(platform.Folders.Data, "crash.json");

    // A mistake in the frame loop is thrown thirty times a second, and worth one report.
    readonly ConcurrentDictionary<string, bool> sent = [];

    public void Send(Exception crash, string? userId)
    {
        if (sent.TryAdd(crash.ToString(), true)) _ = Post(Describe(crash, userId));
    }

    /// <summary>Leaves the report for <see cref="SendKept"/>, at the next start.</summary>
    public void Keep(Exception crash, string? userId)
    {
        try
        {
            SafeFile.Write(lastReport, Describe(crash, userId));
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
        {
            // The log has the crash too.
        }
    }

    public void SendKept()
    {
        if (File.Exists(lastReport)) _ = PostKept();
    }

    public void Dispose() => client.Dispose();

    async Task PostKept()
    {
        try
        {
            if (await Post(File.ReadAllBytes(lastReport))) File.Delete(lastReport);
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The report of the last crash stays where it is: {trouble.Message}");
        }
    }

    /// <returns>Whether it got through.</returns>
    async Task<bool> Post(byte[] report)
    {
        try
        {
            using var body = new System.Net.Http.ByteArrayContent(report);
            body.Headers.ContentType = new MediaTypeHeaderValue("application/json");
            using var answer = await client.PostAsync(address, body);
            answer.EnsureSuccessStatusCode();
            return true;
        }
        catch (Exception trouble) when (trouble is System.Net.Http.HttpRequestException or OperationCanceledException)
        {
            Log.Warning($"A crash report did not get through: {trouble.Message}");
            return false;
        }
    }

    byte[] Describe(Exception crash, string? userId) => JsonSerializer.SerializeToUtf8Bytes(
        new Report(environment, platform.Device.AppVersion, platform.Device.System, userId, crash.ToString()), JsonSerializerOptions.Web);

    sealed record Report(string Environment, string Release, string System, string? UserId, string Exception);
}
