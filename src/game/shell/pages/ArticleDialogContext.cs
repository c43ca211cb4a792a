namespace Quillmoor.Shell;

/// <summary>An article of the game's server, with a way back from the pages that it links to.</summary>
public sealed partial class ArticleDialogContext : WebPageContext
{
    [PropertyName] public partial bool IsBackEnable { get; set; }

    protected override void OnStarted(Uri address) => IsBackEnable = CanGoBack;

    [EventMethod] void SelectBack() => GoBack();
}
