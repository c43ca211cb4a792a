namespace Quillmoor.Engine;

/// <summary>The system's clipboard while there is a window; without one, a clipboard of the game's own.</summary>
public sealed class Clipboard
{
    string own = "";

    public static string Text
    {
        get => Current.Window?.ClipboardText ?? Current.own;
        set
        {
            Current.own = value;
            Current.Window?.ClipboardText = value;
        }
    }

    internal GameWindow? Window { get; set; }

    static Clipboard Current => Stage.Service<Clipboard>();
}
