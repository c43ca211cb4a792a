using System.Text.RegularExpressions;
using Quillmoor.DataBind;
using Quillmoor.Protocol;
using Quillmoor.UI;

namespace Quillmoor.Desktop;

/// <summary>Finds the components in the game's views that only repeat an attribute. The gallery may show them.</summary>
sealed partial class LongComponentCheck : IContentCheck
{
    /// <summary>An abstract class stands for its whole family.</summary>
    static readonly (Type Component, string Attribute)[] Instead =
    [
        (typeof(UIImageAssetBinder), """src="folder/{Name}" on an Image"""),
        (typeof(UIElementIconBinder), """src="elements/{ElementType}" on an Image"""),
        (typeof(UIRarityBinder), """src="blooms/{Rarity}" on an Image"""),
        (typeof(ActivateBinder), """shown="{IsOpen}" or shown="{Tab=Main}" on the element"""),
        (typeof(RichTextBinder), """text="{Title}" on a Text"""),
        (typeof(UITextString), """text="{#KEY}" on a Text"""),
        (typeof(GuageBinder), """value="{Rate}" on a Gauge"""),
        (typeof(FilledGuageBinder), """value="{Rate}" on a Gauge"""),
        (typeof(ButtonClickEventCommand), """tap="Select" on the element"""),
        (typeof(ButtonClickContextEventCommand), """tap="../Select" on the item"""),
        (typeof(CollectionPrefabCollectionBinder), """items="{Rows}" on a Row, Column or Grid"""),
    ];

    public string Name => "components";

    [GeneratedRegex(@"<(?<name>\w+)")]
    private static partial Regex Tag { get; }

    public IEnumerable<string> Mistakes()
    {
        string root = ViewCheck.Folder;
        return from file in WrittenFiles.In(root, ".view.xml", SearchOption.AllDirectories)
               let name = Path.GetRelativePath(root, file)
               where !name.StartsWith("devtools", StringComparison.Ordinal)
               from mistake in MistakesIn(name, File.ReadAllLines(file))
               select mistake;
    }

    public static IEnumerable<string> MistakesIn(string file, string[] lines) =>
        from line in lines.Index()
        from tag in Tag.Matches(line.Item)
        let name = tag.Groups["name"].Value
        from row in Instead
        where Covers(row.Component, name)
        select $"{file}({line.Index + 1}): in place of {name}, write {row.Attribute}.";

    static bool Covers(Type component, string name) => component.IsAbstract
        ? component.Assembly.GetType($"{component.Namespace}.{name}")?.IsSubclassOf(component) == true
        : component.Name == name;
}
