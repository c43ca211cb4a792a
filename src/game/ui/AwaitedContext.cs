namespace Quillmoor.UI;

/// <summary>A window that a routine may yield, to go on when it has been closed.</summary>
public abstract class AwaitedContext : Context, IWait
{
    public bool KeepWaiting { get; private set; } = true;

    public override void Close()
    {
        KeepWaiting = false;
        base.Close();
    }
}
