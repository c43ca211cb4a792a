using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Something that a gacha features: an item with its description, or a monster with a page of stats and one of skills.</summary>
public sealed partial class PickUpContentContext : GachaPrizeContext
{
    readonly MonsterArticleModel? article;

    public PickUpContentContext(CommonGameObjectParam prize) : base(prize)
    {
        ItemDescription = prize.ItemDescription;
        if (prize.Monster is not { } monster) return;

        Level = Master.GetMonsterGrowInfo(monster.rarity)?.maxLevel ?? 0;
        Abilities = new(monster);
        Skills.Show(monster);
        article = Master.GetMonsterArticle(monster.id);
        IsShowArticle = article is not null;
    }

    [PropertyName] public partial string ItemDescription { get; set; }

    /// <summary>The highest that the monster can reach without a limit break.</summary>
    [PropertyName] public partial int Level { get; set; }

    /// <summary>The stats are shown, not the skills.</summary>
    [PropertyName] public partial bool IsAbility { get; set; } = true;

    [PropertyName] public partial AbilitiesContext? Abilities { get; set; }
    [PropertyName] public partial SkillsContext Skills { get; set; } = new();
    [PropertyName] public partial bool IsShowArticle { get; set; }

    [EventMethod] void SelectLeft() => IsAbility = true;
    [EventMethod] void SelectRight() => IsAbility = false;
    [EventMethod] void SelectClose() => Close();

    [EventMethod]
    void SelectArticle()
    {
        if (article is not null) Hub.OpenArticle(article.articleId);
    }
}
