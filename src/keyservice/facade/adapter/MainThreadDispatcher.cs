using System.Runtime.CompilerServices;
using System.Runtime.ExceptionServices;

namespace Nimbrel.Adapter;

/// <summary>Brings work to the main thread. Workers wait for it without a limit, so the main thread must never wait for them.</summary>
public static class MainThreadDispatcher
{
    static SynchronizationContext? mainContext;
    static int mainThreadId;

    public static bool OnMainThread => Environment.CurrentManagedThreadId == mainThreadId;

    /// <summary>Null where work is done on the spot: on the main thread, and anywhere until one is known.</summary>
    static SynchronizationContext? WayToMainThread => OnMainThread ? null : mainContext;

    /// <summary>A start-up hook.</summary>
    public static void AutoCapture() => Capture();

    /// <summary>Takes the calling thread for the main one, if it has a synchronization context.</summary>
    public static void Capture()
    {
        if (SynchronizationContext.Current is not { } context) return;
        mainContext = context;
        mainThreadId = Environment.CurrentManagedThreadId;
    }

    /// <summary>Returns when the action has run, and throws what it has thrown.</summary>
    public static void Run(Action? action)
    {
        if (action is null) return;
        if (WayToMainThread is not { } context)
        {
            action();
            return;
        }

        ExceptionDispatchInfo? failure = null;
        using var finished = new ManualResetEventSlim();
        context.Post(_ => RunAndTell(), null);
        finished.Wait();
        failure?.Throw();

        void RunAndTell()
        {
            try
            {
                action();
            }
            catch (Exception error)
            {
                failure = ExceptionDispatchInfo.Capture(error);
            }
            finished.Set();
        }
    }

    public static T Run<T>(Func<T> function)
    {
        var result = new StrongBox<T>();
        Run(() => { result.Value = function(); });
        // Set by the time Run returns.
        return result.Value!;
    }

    /// <summary>Awaiting this gives the task's result, or throws its error, on the main thread.</summary>
    internal static MainThreadAwaiter<T> ResumeOnMainThread<T>(this Task<T> task) => new(task);

    internal static void Forget()
    {
        mainContext = null;
        mainThreadId = 0;
    }

    internal readonly struct MainThreadAwaiter<T>(Task<T> task) : INotifyCompletion
    {
        public bool IsCompleted => task.IsCompleted && WayToMainThread is null;

        public MainThreadAwaiter<T> GetAwaiter() => this;

        public T GetResult() => task.GetAwaiter().GetResult();

        public void OnCompleted(Action continuation) => task.ConfigureAwait(false).GetAwaiter().OnCompleted(() =>
        {
            if (WayToMainThread is { } context) context.Post(_ => continuation(), null);
            else continuation();
        });
    }
}
