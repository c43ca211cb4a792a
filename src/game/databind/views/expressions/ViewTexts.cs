namespace Quillmoor.DataBind;

/// <summary>The text table as views see it: keys are put together from words in any case.</summary>
static class ViewTexts
{
    public static string Tag(string key) => TextStringManager.Instance.Has(key) ? key : key.ToUpperInvariant();

    public static string Get(string key) => Texts.Get(Tag(key));
}
