namespace Quillmoor.Engine;

/// <summary>Shares a frame's bands among all cores. The thread pool takes half as long again for work this short.</summary>
sealed class Workers(Action<int> work) : IDisposable
{
    const int MostHelpers = 11;

    readonly SemaphoreSlim wake = new(0);
    readonly ManualResetEventSlim firstReady = new(false, spinCount: 200), allReady = new(false, spinCount: 200);
    readonly CountdownEvent unfinished = new(0);
    readonly List<Thread> helpers = [];
    int total, firstLot, untaken;
    volatile bool ending;

    /// <summary>
    /// Does the work for each number below the count, and returns when all is done. The numbers are prepared on the calling thread in
    /// two lots: one number for each helper while the helpers wake up, and the rest while they work on those.
    /// </summary>
    /// <param name="prepare">Is given the first number of a lot, and the one after its last.</param>
    /// <param name="meanwhile">What the calling thread does once all is prepared, before it joins in.</param>
    public void Run(int count, Action<int, int> prepare, Action? meanwhile = null)
    {
        int wanted = Math.Min(count - 1, Math.Min(Environment.ProcessorCount - 1, MostHelpers));
        while (helpers.Count < wanted) Hire();
        firstReady.Reset();
        allReady.Reset();
        if (wanted > 0) wake.Release(wanted);

        (total, firstLot) = (count, wanted > 0 && wanted < count - 1 ? wanted : count);
        prepare(0, firstLot);
        unfinished.Reset(count);
        Volatile.Write(ref untaken, count);
        firstReady.Set();
        try
        {
            if (firstLot < count) prepare(firstLot, count);
        }
        finally
        {
            allReady.Set();
            meanwhile?.Invoke();
            WorkOff();
            unfinished.Wait();
        }
    }

    public void Dispose()
    {
        ending = true;
        firstReady.Set();
        if (helpers.Count > 0) wake.Release(helpers.Count);
        foreach (var helper in helpers) helper.Join();
        wake.Dispose();
        firstReady.Dispose();
        allReady.Dispose();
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
            firstReady.Wait();
            WorkOff();
        }
    }

    void WorkOff()
    {
        for (int left; (left = Interlocked.Decrement(ref untaken)) >= 0; unfinished.Signal())
        {
            int number = total - 1 - left;
            if (number >= firstLot) allReady.Wait();
            work(number);
        }
    }
}
