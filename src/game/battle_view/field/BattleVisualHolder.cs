namespace Quillmoor.Screens;

/// <summary>The places of a battlefield. All but the one that shakes are points on the field's middle line or counted from it.</summary>
/// <param name="Frame">All of it, down to where the log begins. It grows around the middle of its upper edge.</param>
/// <param name="PlayerFormationAnchor">The middle of the player's formation, and the parent of its units.</param>
/// <param name="EnemyFormationAnchor">The same for the other side. Neither is mirrored.</param>
/// <param name="MonsterAndBGAnchor">Land and units together: what shakes under a heavy blow.</param>
/// <param name="Shade">Darkens the land, but not the units, while a skill plays.</param>
/// <param name="BackAnchor">Large effects behind all units.</param>
/// <param name="StatusAnchor">The plates, above all effects.</param>
/// <param name="FrontAnchor">Whoever is on its way to the other side, and above it the blows that land.</param>
/// <param name="NumberAnchor">Damage and healing, above all plates.</param>
/// <param name="CutinAnchor">Cut-ins, above everything.</param>
public sealed record BattleVisualHolder(
    SceneObject Frame, SceneObject PlayerFormationAnchor, SceneObject EnemyFormationAnchor, SceneObject MonsterAndBGAnchor,
    SceneObject Shade, SceneObject BackAnchor, SceneObject StatusAnchor, SceneObject FrontAnchor, SceneObject NumberAnchor,
    SceneObject CutinAnchor)
{
    const float ShadeFadeSeconds = 0.3f;

    public SceneObject FormationAnchor(bool isOpponent) => isOpponent ? EnemyFormationAnchor : PlayerFormationAnchor;

    public void ShakeLand(float seconds, float strength, int vibrato)
    {
        // A shake ends where it began: one that begins in the middle of another would leave the field askew.
        MonsterAndBGAnchor.KillTweens(complete: true);
        MonsterAndBGAnchor.Shake(seconds, strength, vibrato);
    }

    /// <summary>An effect behind all units, at the place of one and as large as that one.</summary>
    public void PlayBehind(MonsterView unit, string effect)
    {
        if (VisualEffectManager.Instance.GetCache(effect) is not { } look) return;
        look.PlayOn(BackAnchor);
        look.Object.WorldPosition = unit.CenterAtRest;
        look.Object.Scale = new Vector2(unit.Size);
    }

    /// <summary>The land lights up again by itself, whatever becomes of the skill. Asked again meanwhile, it stays dark.</summary>
    public void DarkenLand(float seconds)
    {
        Shade.KillTweens();
        Shade.TweenAlpha(1, ShadeFadeSeconds);
        Tween.DelayedCall(Shade, seconds, () => Shade.TweenAlpha(0, ShadeFadeSeconds));
    }
}
