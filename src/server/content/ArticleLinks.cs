namespace Quillmoor.Server;

/// <summary>Turns the articles into the three lists by which the game finds the one for a screen, a gacha or a monster.</summary>
static class ArticleLinks
{
    public static ArticleModelData Of(Catalog<Article> articles) => new()
    {
        functionArticle =
        [
            .. from article in articles
               from screen in article.screens
               select new FunctionArticleModel { id = (int)screen, functionId = screen, articleId = article.id },
        ],
        gachaArticle =
        [
            .. from article in articles
               from gacha in article.gachas
               select new GachaArticleModel { id = gacha, gachaId = gacha, articleId = article.id },
        ],
        monsterArticle =
        [
            .. from article in articles
               from monster in article.monsters
               select new MonsterArticleModel { id = monster, monsterId = monster, articleId = article.id },
        ],
    };
}
