using Quillmoor.Art;
using Quillmoor.Protocol;
using Quillmoor.Server;

namespace Quillmoor.Desktop;

/// <summary>All of content/tables, and the recipes of the pictures that they name. Nothing is drawn for it.</summary>
sealed class TableContentCheck : IContentCheck
{
    public string Name => "tables";

    public IEnumerable<string> Mistakes()
    {
        try
        {
            return MistakesWith(new Studio(ContentSource.Folder).Pictures);
        }
        catch (TableException slip)
        {
            return MistakesWith(pictures: null).Prepend(slip.Message).Distinct();
        }
    }

    static IReadOnlyList<string> MistakesWith(IReadOnlySet<string>? pictures) =>
        ContentCheck.Run(ContentSource.Folder, TimeProvider.System.GetUtcNow(), pictures);
}
