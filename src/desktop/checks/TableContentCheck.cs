using Quillmoor.Api;
using Quillmoor.Art;
using Quillmoor.Protocol;
using Quillmoor.Screens;
using Quillmoor.Server;

namespace Quillmoor.Desktop;

/// <summary>All of content/tables, and the texts, pages and recipes of pictures that go with them. Nothing is drawn for it.</summary>
sealed class TableContentCheck : IContentCheck
{
    public string Name => "tables";

    public IEnumerable<string> Mistakes()
    {
        try
        {
            return [.. MistakesWith(new Studio(ContentSource.Folder).Pictures), .. MissingWords()];
        }
        catch (TableException slip)
        {
            return MistakesWith(pictures: null).Prepend(slip.Message).Distinct();
        }
    }

    static IEnumerable<string> MissingWords()
    {
        var tables = new TableFolder(Path.Combine(ContentSource.Folder, "tables"));
        var stories = tables.Read<StoryModel>("Story");
        var formations = tables.Read<FormationModel>("Formation");
        var articles = tables.Read<Article>("Article");
        return
        [
            .. from page in stories where !HasText(page.textTag) select stories.Mistake(page, $"there is no text {page.textTag}.").Message,
            .. from row in formations
               let name = PartyFormation.NameKey(row.id)
               where !HasText(name)
               select formations.Mistake(row, $"its name is missing: {name} in texts.csv.").Message,
            .. from article in articles
               let page = $"pages/articles/{article.id}.html"
               where !File.Exists(Path.Combine(ContentSource.Folder, page))
               select articles.Mistake(article, $"there is no {page}.").Message,
        ];

        static bool HasText(string key) => TextStringManager.Instance.Has(key);
    }

    static IReadOnlyList<string> MistakesWith(IReadOnlySet<string>? pictures) =>
        ContentCheck.Run(ContentSource.Folder, TimeProvider.System.GetUtcNow(), pictures);
}
