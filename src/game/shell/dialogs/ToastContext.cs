namespace Quillmoor.Shell;

/// <summary>A word that passes by itself, such as why a tap has done nothing.</summary>
public sealed partial class ToastContext : Context
{
    [PropertyName] public partial string Text { get; set; } = "";

    /// <summary>Whether it can still be read.</summary>
    public bool IsShown { get; private set; }

    [ViewEvent] private partial void Play(Action? done);

    public void Say([TextKey] string key) => Show(Texts.Get(key));

    public void Show(string text)
    {
        Text = text;
        IsShown = true;
        Play(done: () => IsShown = false);
    }
}
