namespace Quillmoor.Battle;

/// <summary>How an effect is shown: its icon, the key of its name, and its visual effects. Empty means none.</summary>
public sealed record EffectAssetData(
    [PictureName("status/")] string IconPath, [TextKey] string TextTag, string EnterVisualEffectPath, string ExecuteVisualEffectPath = "")
{
    public static EffectAssetData None { get; } = new("", "", "");

    public bool HasIcon => IconPath != "";

    /// <summary>The icon in rich text.</summary>
    public string Sprite => $"<sprite name=status/{IconPath}>";

    /// <summary>Effects leave and are renewed without a show.</summary>
    public string VisualEffectPath(PassiveResultTiming timing) => timing switch
    {
        PassiveResultTiming.Enter => EnterVisualEffectPath,
        PassiveResultTiming.Execute => ExecuteVisualEffectPath,
        PassiveResultTiming.Exit or PassiveResultTiming.Enhance => "",
    };
}

/// <summary>How the few effects are shown that have an icon though they leave nothing on their target.</summary>
public static class EffectUtility
{
    public static EffectAssetData GetAssetData(EffectType type) => type switch
    {
        EffectType.CommonRevive => new("heal", "EFFECT_COMMON_REVIVE", "VFXCure"),
        EffectType.CommonHeal => new("heal", "EFFECT_COMMON_HEAL", "VFXCure"),
        EffectType.StateRecovery => new("heal", "EFFECT_STATE_RECOVERY", "VFXCure"),

        // The state itself stands under the attack that goes the same way.
        EffectType.BackwardAttackPassive => PassiveEffectUtility.GetAssetData(PassiveEffectType.BackwardAttack),
        _ => EffectAssetData.None,
    };
}
