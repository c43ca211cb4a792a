namespace Quillmoor.Engine;

/// <summary>What a key means; the window knows which keys these are.</summary>
public enum Key { Left, Right, Home, End, Backspace, Delete, Enter, Space, Escape, SelectAll, Cut, Copy, Paste }

/// <summary>Carries words and keys to the field that has the focus, or else to a button. The window or a play feeds it.</summary>
public sealed class Keyboard
{
    readonly InputQueue queue = Stage.Service<InputQueue>();
    int downFrame = -1;

    /// <summary>Whether a key that means anything was pressed in this frame.</summary>
    public bool WentDown => downFrame == Time.FrameCount;

    public InputField? Focus
    {
        get;
        set
        {
            if (field == value) return;
            var before = field;
            field = value;
            before?.EndEditing();
            value?.BeginEditing();
        }
    }

    /// <summary>A field keeps the focus under a dialog, but hears nothing until that has gone.</summary>
    InputField? Listener => Focus is not null && ButtonKeys.CanBeTapped(Focus.Object) ? Focus : null;

    /// <summary>Finished words; they take the place of a composition.</summary>
    public void Type(string text) => queue.Add(() => Listener?.Insert(text));

    /// <summary>Words that an input method is still working on; an empty text withdraws them.</summary>
    public void Compose(string text) => queue.Add(() => Listener?.Compose(text));

    public void Press(Key key, bool extendsSelection = false) => queue.Add(() =>
    {
        downFrame = Time.FrameCount;
        // The input method takes the keys while it composes, and a space in a field is a letter.
        var editing = Listener;
        bool reachesButtons = editing is null || (editing is { TakesFocus: true, IsComposing: false } && key != Key.Space);
        // The first Escape in a search field clears the search; only the next one leaves the page.
        if (reachesButtons && key is Key.Escape && editing is not null && ButtonKeys.Press(ButtonKey.Back, editing.Object.Children)) return;
        editing?.Press(key, extendsSelection);
        if (!reachesButtons) return;

        ButtonKey? meant = key switch
        {
            Key.Enter or Key.Space => ButtonKey.Next,
            Key.Escape => ButtonKey.Back,
            _ => null,
        };
        if (meant is not { } button) return;
        // Where no button was ready for the key, the player goes on writing.
        if (!ButtonKeys.Press(button, Canvas.Current.Layers) && editing is not null) Focus = editing;
    });

    /// <summary>A button inside the field, such as one that clears it, leaves it the focus.</summary>
    internal void KeepFocusOnlyOn(SceneObject? pressed)
    {
        if (Focus is { } field && pressed?.GetInParents<InputField>() != field) Focus = null;
    }
}
