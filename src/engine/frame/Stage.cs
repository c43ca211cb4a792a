using System.Collections.Concurrent;

namespace Quillmoor.Engine;

/// <summary>One running game: its services, and the step that moves them all on by a frame.</summary>
public sealed class Stage : IDisposable
{
    static Stage? current;

    readonly Dictionary<Type, object> services = [];
    readonly List<IDisposable> disposables = [];
    readonly List<IFrameSystem>[] phases = [.. Enum.GetValues<Phase>().Select(_ => new List<IFrameSystem>())];
    readonly ConcurrentQueue<Action> posted = new();

    public Stage(Platform platform)
    {
        if (current is not null) throw new InvalidOperationException("One game a process: dispose the running stage first.");
        Platform = platform;
        current = this;
    }

    /// <summary>Another thread may want something of the game, which perhaps sleeps. Raised on that thread.</summary>
    internal event Action? Called;

    public static Stage Current => current ?? throw new InvalidOperationException("No game is running: make a Stage first.");

    public Platform Platform { get; }

    /// <summary>Whether the game has asked the program to end.</summary>
    public bool WantsToQuit { get; private set; }

    /// <summary>Keeps the screen saver away, while the game plays with no hand on it.</summary>
    public bool KeepsDisplayAwake { get; set; }

    /// <summary>Whether a routine, a tween or an animation runs. If not, only the player and the clock bring anything new.</summary>
    internal bool IsUnderWay
    {
        get
        {
            foreach (var systems in phases)
                foreach (var system in systems)
                    if (system.IsUnderWay) return true;
            return false;
        }
    }

    internal FrameTime Time { get; } = new();

    /// <summary>The game's one <typeparamref name="T"/>, made when it is first asked for.</summary>
    public static T Service<T>() where T : class, new() => Find<T>() ?? Provide(new T());

    /// <summary>The service that was provided as <typeparamref name="T"/>, if any.</summary>
    public static T? Find<T>() where T : class => Current.services.TryGetValue(typeof(T), out object? service) ? (T)service : null;

    /// <summary>The service that was provided as <typeparamref name="T"/>, for callers that can't work without it.</summary>
    public static T Get<T>() where T : class =>
        Find<T>() ?? throw new InvalidOperationException($"Nobody has provided a {typeof(T).Name}: call Stage.Provide first.");

    /// <summary>Hands in a service. It is stepped if it is a frame system, and ends with the stage if it is disposable.</summary>
    public static T Provide<T>(T service) where T : class
    {
        var stage = Current;
        stage.services[typeof(T)] = service;
        if (service is IFrameSystem system && !stage.phases[(int)system.Phase].Contains(system))
            stage.phases[(int)system.Phase].Add(system);
        // Components end with their objects.
        if (service is IDisposable disposable and not Component && !stage.disposables.Contains(disposable))
            stage.disposables.Add(disposable);
        return service;
    }

    /// <summary>From any thread: has the game's thread do something when the next frame takes in its arrivals.</summary>
    public void Post(Action action)
    {
        posted.Enqueue(action);
        Called?.Invoke();
    }

    /// <summary>From any thread, too.</summary>
    public void Quit()
    {
        WantsToQuit = true;
        Called?.Invoke();
    }

    /// <summary>Plays one frame, which comes <paramref name="seconds"/> after the one before.</summary>
    public void Step(float seconds)
    {
        Time.Advance(seconds);
        for (var phase = Phase.Input; phase <= Phase.Draw; phase++)
        {
            if (phase == Phase.Arrivals) TakeInPosted();

            // What updates and routines have just made, or a motion shows for the first time, starts before it is drawn.
            if (phase is Phase.Motion or Phase.Layout) Find<Starts>()?.Step();

            // By index: a system may be the first to ask for another.
            var systems = phases[(int)phase];
            for (int i = 0; i < systems.Count; i++) Log.Guard(systems[i], static system => system.Step());
        }
    }

    public void Dispose()
    {
        if (current != this) return;
        Log.Guard(this, static _ => Scenes.DestroyAll());
        while (disposables is [.., var last])
        {
            disposables.RemoveAt(disposables.Count - 1);
            Log.Guard(last, static service => service.Dispose());
        }
        current = null;
    }

    // Actions that these post in turn run in the next frame.
    void TakeInPosted()
    {
        for (int waiting = posted.Count; waiting > 0 && posted.TryDequeue(out var action); waiting--)
            Log.Guard(action, static action => action());
    }
}
