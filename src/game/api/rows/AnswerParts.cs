/*
 * Copies the parts of server answers into the static caches User, Master, Pvp and News, from which
 * lookups elsewhere read. The Apply overloads each handle one nested block, and ApplyGains chains
 * two of them around its own user update. Parts that an answer may leave out are tested for null
 * first, so that their cache keeps what it had. The other parts are handed on as they come.
 */
using static Quillmoor.Api.Caches;

namespace Quillmoor.Protocol;

/// <summary>Writes the parts that several answers have in common into the caches.</summary>
public static class AnswerParts
{
    /// <summary>The eggs are left to the screen that shows them: no cache holds any.</summary>
    public static void Apply(this ChangedUserDataListModel changed)
    {
        User.UpdateUserItems(changed.userItems);
        User.UpdateUserMonsters(changed.userMonsters);
        User.UpdateUserEvolutionItems(changed.userEvolutionItems);
        User.UpdateUserStars(changed.userStarEvolutionMonsters);
    }

    public static void Apply(this MasterDataListModel rows)
    {
        Master.UpdateEggs(rows.eggs);
        Master.UpdateRewardItems(rows.rewardItems);
    }

    public static void Apply(this ArticleModelData links)
    {
        // Each kind of link is set on its own: an answer that brings only gacha articles leaves
        // the monster and function articles as they were.
        if (links.monsterArticle is not null) Master.SetMonsterArticles(links.monsterArticle);
        if (links.gachaArticle is not null) Master.SetGachaArticles(links.gachaArticle);
        if (links.functionArticle is not null) Master.SetFunctionArticles(links.functionArticle);
    }

    /// <param name="isSaved">Else it is one that set out earlier, under the number of a saved party.</param>
    public static void ApplyParty(this BattleStartResponse answer, bool isSaved = true)
    {
        User.UpdateUserMonsters(answer.partyUserMonsters);
        // Skipped for a party that set out earlier, because its rows carry the number of a saved
        // party and would take that party's place in the cache.
        if (isSaved) User.UpdateUserMonsterParties(answer.userMonsterParties);
        User.IsSystemConfigRecordUser = answer.systemConfigUser;
        User.UpdateUserStars(answer.userStarEvolutionMonsters);
    }

    public static void ApplyGains(this BattleEndResponse answer)
    {
        // The master data must be present, since Apply reads its lists at once. The changed user
        // data may be null, and then only the user row is updated.
        answer.masterDataList.Apply();
        User.UpdateUser(answer.user);
        answer.changedUserDataList?.Apply();
    }

    public static void ApplyRows(this RewardInfoResponse answer)
    {
        Master.UpdateRewardItems(answer.rewardItemList);
        if (answer.tokenMonsterSupplyData is not null) Pvp.SetTokenMonsterSupplyData(answer.tokenMonsterSupplyData);
    }

    public static void ApplyNews(this NewsResponse answer)
    {
        if (answer.newsContentsOfUpdate is not null) News.UpdateNewsContentsOfUpdate(answer.newsContentsOfUpdate);
        if (answer.newsContentsOfNotice is not null) News.UpdateNewsContentsOfNotice(answer.newsContentsOfNotice);
        News.UpdateUserNewsContents(answer.userNewsContents);
    }
}
