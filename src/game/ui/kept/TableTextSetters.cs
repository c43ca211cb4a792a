namespace Quillmoor.UI;

/// <summary>A key of the text table. A view that writes one that the table lacks has a mistake.</summary>
public sealed record TextKey(string Tag)
{
    public static TextKey Parse(string text) => TextStringManager.Instance.Has(ViewTexts.Tag(text))
        ? new TextKey(ViewTexts.Tag(text))
        : throw new FormatException($"content/texts.csv has no '{text}'.");
}

/// <summary>Fills a text with the words of a key when it appears, and again when the table or the language changes.</summary>
public class RichTextAutoSetter : Component
{
    readonly TextStringManager table = TextStringManager.Instance;

    public TextKey? Tag { get; set; }

    /// <summary>The one on its own element, unless another is given.</summary>
    public Label? Text { get; set; }

    public void Reload()
    {
        if (Tag is not null) (Text ?? Object.Get<Label>())?.Text = table.GetText(Tag.Tag);
    }

    protected override void OnEnable()
    {
        table.Changed += Reload;
        Reload();
    }

    protected override void OnDisable() => table.Changed -= Reload;
}

public sealed class UITextString : RichTextAutoSetter;
