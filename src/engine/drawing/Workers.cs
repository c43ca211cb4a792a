namespace Quillmoor.Engine;

/// <summary>Shares a frame's bands among all cores. The thread pool takes half as long again for work this short.</summary>
sealed class Workers(Action<int> work) : IDisposable
{
    const int MostHelpers = 11;

    readonly SemaphoreSlim wake = new(0);
    readonly ManualResetEventSlim ready = new(false, spinCount: 200);
    readonly CountdownEvent unfinished = new(0);
    readonly List<Thread> helpers = [];
    int untaken;
    volatile bool ending;

    /// <summary>Wakes helpers for the next <see cref="Run"/>. That takes as long as recording a frame, so do both at once.</summary>
    public void Call(int count)
    {
        int wanted = Math.Min(count - 1, Math.Min(Environment.ProcessorCount - 1, MostHelpers));
        while (helpers.Count < wanted) Hire();
        ready.Reset();
        if (wanted > 0) wake.Release(wanted);
    }

    /// <summary>Does the work for each number below the count, and returns when all is done.</summary>
    public void Run(int count)
    {
        unfinished.Reset(count);
        Volatile.Write(ref untaken, count);
        ready.Set();
        WorkOff();
        unfinished.Wait();
    }

    public void Dispose()
    {
        ending = true;
        ready.Set();
        if (helpers.Count > 0) wake.Release(helpers.Count);
        foreach (var helper in helpers) helper.Join();
        wake.Dispose();
        ready.Dispose();
        unfinished.Dispose();
    }

    void Hire()
    {
        var helper = new Thread(Help) { IsBackground = true, Name = "Drawing" };
        helpers.Add(helper);
        helper.Start();
    }

    void Help()
    {
        for (wake.Wait(); !ending; wake.Wait())
        {
            ready.Wait();
            WorkOff();
        }
    }

    void WorkOff()
    {
        for (int next; (next = Interlocked.Decrement(ref untaken)) >= 0; unfinished.Signal()) work(next);
    }
}
