namespace Quillmoor.Screens;

/// <summary>What the field does as a boss drops onto it: dust flies up, and the land shakes.</summary>
static class BossLanding
{
    /// <summary>The boss's own part in it.</summary>
    public const string Motion = "trgLandBoss";

    /// <summary>Until it is on the ground.</summary>
    public const float FallSeconds = 0.4f;

    const string Look = "VFXBossLanding";

    /// <summary>Ahead of need, so that the boss doesn't falter in the air.</summary>
    public static void Prepare() => VisualEffectManager.Instance.Load(Look);

    public static void Show(MonsterView boss, BattleVisualHolder field) => Tween.DelayedCall(boss.Object, FallSeconds, () =>
    {
        field.ShakeLand(seconds: 0.5f, strength: 14, vibrato: 22);
        field.PlayBehind(boss, Look);
    });
}
