namespace Quillmoor.DataBind;

/// <summary>Opens the window on its element when the view model says so.</summary>
public sealed class UIOpenDataTrigger : DataTrigger
{
    protected override void OnInvoke() => Object.Get<UIBase>()?.Open();
}

/// <summary>Closes the window on its element when the view model says so.</summary>
public sealed class UICloseDataTrigger : DataTrigger
{
    protected override void OnInvoke() => Object.Get<UIBase>()?.Close();
}

/// <summary>Tells the view model of one of the four events of the window on its element.</summary>
public abstract class WindowCommand(Action<UIBase, Action> subscribe) : Command
{
    protected override void OnAwake()
    {
        if (Object.Get<UIBase>() is { } window) subscribe(window, Invoke);
    }

    void Invoke()
    {
        if (!IsDestroyed) Execute();
    }
}

public sealed class UIOpenCommand() : WindowCommand((window, handler) => window.OpenEvent += handler);

public sealed class UIOpenedCommand() : WindowCommand((window, handler) => window.OpenedEvent += handler);

public sealed class UICloseCommand() : WindowCommand((window, handler) => window.CloseEvent += handler);

public sealed class UIClosedCommand() : WindowCommand((window, handler) => window.ClosedEvent += handler);
