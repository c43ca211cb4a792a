namespace Quillmoor.Shell;

/// <summary>The picture that was saved, where it lies, and the words that go with it.</summary>
public sealed partial class ShareContext : Context
{
    [PropertyName] public partial Sprite? Picture { get; set; }
    [PropertyName] public partial string File { get; set; } = "";
    [PropertyName] public partial string Post { get; set; } = "";
    [PropertyName] public partial bool IsCopied { get; set; }

    [EventMethod]
    void SelectCopy()
    {
        Clipboard.Text = Post;
        IsCopied = true;
    }

    [EventMethod] void SelectFolder() => Stage.Current.Platform.OpenLink(new Uri(Path.GetDirectoryName(File) ?? File));

    [EventMethod] void SelectClose() => Close();
}
