using System.Collections;
using System.Collections.Concurrent;
using Quillmoor.Engine;

// One game a process: tests that start one run in turn.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]

namespace Quillmoor.Tests;

/// <summary>An empty stage in a temporary folder, on a clock that moves only when told. An exception that the engine logs fails the test.</summary>
public sealed class TestStage : IDisposable
{
    readonly DirectoryInfo home = Directory.CreateTempSubdirectory("quillmoor-test-");
    readonly ConcurrentQueue<LogEntry> log = new();
    readonly ConcurrentQueue<Exception> exceptions = new();
    readonly Platform platform;
    ManualDrive drive;

    public TestStage(Func<Platform, Platform>? arrange = null)
    {
        platform = new Platform { Clock = Clock, Folders = Folders.Under(home.FullName), Seed = 7 };
        platform = arrange?.Invoke(platform) ?? platform;
        drive = new ManualDrive(new Stage(platform), Clock);
        Log.Written += Note;
    }

    public ManualClock Clock { get; } = new(new DateTimeOffset(2030, 1, 1, 8, 0, 0, TimeSpan.Zero));

    public Folders Folders => platform.Folders;

    public IEnumerable<string> Errors => Logged(LogLevel.Error);

    public IEnumerable<string> Warnings => Logged(LogLevel.Warning);

    public void Steps(int count = 1)
    {
        for (int i = 0; i < count; i++) drive.Step();
    }

    public void Seconds(float seconds) => Steps((int)MathF.Ceiling(seconds * Time.TargetFrameRate - 0.001f));

    /// <summary>Steps until something has come true, and gives the number of frames that took.</summary>
    public int StepUntil(Func<bool> condition, int maxFrames = 3000)
    {
        int frames = 0;
        for (; !condition(); frames++)
        {
            Assert.True(frames < maxFrames, $"Still waiting after {maxFrames} frames.\n{string.Join('\n', log)}");
            Steps();
        }

        return frames;
    }

    /// <summary>Starts a routine on an object of its own.</summary>
    public Coroutine Start(IEnumerator routine) => new SceneObject("Test").Add<Host>().StartCoroutine(routine);

    /// <summary>Plays a routine to its end, and gives the number of frames that took.</summary>
    public int Run(IEnumerator routine, int maxFrames = 3000)
    {
        var started = Start(routine);
        return StepUntil(() => started.IsDone, maxFrames);
    }

    /// <summary>Ends the game and starts another on the same folders.</summary>
    public void Restart()
    {
        Stage.Current.Dispose();
        drive = new ManualDrive(new Stage(platform), Clock);
    }

    /// <summary>The oldest logged exception, for a test that expects one.</summary>
    public Exception TakeException() => exceptions.TryDequeue(out var first) ? first : throw new InvalidOperationException("No exception was logged.");

    public void Dispose()
    {
        Stage.Current.Dispose();
        Log.Written -= Note;
        home.Delete(recursive: true);
        if (!exceptions.IsEmpty) throw new AggregateException("The engine has logged exceptions.", exceptions);
    }

    IEnumerable<string> Logged(LogLevel level) => log.Where(entry => entry.Level == level).Select(entry => entry.Message);

    void Note(LogEntry entry)
    {
        log.Enqueue(entry);
        if (entry.Exception is not null) exceptions.Enqueue(entry.Exception);
    }

    sealed class Host : Component;
}
