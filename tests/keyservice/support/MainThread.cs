/*
 * Runs queued actions one by one on a dedicated thread that is also their synchronization context,
 * so an `await` begun there resumes there. `Post` and `Run` only queue; the loop in the
 * constructor does the work.
 */
using System.Collections.Concurrent;

namespace Quillmoor.KeyService.Tests;

/// <summary>An application's main thread. The test's own thread is a worker beside it.</summary>
sealed class MainThread : SynchronizationContext, IDisposable
{
    readonly BlockingCollection<Action> work = [];
    readonly Thread thread;

    public MainThread()
    {
        thread = new Thread(() =>
        {
            SetSynchronizationContext(this);
            foreach (var action in work.GetConsumingEnumerable()) action();
        });
        thread.IsBackground = true;
        thread.Start();
    }

    public bool IsCurrent => Thread.CurrentThread == thread;

    public override void Post(SendOrPostCallback callback, object? state) => work.Add(() => callback(state));

    public Task<T> Run<T>(Func<T> function)
    {
        // Without this option, a test awaiting the result could continue on the main thread
        // itself.
        var task = new Task<T>(function, TaskCreationOptions.RunContinuationsAsynchronously);
        work.Add(task.RunSynchronously);
        return task;
    }

    /// <summary>
    /// What is already queued still runs, then the loop ends; adding more throws.
    /// </summary>
    public void Dispose() => work.CompleteAdding();
}
