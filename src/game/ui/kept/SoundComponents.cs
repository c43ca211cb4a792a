namespace Quillmoor.UI;

/// <summary>Makes its sound when it is told to, as by an <see cref="EngineEventTrigger"/>.</summary>
public class SEAnimationPlayer : Component
{
    public SEType SeType { get; set; } = SEType.Tap;

    public void PlaySound() => SoundManager.Instance.PlaySE(SeType);
}

/// <summary>Gives its button this sound in place of its style's.</summary>
public sealed class ButtonClickSE : SEAnimationPlayer
{
    protected override void Awake() => Object.GetOrAdd<Button>().Sound = $"{SeType}";
}

/// <summary>Makes a sound at each repeat of a button that is held.</summary>
public class ButtonLongClickSE : SEAnimationPlayer
{
    /// <summary>The one on its own element, unless another is given.</summary>
    public ButtonLongPressContinuousClickEventCommand? LongPressCommand { get; set; }

    protected override void Awake() =>
        (LongPressCommand ?? Object.Get<ButtonLongPressContinuousClickEventCommand>())?.OnContinuousClickExecuted += PlaySound;
}

public sealed class ButtonLongClickEventSE : ButtonLongClickSE;
