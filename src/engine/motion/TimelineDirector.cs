namespace Quillmoor.Engine;

public enum PlayState { Paused, Playing }

/// <summary>Plays a timeline: moves the objects that its tracks are bound to, and says when each clip begins.</summary>
public sealed class TimelineDirector : Component, IAnimated
{
    readonly Dictionary<string, SceneObject> bindings = [];
    readonly Queue<TimelineClip> coming = new();
    Playback[] playbacks = [];

    public event Action? Played;
    public event Action? Paused;
    public event Action? Stopped;
    public event Action<TimelineClip>? ClipStarted;

    public Timeline? Timeline { get; set; }

    public PlayState State { get; private set; }

    public bool IsPlaying => State == PlayState.Playing;

    /// <summary>Seconds played.</summary>
    public float Position { get; private set; }

    public float Duration => Timeline?.Seconds ?? 0;

    /// <summary>Says what a track's steps move. An unbound track moves the director's own object.</summary>
    public void Bind(string track, SceneObject target) => bindings[track] = target;

    /// <summary>Plays from the start.</summary>
    public void Play()
    {
        var tracks = Timeline?.Tracks ?? [];
        playbacks = [.. tracks.Select(Prepare)];
        coming.Clear();
        foreach (var clip in tracks.SelectMany(track => track.Clips).OrderBy(clip => clip.After)) coming.Enqueue(clip);
        Position = 0;
        Resume();
    }

    public void Resume()
    {
        State = PlayState.Playing;
        Animations.Wake(this);
        Played?.Invoke();
    }

    public void Pause()
    {
        if (!IsPlaying) return;
        State = PlayState.Paused;
        Paused?.Invoke();
    }

    /// <summary>Leaves every object where its steps were going; clips that have not begun never do.</summary>
    public void Stop()
    {
        foreach (var playback in playbacks) playback.Finish();
        playbacks = [];
        coming.Clear();
        if (!IsPlaying) return;
        State = PlayState.Paused;
        Stopped?.Invoke();
    }

    bool IAnimated.Advance(float seconds)
    {
        if (!IsPlaying) return false;
        if (!IsActiveAndEnabled)
        {
            Stop();
            return false;
        }

        Position = Math.Min(Position + seconds, Duration);
        foreach (var playback in playbacks) playback.Show(Position);
        // A clip that fails must not hold up whoever waits for the end.
        while (coming.TryPeek(out var next) && next.After <= Position)
            Log.Guard((Listeners: ClipStarted, Clip: coming.Dequeue()), static start => start.Listeners?.Invoke(start.Clip));
        if (Position < Duration) return IsPlaying;
        Stop();
        return false;
    }

    protected override void OnDisable() => Stop();

    Playback Prepare(TimelineTrack track)
    {
        var target = bindings.GetValueOrDefault(track.Name, Object);
        return new Playback(track.Steps, name => name is null ? target : target.FindRecursive(name));
    }
}
