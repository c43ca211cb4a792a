namespace Quillmoor.Core;

/// <summary>How loud the player wants each group: whole steps, from <see cref="MIN_VOLUME_VALUE"/> (muted) up to 0 (as it is).</summary>
public static class VolumeSetting
{
    public const int MIN_VOLUME_VALUE = -4;

    /// <summary>Decibels a step.</summary>
    const int VOLUMERATE = 10;

    public static int Get(AudioType group) => Math.Clamp(Preferences.GetInt(Key(group)), MIN_VOLUME_VALUE, 0);

    public static void Set(AudioType group, int step)
    {
        Preferences.SaveInt(Key(group), step);
        Apply(group);
    }

    /// <summary>Brings the mixer in line with what is stored.</summary>
    public static void ApplyAll()
    {
        foreach (var group in Enum.GetValues<AudioType>()) Apply(group);
    }

    static void Apply(AudioType group) =>
        Stage.Service<Mixer>().SetLevel(group, Get(group) > MIN_VOLUME_VALUE ? Get(group) * VOLUMERATE : Mixer.SilentDecibels);

    // Players' preferences hold these names, so a group that gets another must keep its key.
    static string Key(AudioType group) => $"{group}Vol";
}
