namespace Quillmoor.Engine;

/// <summary>
/// Plays an object's motions, one at a time; a motion's name is its trigger. A motion that is cut short leaves nothing half done:
/// what the next one does not change jumps to where it was going. While the object is hidden a loop waits,
/// and any other motion is over at once.
/// </summary>
public sealed class Animator : Component, IAnimated
{
    readonly Dictionary<string, Func<Motion>> motions = [];
    Playback? playback;
    Action? done;
    float seconds;
    float time;
    int passes;

    /// <summary>A motion has played to its end, or the object was hidden before it could. Loops never do.</summary>
    public event Action<Motion>? Finished;

    /// <summary>Finds the objects that steps name; without it they are looked for below this one.</summary>
    public Func<string, SceneObject?>? Finder { get; set; }

    public float Speed { get; set; } = 1;

    /// <summary>The motion that plays, or has played last.</summary>
    public Motion? Current { get; private set; }

    /// <summary>Changes whenever a motion starts, also the same one again.</summary>
    public int StateId { get; private set; }

    public bool IsPlaying => playback is not null;

    /// <summary>1 when the current motion has played once; a loop counts on.</summary>
    public float NormalizedTime => IsPlaying && seconds > 0 ? passes + time / seconds : 1;

    public IEnumerable<string> Names => motions.Keys;

    /// <param name="make">Called at each start, which is when the motion's numbers are settled.</param>
    public void Add(string name, Func<Motion> make) => motions[name] = make;

    public bool Has(string name) => motions.ContainsKey(name);

    /// <summary>The motion of that name, as it would play now. Null if there is none.</summary>
    public Motion? Find(string name) => motions.GetValueOrDefault(name)?.Invoke();

    /// <summary>Plays the motion of that name, if there is one.</summary>
    public void SetTrigger(string name)
    {
        if (Has(name)) Play(name);
    }

    /// <summary>Plays the motion for that value, if there is one: "Rarity" and 3 mean "Rarity3".</summary>
    public void SetInteger(string name, int value) => SetTrigger($"{name}{value}");

    /// <param name="done">Called once: when the motion has played through, or as soon as it can't.</param>
    public void Play(string name, Action? done = null)
    {
        if (motions.TryGetValue(name, out var make))
        {
            Play(make(), done);
            return;
        }

        Log.Error($"'{Object}' has no motion '{name}'. It has: {string.Join(", ", Names)}.");
        done?.Invoke();
    }

    /// <inheritdoc cref="Play(string, Action?)"/>
    public void Play(Motion motion, Action? done = null)
    {
        var (cutShort, owed) = (playback, this.done);
        playback = new Playback(motion.Steps, FindTarget);
        cutShort?.Finish(playback);
        Current = motion;
        seconds = motion.Seconds;
        time = 0;
        passes = 0;
        this.done = done;
        StateId++;

        if (IsActiveAndEnabled)
        {
            playback.Show(0);
            Animations.Wake(this);
        }
        else
        {
            Interrupt();
        }

        owed?.Invoke();
    }

    /// <summary>Goes on with the current motion from this share of its time.</summary>
    public void SkipTo(float share) => time = Math.Max(time, share * seconds);

    /// <summary>Jumps to the end of the current motion and goes on with none.</summary>
    public void Stop()
    {
        playback?.Finish();
        playback = null;
        TakeDone()?.Invoke();
    }

    bool IAnimated.Advance(float step)
    {
        if (playback is null || Current is null || !IsActiveAndEnabled) return false;
        time += step * Speed;
        if (time < seconds - Time.Tolerance) playback.Show(time);
        else EndPass(playback, Current);
        return IsPlaying;
    }

    protected override void OnEnable()
    {
        if (IsPlaying) Animations.Wake(this);
    }

    protected override void OnDisable() => Interrupt();

    void EndPass(Playback playing, Motion motion)
    {
        playing.Show(seconds);
        if (!motion.Loops || seconds == 0)
        {
            End(motion);
            return;
        }

        time = Math.Max(0, time - seconds) % seconds;
        passes++;
        playing.Rewind();
        playing.Show(time);
        TakeDone()?.Invoke();
    }

    void Interrupt()
    {
        if (playback is null || Current is null) return;
        if (Current.Loops || IsDestroyed)
        {
            TakeDone()?.Invoke();
            return;
        }

        playback.Finish();
        End(Current);
    }

    void End(Motion motion)
    {
        var owed = TakeDone();
        playback = null;
        // While hidden, motions end at once: two that start each other would never stop.
        if (motion.Then is { } next && (IsActiveAndEnabled || motions.GetValueOrDefault(next)?.Invoke().Then is null)) Play(next);
        owed?.Invoke();
        Finished?.Invoke(motion);
    }

    Action? TakeDone()
    {
        (var owed, done) = (done, null);
        return owed;
    }

    SceneObject? FindTarget(string? name)
    {
        var found = name is null ? Object : Finder is null ? Object.FindRecursive(name) : Finder(name);
        if (found is null) Log.Error($"A motion of '{Object}' moves '{name}', which is not there.");
        return found;
    }
}

/// <summary>Waits until the motion that an animator plays now has played once, or another has taken its place.</summary>
public sealed class WaitForAnimation(Animator animator) : IWait
{
    int state = animator.StateId;

    public bool KeepWaiting => animator.IsActiveAndEnabled && animator.StateId == state && animator.NormalizedTime < 1;

    /// <summary>Arms the same object for another wait.</summary>
    public void Init(Animator watched, int stateId)
    {
        animator = watched;
        state = stateId;
    }
}
