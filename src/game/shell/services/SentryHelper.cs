namespace Quillmoor.Shell;

/// <summary>Decides which crashes are reported: all until the operation config is known, then those of listed scenes and players.</summary>
public sealed class SentryHelper : Singleton<SentryHelper>, IDisposable
{
    CrashReportSender? sender;
    string[] reportedScenes = [];
    int[] reportedUsers = [];
    bool isEnabled = true;
    string? userId;

    /// <summary>Does nothing in an installation that has no address for reports.</summary>
    public void Initialize()
    {
        if (sender is not null || SentryOptionsConfiguration.ApplyToSdk() is not { } started) return;
        sender = started;
        started.SendKept();
        Log.Written += Report;
        AppDomain.CurrentDomain.UnhandledException += KeepLast;
        Hub.SceneLoader.Loaded += OnSceneLoaded;
    }

    public void SetUser() => userId = $"{SaveData.Instance.UserData.UserId}";

    public void ChangeSentryEnabled(bool enabled) => isEnabled = enabled;

    public void SetSentryLogOutputScenes(string sceneNames) => reportedScenes = sceneNames.Split(',');

    public void SetSentryLogOutputUserIds(string userIds) => reportedUsers = NumberList.Parse(userIds);

    public void Dispose()
    {
        Log.Written -= Report;
        AppDomain.CurrentDomain.UnhandledException -= KeepLast;
        sender?.Dispose();
    }

    void OnSceneLoaded(string scene) =>
        isEnabled = reportedScenes.Contains(scene) || reportedUsers.Contains(SaveData.Instance.UserData.UserId);

    internal void Report(LogEntry entry)
    {
        if (isEnabled && SentryEventProcesser.Process(entry) is { } crash) sender?.Send(crash, userId);
    }

    /// <summary>The crash that ends the program is in no log entry, and there is no time left to send it.</summary>
    internal void KeepLast(object? program, UnhandledExceptionEventArgs end)
    {
        if (isEnabled && end.ExceptionObject is Exception crash) sender?.Keep(crash, userId);
    }
}
