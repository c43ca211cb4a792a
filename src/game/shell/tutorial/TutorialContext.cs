namespace Quillmoor.Shell;

/// <summary>Explains something page by page, each with a picture and a text. Its one button turns the page, and closes the last.</summary>
public sealed partial class TutorialContext : Context
{
    readonly string[] pages;

    public TutorialContext(string[] pages)
    {
        (this.pages, PageCount) = (pages, pages.Length);
        TurnPage();
    }

    [PropertyName] public partial string AssetPath { get; set; } = "";
    [PropertyName] public partial string Text { get; set; } = "";
    [PropertyName] public partial string ButtonText { get; set; } = "";
    [PropertyName] public partial int PageNumber { get; set; }
    [PropertyName] public partial int PageCount { get; set; }

    bool IsLastPage => PageNumber == PageCount;

    [EventMethod]
    void SelectNext()
    {
        if (IsLastPage) Close();
        else TurnPage();
    }

    void TurnPage()
    {
        string page = pages[PageNumber++];
        AssetPath = page + PlayerLanguage.Pick("_ja", "_en");
        Text = Texts.Get("Tutorial_" + page);
        ButtonText = Texts.Get(IsLastPage ? "CLOSE" : "NEXT");
    }
}
