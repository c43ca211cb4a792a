namespace Quillmoor.Engine;

/// <summary>The groups whose loudness the player sets; <see cref="Master"/> lies over the other two.</summary>
public enum AudioType { Master, BGM, SE }

/// <summary>Plays any number of clips at once. Without a <see cref="Speaker"/> they run their time in silence.</summary>
public sealed class Mixer
{
    public const int Rate = 48000;
    public const float SilentDecibels = -80;

    /// <summary>What peaks higher than this is rounded off, and so a little distorted.</summary>
    public const float HighestCleanPeak = 0.8f;

    readonly float[] decibels = new float[Enum.GetValues<AudioType>().Length];
    readonly List<Voice> voices = []; // shared with the speaker's thread
    readonly Lock voicesLock = new();

    /// <summary>A sound has been asked for. It begins now, or after its delay.</summary>
    public event Action<AudioSource>? Started;

    /// <summary>By how many decibels music makes way for effects, below the level that is set for it.</summary>
    public float Hush { get; set; }

    /// <summary>While nobody hears it, nobody calls <see cref="Mix"/>. Afterwards all is where it would have been by now.</summary>
    internal bool IsHeard
    {
        get;
        set
        {
            if (value && !field)
                lock (voicesLock)
                    for (int i = 0; i < voices.Count; i++) voices[i] = new Voice(voices[i].Source);
            field = value;
        }
    }

    /// <summary>A sound card can't wait for a disk. A recording can, and misses nothing.</summary>
    internal bool IsLive { get; set; }

    /// <summary>All glides to silence, whatever the levels are.</summary>
    internal bool IsHushed { get; set; }

    /// <summary>Whether anything sounds that isn't muted.</summary>
    internal bool IsAudible
    {
        get
        {
            lock (voicesLock)
            {
                foreach (var voice in voices)
                    if (voice.Source.IsPlaying && GainOf(voice.Source.Group) > 0) return true;
                return false;
            }
        }
    }

    public float GetLevel(AudioType group) => decibels[(int)group];

    /// <summary>In decibels: 0 leaves the group as it is, <see cref="SilentDecibels"/> mutes it.</summary>
    public void SetLevel(AudioType group, float level) => decibels[(int)group] = level;

    /// <param name="from">The second of the clip to begin at.</param>
    /// <param name="speed">As a multiple of the clip's own.</param>
    public AudioSource Play(
        AudioClip clip, AudioType group, float volume = 1, float delay = 0, bool loops = false, float from = 0, float speed = 1)
    {
        var source = new AudioSource(clip, group, delay, loops) { Volume = volume, From = from, Speed = speed };
        clip.MayWait = !IsLive;
        lock (voicesLock)
        {
            if (!IsHeard) voices.RemoveAll(static voice => !voice.Source.IsPlaying);
            voices.Add(new Voice(source));
        }
        Started?.Invoke(source);
        return source;
    }

    /// <summary>Writes the next frames of everything that sounds, left and right.</summary>
    internal void Mix(Span<Vector2> frames)
    {
        frames.Clear();
        lock (voicesLock)
        {
            foreach (var voice in voices) voice.AddTo(frames, IsHushed ? 0 : GainOf(voice.Source.Group));
            voices.RemoveAll(static voice => voice.HasEnded);
        }
        foreach (ref var frame in frames)
            if (MathF.Abs(frame.X) > HighestCleanPeak || MathF.Abs(frame.Y) > HighestCleanPeak)
                frame = new(Limit(frame.X), Limit(frame.Y));
    }

    // Music and a few effects may peak together. Cut off flat, that would crackle; so what lies above the knee is rounded off.
    static float Limit(float sample)
    {
        const float Room = 1 - HighestCleanPeak;
        float excess = MathF.Abs(sample) - HighestCleanPeak;
        return excess <= 0 ? sample : MathF.CopySign(HighestCleanPeak + Room * MathF.Tanh(excess / Room), sample);
    }

    float GainOf(AudioType group) => Gain(AudioType.Master) * group switch
    {
        AudioType.Master => 1,
        AudioType.BGM => Gain(group) * Factor(-Hush),
        AudioType.SE => Gain(group),
    };

    float Gain(AudioType group) => GetLevel(group) <= SilentDecibels ? 0 : Factor(GetLevel(group));

    static float Factor(float decibels) => MathF.Pow(10, decibels / 20);
}
