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

    /// <summary>On the clock of <see cref="Time.UnscaledElapsed"/>.</summary>
    public double StartsAt { get; }

    /// <summary>True from the call that asked for it, so also during its delay.</summary>
    public bool IsPlaying => !IsStopped && (Loops || Time.UnscaledElapsed < StartsAt + Clip.Length);

    internal bool IsStopped { get; private set; }

    public void Stop() => IsStopped = true;
}
