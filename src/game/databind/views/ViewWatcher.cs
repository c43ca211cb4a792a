namespace Quillmoor.DataBind;

/// <summary>Shows a saved view file, or a saved theme, at once in the running game.</summary>
public sealed class ViewWatcher : IFrameSystem, IDisposable
{
    /// <summary>An editor saves in several steps: the reading waits until a file has been quiet for so many frames.</summary>
    const int QuietFrames = 3;

    readonly FileSystemWatcher watcher;
    readonly HashSet<string> saved = [];
    int dueFrame;

    ViewWatcher(string folder)
    {
        var stage = Stage.Current;
        watcher = new FileSystemWatcher(folder, "*.xml") { IncludeSubdirectories = true };
        watcher.Changed += OnSaved;
        watcher.Created += OnSaved;
        watcher.Renamed += OnSaved;
        watcher.EnableRaisingEvents = true;

        void OnSaved(object sender, FileSystemEventArgs file) => stage.Post(() =>
        {
            saved.Add(Path.GetRelativePath(folder, file.FullPath).Replace('\\', '/'));
            dueFrame = Time.FrameCount + QuietFrames;
        });
    }

    public Phase Phase => Phase.Arrivals;

    /// <summary>Does nothing for a program that has been shipped without its sources.</summary>
    public static void Start()
    {
        try
        {
            if (ViewLibrary.SourceFolder is { } folder) Stage.Provide(new ViewWatcher(folder));
        }
        catch (IOException tooManyWatchers)
        {
            Log.Warning($"Saved views will not show at once: {tooManyWatchers.Message}");
        }
    }

    public void Step()
    {
        if (saved.Count > 0 && Time.FrameCount >= dueFrame) Show();
    }

    public void Dispose() => watcher.Dispose();

    void Show()
    {
        string[] files = [.. saved];
        saved.Clear();
        string? theme = Array.Find(files, file => Path.GetFileName(file) == Theme.Current.File);
        if (theme is not null) Theme.Current.Load(Path.Combine(watcher.Path, theme));
        ViewLibrary.Current.Reload(file => theme is not null || files.Contains(file));
    }
}
