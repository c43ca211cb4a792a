/*
 * Keeps each player's best run of one quest and builds the page of the ranking that shows the
 * reader. Enter stores a run when it is at least as good as the record. OwnPage joins the stored
 * records with the rivals from the content, sorts them afresh on each call and turns them into
 * rows.
 */
namespace Quillmoor.Server;

/// <summary>The best runs of a damage challenge: of this server's players, and of the made-up rivals.</summary>
sealed class DamageRanking(Player player, Quest quest)
{
    const int PageSize = 20;

    sealed record Run(string Name, int Damage, int[] Monsters, bool IsOwn);

    public void Enter(int damage, UserMonsterModel[] party)
    {
        var best = player.BestDamage.FindOrAdd(quest.row.id, () => new DamageRecord { questId = quest.row.id });
        // An equal run replaces the party too. The species ids are copied, so later changes to the
        // monsters don't alter the record.
        if (damage >= best.damage) (best.damage, best.monsters) = (damage, Array.ConvertAll(party, monster => monster.monsterId));
    }

    /// <summary>The page with the player's own run. Their row is always on it, with the place 0 while they have none.</summary>
    public DamageRankingListModel OwnPage()
    {
        // The sort is stable: equal damage gets different places, with players before rivals.
        var rows = Runs().OrderByDescending(run => run.Damage).Select((run, index) => Row(run, index + 1)).ToList();
        // Index 20 gives page 2. Without an own run the index is -1, and -1 / 20 is 0, so page 1
        // is shown, with the reader's row added below.
        var page = rows.Page(rows.FindIndex(row => row.isOwn) / PageSize + 1, PageSize);
        return new DamageRankingListModel
        {
            questId = quest.row.id,
            pageNum = page.Number,
            pageSize = PageSize,
            damageRankingRewardAssetName = quest.row.damageRankingRewardAssetName,
            userRankings = rows.Exists(row => row.isOwn)
                ? page.Rows
                : [.. page.Rows, Row(new Run(player.Profile.name, 0, [], IsOwn: true), 0)],
        };
    }

    IEnumerable<Run> Runs() =>
    [
        .. from other in player.Visit.AllPlayers
           let best = other.BestDamage.Find(quest.row.id)
           where best is not null
           select new Run(other.Profile.name, best.damage, best.monsters, other == player),
        .. player.Content.Rivals.Select(rival => new Run(rival.name, rival.damage, rival.monsters, IsOwn: false)),
    ];

    /// <summary>
    /// The leader is the first of the party, or 0 when the party is empty.
    /// </summary>
    static DamageRankingModel Row(Run run, int place) => new()
    {
        ranking = place,
        username = run.Name,
        totalDamage = run.Damage,
        monsterIds = string.Join(',', run.Monsters),
        leaderMonsterId = run.Monsters.FirstOrDefault(),
        isOwn = run.IsOwn,
    };
}
