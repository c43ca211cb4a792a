namespace Quillmoor.Engine;

/// <summary>A stage that leaves no trace: a temporary folder, a manual clock, no window. Tests, plays and measures stand on it.</summary>
public class Sandbox : IDisposable
{
    public static readonly DateTimeOffset UsualStart = new(2030, 1, 1, 8, 0, 0, TimeSpan.Zero);

    // Nobody disposes a test whose constructor has thrown. The game that it has left open ends when the next one begins.
    static Sandbox? open;

    readonly DirectoryInfo home = Directory.CreateTempSubdirectory("quillmoor-");
    ManualDrive drive;

    public Sandbox(Func<Platform, Platform>? arrange = null, DateTimeOffset? start = null)
    {
        open?.End();
        Clock = new ManualClock(start ?? UsualStart);
        var plain = new Platform { Clock = Clock, Folders = Folders.Under(home.FullName), Seed = 7 };
        drive = new ManualDrive(new Stage(arrange?.Invoke(plain) ?? plain), Clock);
        open = this;
    }

    public ManualClock Clock { get; }

    /// <summary>Just before the stage ends, whoever ends it.</summary>
    public event Action? Ending;

    public Folders Folders => Stage.Current.Platform.Folders;

    public void Steps(int count = 1)
    {
        ObjectDisposedException.ThrowIf(open != this, this);
        for (int i = 0; i < count; i++) drive.Step();
    }

    public void Seconds(float seconds) => Steps((int)MathF.Ceiling(seconds * Time.TargetFrameRate - 0.001f));

    /// <summary>Ends the game and opens an empty stage on the same platform, or on a changed one.</summary>
    public void Restart(Func<Platform, Platform>? arrange = null)
    {
        var platform = Stage.Current.Platform;
        Stage.Current.Dispose();
        drive = new ManualDrive(new Stage(arrange?.Invoke(platform) ?? platform), Clock);
    }

    public virtual void Dispose() => End();

    void End()
    {
        open = null;
        Ending?.Invoke();
        Stage.Current.Dispose();
        // Another thread may still be writing the game's last file.
        Retry.Do(() => home.Delete(recursive: true), trouble => trouble is IOException);
    }
}
