/*
 * Builds the page in its constructor: what the list cell already holds is copied from it, and the
 * rest is read from the cell's monster and the master data. After that only the article button has
 * work to do, with the article found during construction.
 */
using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>A kind of monster on its page of the book: its story, its base stats, and how far it can grow.</summary>
public sealed partial class DictionaryMonsterDetailContext : PortraitContext
{
    [EventMethod] public Action? SelectBack;

    readonly MonsterArticleModel? article;

    public DictionaryMonsterDetailContext(DictionaryMonsterContext cell)
    {
        var monster = cell.Monster;
        Introduce(monster);
        BookId = cell.BookId;
        IsKnow = cell.IsKnow;
        // The cell has left this empty for a known monster.
        ShadowPath = cell.ShadowPath;
        Description = monster.GetDescription();
        // Asks for the cap at the highest count that the limit-break rule allows, not at that of a
        // monster the player owns.
        MaxLevel = monster.GetMaxLevel(monster.LimitOverRule.maxMonsterCount);
        Abilities = new(monster);
        Skills.ShowRange(monster);

        // Null sets IsShowArticle to false and makes SelectArticle do nothing.
        article = Master.GetMonsterArticle(monster.id);
        IsShowArticle = article is not null;
    }

    /// <summary>In front of auto-play.</summary>
    [PropertyName] public partial bool SmallShow { get; set; }

    [PropertyName] public partial int BookId { get; set; }
    [PropertyName] public partial bool IsKnow { get; set; }
    [PropertyName] public partial string ShadowPath { get; set; } = "";
    [PropertyName] public partial string Description { get; set; } = "";

    /// <summary>After every limit break.</summary>
    [PropertyName] public partial int MaxLevel { get; set; }

    [PropertyName] public partial AbilitiesContext Abilities { get; set; }
    [PropertyName] public partial SkillsContext Skills { get; set; } = new();
    [PropertyName] public partial bool IsShowArticle { get; set; }

    [EventMethod]
    void SelectArticle()
    {
        if (article is not null) Hub.OpenArticle(article.articleId);
    }
}
