namespace Quillmoor.Engine;

/// <summary>One sounding of a clip. What the game can ask of it follows the game's clock, with or without a sound card.</summary>
public sealed class AudioSource
{
    internal AudioSource(AudioClip clip, AudioType group, float delay, bool loops)
    {
        Clip = clip;
        Group = group;
        Loops = loops;
        StartsAt = Time.UnscaledElapsed + delay;
    }

    public AudioClip Clip { get; }
    public AudioType Group { get; }
    public bool Loops { get; }
    public float Volume { get; set; }

    /// <summary>As a multiple of the clip's own. A faster sound is a higher one.</summary>
    public float Speed { get; init; } = 1;

    /// <summary>The second of the clip at which it began.</summary>
    public float From { get; init; }

    /// <summary>On the clock of <see cref="Time.UnscaledElapsed"/>.</summary>
    public double StartsAt { get; }

    /// <summary>True from the call that asked for it, so also during its delay.</summary>
    public bool IsPlaying => !IsStopped && (Loops || Time.UnscaledElapsed < StartsAt + (Clip.Length - From) / Speed);

    /// <summary>The second of the clip that is heard now, through all its loops.</summary>
    public float Place
    {
        get
        {
            double place = From + Math.Max(0, Time.UnscaledElapsed - StartsAt) * Speed;
            return (float)(Loops ? place % Clip.LoopLength : Math.Min(place, Clip.Length));
        }
    }

    internal bool IsStopped { get; private set; }

    public void Stop() => IsStopped = true;
}
