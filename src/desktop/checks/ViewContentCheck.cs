using Quillmoor.DataBind;

namespace Quillmoor.Desktop;

/// <summary>All view files and the theme.</summary>
sealed class ViewContentCheck : IContentCheck
{
    public string Name => "views";

    public IEnumerable<string> Mistakes() => new ViewCheck().Mistakes();
}
