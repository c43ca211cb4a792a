namespace Quillmoor.Engine;

/// <summary>Work outside the game's thread. Its end arrives at one fixed point of a frame; a routine may yield it.</summary>
public class Job : IWait
{
    private protected Job(Task task)
    {
        Task = task;
        Stage.Service<Jobs>().Add(this);
    }

    public bool IsDone { get; internal set; }

    public bool KeepWaiting => !IsDone;

    /// <summary>What the work has thrown, once it is done.</summary>
    public Exception? Error => !IsDone ? null : Task.IsCanceled ? new OperationCanceledException() : Task.Exception?.InnerException;

    internal Task Task { get; }

    public static Job<T> Run<T>(Func<T> work) => new(Task.Run(work));

    public static Job Await(Task task) => new(task);

    public static Job<T> Await<T>(Task<T> task) => new(task);
}

/// <summary>A job with a result.</summary>
public sealed class Job<T> : Job
{
    readonly Task<T> task;

    internal Job(Task<T> task) : base(task) => this.task = task;

    /// <summary>What the work has given; throws what it has thrown.</summary>
    public T Result => IsDone ? task.GetAwaiter().GetResult() : throw new InvalidOperationException("The job is not done: yield it first.");
}

sealed class Jobs : IFrameSystem
{
    readonly List<Job> open = [];

    public Phase Phase => Phase.Arrivals;

    /// <summary>Whether the game waits for any, or has yet to hear of its end.</summary>
    public bool AreOpen => open.Count > 0;

    public int Working
    {
        get
        {
            int count = 0;
            foreach (var job in open)
                if (!job.Task.IsCompleted) count++;
            return count;
        }
    }

    public void Add(Job job) => open.Add(job);

    public void Step() => open.RemoveAll(static job => job.IsDone = job.Task.IsCompleted);

    public void WaitForAny(int milliseconds)
    {
        Task[] working = [.. open.Select(job => job.Task).Where(task => !task.IsCompleted)];
        if (working.Length > 0) Task.WaitAny(working, milliseconds);
    }
}
