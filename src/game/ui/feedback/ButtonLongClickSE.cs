namespace Quillmoor.UI;

/// <summary>Makes a sound at each repeat of a button that is held.</summary>
public sealed class ButtonLongClickSE : Component
{
    public SEType SeType { get; set; } = SEType.Tap;

    protected override void Awake() =>
        Object.Get<ButtonLongPressContinuousClickEventCommand>()?.OnContinuousClickExecuted += () => SoundManager.Instance.PlaySE(SeType);
}
