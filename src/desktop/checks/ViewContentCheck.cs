using Quillmoor.DataBind;

namespace Quillmoor.Desktop;

/// <summary>All view files and the theme, and the content that neither they nor the code ever use.</summary>
sealed class ViewContentCheck : IContentCheck
{
    public string Name => "views";

    public IEnumerable<string> Mistakes()
    {
        var views = new ViewCheck();
        return [.. views.Mistakes(), .. new UnusedContent(views).Find()];
    }
}
