namespace Quillmoor.Engine;

/// <summary>
/// A started routine with the routines that it waits for. It may yield null (the next frame), another routine, or an <see cref="IWait"/>.
/// A nested routine that ends without yielding, or a wait that is over already, costs no frame. One that is given up ends it.
/// </summary>
public sealed class Coroutine : IWait
{
    readonly Stack<IEnumerator> chain = new();
    IEnumerator? innermost;
    IWait? wait;
    bool isStepping;

    internal Coroutine(IEnumerator routine) => Routine = innermost = routine;

    /// <summary>Whether it has ended, failed or been stopped.</summary>
    public bool IsDone { get; private set; }

    public bool KeepWaiting => !IsDone;

    /// <summary>Null once it is done: whoever still lists it must not keep the routine's scene in memory.</summary>
    internal IEnumerator? Routine { get; private set; }

    internal int LastFrame { get; private set; }

    /// <summary>Ends it at its current wait, with what it waits for, and runs their <c>finally</c> blocks from the inside out.</summary>
    public void Stop()
    {
        if (IsDone) return;
        IsDone = true;
        // An iterator can't be disposed while it runs: a routine stopped from inside its own step unwinds after that step.
        if (!isStepping) Unwind();
    }

    internal void Step(int frame)
    {
        LastFrame = frame;
        isStepping = true;
        try
        {
            Advance();
        }
        catch (Exception exception)
        {
            IsDone = true;
            Log.Exception(exception);
        }

        isStepping = false;
        if (IsDone) Unwind();
    }

    void Advance()
    {
        while (!IsDone && wait is not { IsGivenUp: false, KeepWaiting: true })
        {
            bool isGivenUp = wait is { IsGivenUp: true };
            wait = null;
            if (isGivenUp || innermost is null) IsDone = true;
            else if (!innermost.MoveNext()) LeaveInnermost();
            else if (innermost.Current is { } yielded) Await(innermost, yielded);
            else return;
        }
    }

    void Await(IEnumerator waiter, object yielded)
    {
        switch (yielded)
        {
            case IWait awaited:
                wait = awaited;
                break;
            case IEnumerator nested:
                chain.Push(waiter);
                innermost = nested;
                break;
            default:
                throw new InvalidOperationException($"{waiter} yields a {yielded.GetType().Name}; null, a routine or an IWait would do.");
        }
    }

    void LeaveInnermost()
    {
        var leaving = innermost as IDisposable;
        innermost = chain.TryPop(out var outer) ? outer : null;
        leaving?.Dispose();
    }

    void Unwind()
    {
        (wait as Coroutine)?.Stop();
        wait = null;
        Routine = null;
        while (innermost is not null) Log.Guard(this, static coroutine => coroutine.LeaveInnermost());
    }
}

/// <summary>Steps every routine once a frame, in the order in which they were started.</summary>
sealed class Routines : IFrameSystem
{
    readonly List<Coroutine> running = [];

    public Phase Phase => Phase.Routines;
    public bool IsUnderWay => running.Count > 0;

    public void Start(Coroutine coroutine)
    {
        coroutine.Step(Time.FrameCount);
        // Listed after those that its first step has started: one that waits for them goes on in the frame in which they end.
        if (!coroutine.IsDone) running.Add(coroutine);
    }

    public void Step()
    {
        int frame = Time.FrameCount;
        for (int i = 0; i < running.Count; i++)
            if (running[i] is { IsDone: false } next && next.LastFrame != frame) next.Step(frame);
        running.RemoveAll(static coroutine => coroutine.IsDone);
    }
}
