/*
 * Holds the dungeons with their warnings and rankings. Dungeons are merged by id as they arrive,
 * while the other lists are refilled whole by their Set calls; a single damage ranking can also be
 * exchanged by its quest. Lookups scan a list and give null when nothing matches.
 */
namespace Quillmoor.Api;

public sealed partial class MasterDataCache
{
    readonly List<DungeonModel> dungeons = [];
    readonly List<DungeonWarningModel> dungeonWarnings = [];
    readonly List<DungeonEvolutionItemRankingModel> itemRankings = [];
    readonly List<DamageRankingListModel> damageRankings = [];

    public void SetDungeonWarnings(DungeonWarningModel[] rows) => dungeonWarnings.Refill(rows);

    public void SetDungeonEvolutionItemRankings(DungeonEvolutionItemRankingModel[] rows) => itemRankings.Refill(rows);
    public void SetDamageChallengeRankings(DamageRankingListModel[] rows) => damageRankings.Refill(rows);

    /// <summary>
    /// Removing the quest's old rows before adding keeps one ranking per quest; added alone, the
    /// new row would stand behind the old one, which Find would still return.
    /// </summary>
    public void SetDamageChallengeRanking(DamageRankingListModel ranking)
    {
        damageRankings.RemoveAll(row => row.questId == ranking.questId);
        damageRankings.Add(ranking);
    }

    public void UpdateDungeons(DungeonModel[] rows) => rows.ForEach(UpdateDungeon);
    public void UpdateDungeon(DungeonModel dungeon) => dungeons.Merge(dungeon, row => row.id);

    /// <summary>
    /// Hands out the held row, as GetDungeonAfter needs: it seeks its argument with != among the
    /// main dungeons. With orders 1, 2 and 3, passing the second skips two rows and gives the
    /// third.
    /// </summary>
    public DungeonModel? GetDungeon(int id) => dungeons.Find(row => row.id == id);

    /// <summary>The main dungeon that waits for this one. Null after the last, and for an event's.</summary>
    public DungeonModel? GetDungeonAfter(DungeonModel dungeon) =>
        dungeons.Where(row => row.type == DungeonType.Main).OrderBy(row => row.Order)
            .SkipWhile(row => row != dungeon).Skip(1).FirstOrDefault();

    /// <summary>Whether it is its dungeon's last. No before the list of dungeons was fetched.</summary>
    public bool EndsDungeon(QuestModel quest) => GetDungeon(quest.dungeonId)?.GetQuestIdList().LastOrDefault() == quest.id;

    public DungeonWarningModel? GetDungeonWarning(int dungeonId) => dungeonWarnings.Find(row => row.dungeonId == dungeonId);
    public DamageRankingListModel? GetDamageChallengeRanking(int questId) => damageRankings.Find(row => row.questId == questId);

    public DungeonEvolutionItemRankingModel? GetDungeonEvolutionItemRanking(int dungeonId) =>
        itemRankings.Find(row => row.dungeonId == dungeonId);

    public DungeonEvolutionItemRankingModel? GetDungeonEvolutionItemRankingByEvolutionItemId(int evolutionItemId) =>
        itemRankings.Find(row => row.evolutionItemId == evolutionItemId);
}
