namespace Quillmoor.Core;

/// <summary>Reads the sounds beside the program, named like their types in lower case. A missing or broken one is silent.</summary>
sealed class BuiltInSounds
{
    // Effects are short and heard again and again, so they stay. Music is read while it plays.
    readonly Dictionary<SEType, AudioClip?> effects = [];
    readonly HashSet<string> unreadable = [];

    public AudioClip? Effect(SEType type) => effects.TryGetValue(type, out var clip)
        ? clip
        : effects[type] = Read($"se/{type}.wav", file => AudioClip.FromWav(File.ReadAllBytes(file), $"{type}"));

    public AudioClip? Music(BGMType type) =>
        type == BGMType.None ? null : Read($"bgm/{type}.wav", file => AudioClip.Stream(file, $"{type}"));

    AudioClip? Read(string name, Func<string, AudioClip> open)
    {
        if (unreadable.Contains(name)) return null;
        try
        {
            return open(Path.Combine(Stage.Current.Platform.Folders.ReadOnly, "packed/builtin/sounds", name.ToLowerInvariant()));
        }
        catch (Exception error) when (error is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            unreadable.Add(name);
            Log.Warning($"The sound {name} stays silent: {error.Message}");
            return null;
        }
    }
}
