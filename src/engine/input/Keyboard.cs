namespace Quillmoor.Engine;

/// <summary>What a key means to a text field; the window knows which keys these are.</summary>
public enum Key { Left, Right, Home, End, Backspace, Delete, Enter, Escape, SelectAll, Cut, Copy, Paste }

/// <summary>Carries words and editing keys to the field that has the focus. The window or a play feeds it.</summary>
public sealed class Keyboard
{
    readonly InputQueue queue = Stage.Service<InputQueue>();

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

    InputField? Listener => Focus is { Object.IsInteractable: true } ? Focus : null;

    /// <summary>Finished words; they take the place of a composition.</summary>
    public void Type(string text) => queue.Add(() => Listener?.Insert(text));

    /// <summary>Words that an input method is still working on; an empty text withdraws them.</summary>
    public void Compose(string text) => queue.Add(() => Listener?.Compose(text));

    public void Press(Key key, bool extendsSelection = false) => queue.Add(() => Listener?.Press(key, extendsSelection));

    internal void KeepFocusOnlyOn(SceneObject? pressed)
    {
        if (Focus?.Object != pressed) Focus = null;
    }
}
