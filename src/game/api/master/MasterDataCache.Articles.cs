/*
 * Keeps the article rows of monsters, gachas and functions, in one list each. A Set call refills
 * its list with the rows received, and a getter searches that list from the front, giving the
 * first match, or null when no row fits.
 */
namespace Quillmoor.Api;

public sealed partial class MasterDataCache
{
    readonly List<MonsterArticleModel> monsterArticles = [];
    readonly List<GachaArticleModel> gachaArticles = [];
    readonly List<FunctionArticleModel> functionArticles = [];

    public void SetMonsterArticles(MonsterArticleModel[] rows) => monsterArticles.Refill(rows);
    public void SetGachaArticles(GachaArticleModel[] rows) => gachaArticles.Refill(rows);
    public void SetFunctionArticles(FunctionArticleModel[] rows) => functionArticles.Refill(rows);

    public MonsterArticleModel? GetMonsterArticle(int monsterId) => monsterArticles.Find(row => row.monsterId == monsterId);
    public GachaArticleModel? GetGachaArticle(int gachaId) => gachaArticles.Find(row => row.gachaId == gachaId);
    public FunctionArticleModel? GetFunctionArticle(FunctionIdType screen) => functionArticles.Find(row => row.functionId == screen);
}
