namespace Quillmoor.Core;

/// <summary>How loud the player wants each group: whole steps, from <see cref="Muted"/> up to 0 for the sound as it is.</summary>
public static class VolumeSetting
{
    public const int Muted = -4;
    const int DecibelsPerStep = 10;

    public static int Get(AudioType group) => Math.Clamp(Preferences.GetInt(Key(group)), Muted, 0);

    public static void Set(AudioType group, int step)
    {
        Preferences.SetInt(Key(group), step);
        Apply(group);
    }

    /// <summary>Brings the mixer in line with what is stored.</summary>
    public static void ApplyAll()
    {
        foreach (var group in Enum.GetValues<AudioType>()) Apply(group);
    }

    static void Apply(AudioType group) =>
        Stage.Service<Mixer>().SetLevel(group, Get(group) > Muted ? Get(group) * DecibelsPerStep : Mixer.SilentDecibels);

    static string Key(AudioType group) => $"{group}Vol";
}
