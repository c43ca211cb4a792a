namespace Quillmoor.Screens;

/// <summary>Opens and closes a window of each kind, and notes what one of them reports.</summary>
public sealed partial class GalleryWindowsContext : Context
{
    bool isOpen = true;

    [PropertyName] public partial string Heard { get; private set; } = "…";
    [PropertyName] public partial OpenCloseAnim? Panel { get; }

    [EventMethod] void Opening() => Heard = "Open";
    [EventMethod] void Opened() => Heard += " → Opened";
    [EventMethod] void Closing() => Heard = "Close";
    [EventMethod] void Closed() => Heard += " → Closed";

    [EventMethod]
    void Next()
    {
        isOpen = !isOpen;
        if (isOpen)
        {
            Open();
            Panel?.Open();
        }
        else
        {
            Close();
            Panel?.Close();
        }
    }
}
