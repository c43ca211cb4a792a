namespace Quillmoor.Engine;

/// <summary>Shares a frame's bands among all cores. The thread pool takes half as long again for work this short.</summary>
sealed class Workers(Action<int> work) : IDisposable
{
    const int MostHelpers = 11;

    readonly SemaphoreSlim wake = new(0);
    readonly CountdownEvent unfinished = new(0);
    readonly List<Thread> helpers = [];
    int total, untaken;
    volatile bool ending;

    /// <summary>Does the work for each number below the count, beginning them in their order, and returns when all is done.</summary>
    /// <param name="isShared">If not, the calling thread does all the work alone.</param>
    /// <param name="meanwhile">What the calling thread does before it joins in.</param>
    public void Run(int count, bool isShared, Action? meanwhile = null)
    {
        int wanted = isShared ? Math.Min(count - 1, Math.Min(Environment.ProcessorCount - 1, MostHelpers)) : 0;
        while (helpers.Count < wanted) Hire();
        total = count;
        unfinished.Reset(count);
        Volatile.Write(ref untaken, count);
        if (wanted > 0) wake.Release(wanted);
        try
        {
            meanwhile?.Invoke();
        }
        finally
        {
            WorkOff();
            // Once is not enough: the signal that ended the run before may arrive only now.
            while (!unfinished.IsSet) unfinished.Wait();
        }
    }

    public void Dispose()
    {
        ending = true;
        if (helpers.Count > 0) wake.Release(helpers.Count);
        foreach (var helper in helpers) helper.Join();
        wake.Dispose();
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
        for (wake.Wait(); !ending; wake.Wait()) WorkOff();
    }

    void WorkOff()
    {
        for (int left; (left = Interlocked.Decrement(ref untaken)) >= 0; unfinished.Signal()) work(total - 1 - left);
    }
}
