namespace Quillmoor.Core;

/// <summary>The host of routines that outlive the screens that start them.</summary>
public sealed class GlobalCoroutine : SingletonBehaviour<GlobalCoroutine>
{
    // An ended one may hold all that it has downloaded.
    readonly WeakReference<IEnumerator?> latest = new(null);

    /// <summary>The host itself, for routines that <see cref="Stop"/> must not reach.</summary>
    public static new GlobalCoroutine Instance =>
        InstanceOrNull ?? new SceneObject(nameof(GlobalCoroutine)).Add(new GlobalCoroutine { dontDestory = true });

    /// <summary>Starts a routine and remembers it for <see cref="Stop"/>. Earlier ones run on, forgotten.</summary>
    public static void Run(IEnumerator routine)
    {
        Instance.latest.SetTarget(routine);
        Instance.StartCoroutine(routine);
    }

    /// <summary>Stops the latest routine of <see cref="Run"/> or <see cref="RunFixedTick"/>.</summary>
    public static void Stop() => Instance.StopCoroutine(Instance.latest.TryGetTarget(out var running) ? running : null);

    /// <summary>
    /// Runs a routine with one step for each tick of real time, whatever it yields. A frame makes up for at most
    /// <paramref name="maxCatchUp"/> ticks. The result is what to hand to <c>StopCoroutine</c>.
    /// </summary>
    public static IEnumerator RunFixedTick(IEnumerator? routine, int tickRate, int maxCatchUp)
    {
        if (routine is null) Log.Error("enumerator is null");
        if (tickRate <= 0) Log.Error("tickRate <= 0");
        var loop = FixedTickLoop(routine, tickRate, maxCatchUp);
        Run(loop);
        return loop;
    }

    /// <summary>Starts a routine that is not remembered, for a caller who asks whether it has finished.</summary>
    [UnusedByGame] public static CoroutineHandle StartWithHandle(IEnumerator routine) => new(Instance.StartCoroutine(routine));

    static IEnumerator FixedTickLoop(IEnumerator? routine, int tickRate, int maxCatchUp)
    {
        using var ending = routine as IDisposable;
        // Waits no time, but lets the loop end between two ticks of one frame, if the first has stopped it.
        var chanceToStop = new WaitForFrames(0);
        float fixedDt = 1f / tickRate;
        float acc = 0;
        while (true)
        {
            acc += Time.UnscaledDeltaTime;
            int ticks = 0;
            for (; acc >= fixedDt && ticks < maxCatchUp; ticks++, acc -= fixedDt)
            {
                if (routine is null || !routine.MoveNext()) yield break;
                yield return chanceToStop;
            }

            if (ticks >= maxCatchUp) acc = 0;
            yield return null;
        }
    }

    [UnusedByGame]
    public sealed class CoroutineHandle(Coroutine coroutine)
    {
        public Coroutine Coroutine { get; } = coroutine;

        /// <summary>Also true after an error or a stop, so that nobody polls for ever.</summary>
        public bool IsDone => Coroutine.IsDone;
    }
}
