namespace Quillmoor.Engine;

/// <summary>
/// A change over time, started by code. It runs from the frame in which it is made, reads its start value at its first step,
/// and ends silently when its owner is destroyed. A routine may yield it; stopping that routine does not end it.
/// </summary>
public abstract class Tween : IWait
{
    public const int Endless = -1;

    readonly SceneObject? owner;
    Action? completed;
    double elapsed;
    float delay;
    int passes = 1;
    int currentPass;
    bool isYoyo;
    bool isUnscaled;
    bool hasBegun;
    bool hasEnded;

    private protected Tween(SceneObject? owner)
    {
        this.owner = owner;
        Stage.Service<Runner>().Running.Add(this);
    }

    public bool IsDone => hasEnded || owner is { IsDestroyed: true };

    public bool KeepWaiting => !IsDone;

    /// <summary>Seconds from start to end, with delay and loops.</summary>
    public float TotalSeconds => passes == Endless ? float.PositiveInfinity : delay + Seconds * passes;

    /// <summary>The length of one pass.</summary>
    private protected abstract float Seconds { get; }

    private protected Ease Ease { get; private set; }

    /// <summary>
    /// Calls <paramref name="show"/> in each frame with a number on its way, and at last with exactly <paramref name="to"/>.
    /// </summary>
    public static Tween Float(SceneObject? owner, float from, float to, float seconds, Action<float> show) =>
        To(owner, () => from, show, to, seconds);

    public static Tween To(SceneObject? owner, Func<float> read, Action<float> write, float to, float seconds) =>
        new ValueTween<float>(owner, seconds, read, (from, t) => write(t == 1 ? to : float.Lerp(from, to, t)));

    public static Tween To(SceneObject? owner, Func<Vector2> read, Action<Vector2> write, Vector2 to, float seconds) =>
        new ValueTween<Vector2>(owner, seconds, read, (from, t) => write(t == 1 ? to : Vector2.Lerp(from, to, t)));

    /// <summary>Does something later, unless the owner is gone by then.</summary>
    public static Tween DelayedCall(SceneObject? owner, float seconds, Action action) =>
        new Sequence(owner).AppendInterval(seconds).OnComplete(action);

    /// <summary>Ends all tweens of an object where they are, or where they were going.</summary>
    public static void KillAll(SceneObject owner, bool complete = false)
    {
        foreach (var tween in Stage.Service<Runner>().Running.FindAll(tween => tween.owner == owner)) tween.Kill(complete);
    }

    public Tween Eased(Ease ease) => With(() => Ease = ease);

    public Tween After(float seconds) => With(() => delay = seconds);

    /// <summary>Plays so many passes, or <see cref="Endless"/> ones; as a yoyo, every second pass runs backwards.</summary>
    public Tween Loops(int count, bool yoyo = false) => yoyo && this is Sequence
        ? throw new NotSupportedException("A sequence doesn't run backwards: make its tweens yoyos.")
        : With(() => (passes, isYoyo) = (count, yoyo));

    /// <summary>Runs on real time, whatever the scene's time scale.</summary>
    public Tween Unscaled() => With(() => isUnscaled = true);

    public Tween OnComplete(Action action) => With(() => completed += action);

    public void Kill(bool complete = false)
    {
        if (complete && passes != Endless) Seek(TotalSeconds);
        hasEnded = true;
    }

    /// <summary>Leaves the stepping to a sequence.</summary>
    internal void Adopt() => Stage.Service<Runner>().Running.Remove(this);

    internal virtual void Rewind()
    {
        hasEnded = false;
        currentPass = 0;
    }

    internal void Seek(double time)
    {
        if (IsDone || time < delay - Time.Tolerance) return;
        if (!hasBegun) Begin();
        hasBegun = true;

        bool isOver = time >= TotalSeconds - Time.Tolerance;
        double played = Seconds > 0 ? Math.Max(0, time - delay) / Seconds : 0;
        int pass = isOver ? passes - 1 : (int)played;
        if (pass != currentPass) BeginPass();
        currentPass = pass;

        float share = isOver ? 1 : (float)(played - pass);
        Show(isYoyo && pass % 2 == 1 ? 1 - share : share);
        if (!isOver || IsDone) return;
        hasEnded = true;
        completed?.Invoke();
    }

    private protected virtual void Begin() { }

    private protected virtual void BeginPass() { }

    private protected abstract void Show(float share);

    Tween With(Action setting)
    {
        setting();
        return this;
    }

    void Step() => Seek(elapsed += isUnscaled ? Time.UnscaledDeltaTime : Time.DeltaTime);

    sealed class Runner : IFrameSystem
    {
        public List<Tween> Running { get; } = [];

        public Phase Phase => Phase.Motion;
        public bool IsUnderWay => Running.Count > 0;

        public void Step()
        {
            // What a callback starts takes its first step in the next frame.
            for (int i = 0, count = Running.Count; i < count; i++)
                if (!Log.Guard(Running[i], static tween => tween.Step())) Running[i].Kill();
            Running.RemoveAll(static tween => tween.IsDone);
        }
    }
}

/// <summary>Reads a value at its first step, then hands it to <paramref name="show"/> with how far the change has come.</summary>
sealed class ValueTween<T>(SceneObject? owner, float seconds, Func<T> read, Action<T, float> show) : Tween(owner) where T : struct
{
    T start;

    private protected override float Seconds => seconds;

    private protected override void Begin() => start = read();

    private protected override void Show(float share) => show(start, Ease.At(share));
}
