namespace Quillmoor.Core;

/// <summary>Reads the sounds beside the program, named like their types in lower case. A missing or broken one is silent.</summary>
sealed class BuiltInSounds
{
    // A battle repeats a few effects all the time, and an evening plays nearly all. So each stays until the collector comes, not for good.
    readonly Dictionary<SEType, WeakReference<AudioClip>> effects = [];

    /// <summary>Each with the time at which it is tried again.</summary>
    readonly Dictionary<string, double> unreadable = [];

    public AudioClip? Effect(SEType type)
    {
        if (effects.TryGetValue(type, out var earlier) && earlier.TryGetTarget(out var clip)) return clip;
        clip = Read($"se/{type}.wav", file => AudioClip.FromWav(SafeFile.Read(file), $"{type}"));
        if (clip is not null) effects[type] = new(clip);
        return clip;
    }

    /// <summary>Read while it plays.</summary>
    public AudioClip? Music(BGMType type) =>
        type == BGMType.None ? null : Read($"bgm/{type}.wav", file => AudioClip.Stream(file, $"{type}"));

    AudioClip? Read(string name, Func<string, AudioClip> open)
    {
        if (unreadable.TryGetValue(name, out double nextTry) && Time.UnscaledElapsed < nextTry) return null;
        try
        {
            return open(Path.Combine(Stage.Current.Platform.Folders.ReadOnly, "packed/builtin/sounds", name.ToLowerInvariant()));
        }
        catch (Exception error) when (error is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            unreadable[name] = Time.UnscaledElapsed + PeriodWatch.SecondsToNextTry;
            Log.Warning($"The sound {name} stays silent: {error.Message}");
            return null;
        }
    }
}
