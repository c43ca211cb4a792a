namespace Quillmoor.UI;

/// <summary>The icon of a passive effect. One that is new on its unit, as the view model's <c>IsEnter</c> says, drops into place.</summary>
public sealed class UIPassiveIconBinder : Binder<PassiveEffectType>
{
    const float EntryScale = 2, FadeSeconds = 0.2f, PauseSeconds = 0.1f, DropSeconds = 0.2f;

    protected override void OnValueChanged(PassiveEffectType value)
    {
        Object.GetOrAdd<PictureLoader>().Show("status/" + PassiveEffectUtility.GetAssetData(value).IconPath);

        bool enters = Context?.Propertys["IsEnter"]?.Value is true && SystemManager.InstanceOrNull is not { IngameEffectSkip: true };
        Object.KillTweens();
        Object.Alpha = enters ? 0 : 1;
        Object.Scale = enters ? new Vector2(EntryScale) : Vector2.One;
        if (!enters) return;
        Object.TweenAlpha(1, FadeSeconds);
        Object.TweenScale(1, DropSeconds).After(FadeSeconds + PauseSeconds);
    }
}
