namespace Quillmoor.Shell;

/// <summary>A word that passes by itself, such as why a tap has done nothing.</summary>
public sealed partial class ToastContext : Context
{
    [PropertyName] public partial string Text { get; set; } = "";

    [ViewEvent] private partial void Play();

    public void Say([TextKey] string key)
    {
        Text = Texts.Get(key);
        Play();
    }
}
