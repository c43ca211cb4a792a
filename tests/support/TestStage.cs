using System.Collections.Concurrent;

// One game a process: tests that start one run in turn. Those that take long and start none have a collection of their own,
// which runs beside.
[assembly: CollectionBehavior(CollectionBehavior.CollectionPerAssembly)]

namespace Quillmoor.Tests;

/// <summary>An empty stage for one test, which fails if the engine logs an exception.</summary>
public sealed class TestStage : Sandbox
{
    readonly ConcurrentQueue<LogEntry> log = new();
    readonly ConcurrentQueue<Exception> exceptions = new();

    public TestStage(Func<Platform, Platform>? arrange = null) : base(arrange) => Log.Written += Note;

    public IEnumerable<string> Errors => Logged(LogLevel.Error);

    public IEnumerable<string> Warnings => Logged(LogLevel.Warning);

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

    /// <summary>The oldest logged exception, for a test that expects one.</summary>
    public Exception TakeException() =>
        exceptions.TryDequeue(out var first) ? first : throw new InvalidOperationException("No exception was logged.");

    public override void Dispose()
    {
        base.Dispose();
        Log.Written -= Note;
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
