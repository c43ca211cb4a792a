namespace Quillmoor.Screens;

/// <summary>What the field does while a boss falls: light breaks out of it, and the land shakes as its aura bursts and as it lands.</summary>
static class BossFall
{
    /// <summary>The boss's own part in it.</summary>
    public const string Motion = "trgDieBoss";

    const string Look = "VFXBossFall";
    const float BurstSeconds = 0.7f, LandingSeconds = 1.52f;

    /// <summary>Ahead of need, so that the last blow doesn't falter.</summary>
    public static void Prepare() => VisualEffectManager.Instance.Load(Look);

    public static void Show(MonsterView boss, BattleVisualHolder field)
    {
        Tween.DelayedCall(boss.Object, BurstSeconds, () => field.ShakeLand(seconds: 0.5f, strength: 16, vibrato: 24));
        Tween.DelayedCall(boss.Object, LandingSeconds, () => field.ShakeLand(seconds: 0.3f, strength: 9, vibrato: 20));
        field.PlayBehind(boss, Look);
    }
}
