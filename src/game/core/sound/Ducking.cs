namespace Quillmoor.Core;

/// <summary>
/// By how many decibels music makes way: for a jingle while it plays, for a skill or a boss until it has landed, for a blow or a voice a moment.
/// For a held breath it is silent.
/// </summary>
static class Ducking
{
    const float UnderJingle = 12, UnderSkill = 7.5f, UnderBlow = 6.5f, UnderVoice = 2, UnderBreath = 60;
    const float SkillSeconds = 0.5f, BossSeconds = 1.1f, BlowSeconds = 0.15f, VoiceSeconds = 0.3f, BreathSeconds = 0.7f;

    /// <summary>The end of a jingle only rings on, and the music may return under it.</summary>
    const float RingingSeconds = 1.4f;

    /// <summary>Decibels a second.</summary>
    const float Sinking = 150, Rising = 25;

    static readonly string[] Jingles =
    [
        nameof(SEType.Clear), nameof(SEType.ClearLand), nameof(SEType.Win), nameof(SEType.LoseFailure),
        nameof(SEType.GetNew), nameof(SEType.GetRare), nameof(SEType.Evolution),
    ];

    static readonly string[] Skills =
    [
        nameof(SEType.SpecialAttack),
        nameof(SEType.Water), nameof(SEType.Fire), nameof(SEType.Grass), nameof(SEType.Light), nameof(SEType.Dark),
        nameof(SEType.WaterAll), nameof(SEType.FireAll), nameof(SEType.GrassAll), nameof(SEType.LightAll), nameof(SEType.DarkAll),
    ];

    static readonly string[] Blows = [.. MonsterSounds.Blows.Concat(MonsterSounds.Orbs).Select(type => type.ToString())];

    public static float Under(AudioSource effect)
    {
        double heard = Time.UnscaledElapsed - effect.StartsAt;
        if (heard < 0) return 0;
        if (effect.Clip.Name == nameof(SEType.LightsOut)) return heard < BreathSeconds ? UnderBreath : 0;
        if (IsJingle(effect)) return heard < effect.Clip.Length - RingingSeconds ? UnderJingle : 0;
        if (IsLanding(effect)) return UnderSkill;
        if (effect.Clip.Name == nameof(SEType.BossFall)) return heard < BossSeconds ? UnderSkill : 0;
        if (Blows.Contains(effect.Clip.Name)) return heard < BlowSeconds ? UnderBlow : 0;
        return heard < VoiceSeconds && effect.Clip.Name.EndsWith("Call", StringComparison.Ordinal) ? UnderVoice : 0;
    }

    public static bool IsJingle(AudioSource effect) => Jingles.Contains(effect.Clip.Name);

    /// <summary>Whether it is a skill that has just begun.</summary>
    public static bool IsLanding(AudioSource effect) =>
        Skills.Contains(effect.Clip.Name) && Time.UnscaledElapsed - effect.StartsAt is >= 0 and < SkillSeconds;

    public static bool IsSkill(SEType type) => Skills.Contains($"{type}");

    /// <summary>Goes down at once and comes back slowly, so that it is not heard itself.</summary>
    public static float Glide(float from, float to) =>
        Math.Clamp(to, from - Rising * Time.UnscaledDeltaTime, from + Sinking * Time.UnscaledDeltaTime);
}
