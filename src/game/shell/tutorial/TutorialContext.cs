namespace Quillmoor.Shell;

/// <summary>One page of an explanation, in the player's language.</summary>
public sealed record TutorialElement(string AssetPath, string Text)
{
    public static TutorialElement Of(string id) => new(id + PlayerLanguage.Pick("_ja", "_en"), Texts.Get("Tutorial_" + id));
}

/// <summary>
/// Explains something page by page, each with a picture and a text. Its one button turns the page, and closes the last.
/// A tap on the marks goes to that page. Escape goes back a page, and from the first one out.
/// </summary>
public sealed partial class TutorialContext : AwaitedContext
{
    readonly TutorialElement[] pages;

    public TutorialContext(TutorialElement[] pages)
    {
        this.pages = pages;
        PageCount = pages.Length;
        PageNumberProperty.OnValueChangedEvent += _ => UpdateContent();
        PageNumber = 1;
    }

    [PropertyName] public partial string AssetPath { get; set; } = "";
    [PropertyName] public partial string Text { get; set; } = "";
    [PropertyName] public partial string ButtonText { get; set; } = "";
    [PropertyName] public partial int PageNumber { get; set; }
    [PropertyName] public partial int PageCount { get; set; }

    bool IsLastPage => PageNumber == PageCount;

    [EventMethod("SelectNext")]
    void OnSelectNext()
    {
        if (IsLastPage) Close();
        else PageNumber++;
    }

    [EventMethod("SelectBack")]
    void OnSelectBack()
    {
        if (PageNumber == 1) Close();
        else PageNumber--;
    }

    void UpdateContent()
    {
        (AssetPath, Text) = pages[PageNumber - 1];
        ButtonText = Texts.Get(IsLastPage ? "CLOSE" : "NEXT");
    }
}
