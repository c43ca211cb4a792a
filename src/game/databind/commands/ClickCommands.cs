namespace Quillmoor.DataBind;

/// <summary>Raises its event whenever another component has one of its own, for as long as it is enabled.</summary>
public abstract class EngineEventCommand<T> : Command where T : Component
{
    /// <summary>The one on its own element, unless another is given.</summary>
    public T? Target { get; set; }

    protected abstract void Listen(T target, bool listens);

    protected virtual void OnEvent() => Execute();

    protected override void Awake()
    {
        base.Awake();
        Target ??= Object.Get<T>();
    }

    protected override void OnEnable()
    {
        if (Target is not null) Listen(Target, true);
    }

    protected override void OnDisable()
    {
        if (Target is not null) Listen(Target, false);
    }
}

/// <summary>Raises its event when a button is tapped. The release that ends a long press, or repeats, is no tap.</summary>
public class ButtonClickEventCommand : EngineEventCommand<Button>
{
    protected sealed override void Listen(Button target, bool listens)
    {
        if (listens) target.Clicked += OnClicked;
        else target.Clicked -= OnClicked;
    }

    void OnClicked()
    {
        if (Object.Get<ButtonLongPressEventCommand>() is { HasFired: true }) return;
        if (Object.Get<ButtonLongPressContinuousClickEventCommand>() is not { HasFired: true }) OnEvent();
    }
}

/// <summary>Raises its event, with the view model that its element shows, when a button is tapped.</summary>
public sealed class ButtonClickContextEventCommand : ButtonClickEventCommand
{
    protected override void OnEvent() => RaiseWithContext(Path);
}
