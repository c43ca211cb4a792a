namespace Quillmoor.Server;

/// <summary>Each player's best attempt at a damage challenge.</summary>
sealed class DamageRanking(Player player, Quest quest)
{
    readonly Ranking ranking = new(player.Transaction, ContestOf(quest), RunOf(quest));

    public int PageCount => ranking.PageCount;

    public static string ContestOf(Quest quest) => $"damage:{quest.row.id}";

    public static Run RunOf(Quest quest) => Run.Of(quest.row.startAt, quest.row.endAt);

    public void Enter(int damage, UserMonsterModel[] party)
    {
        if (damage < ranking.ScoreOf(player.AsPerson)) return;
        ranking.Set(player.AsPerson, damage, string.Join(',', party.Select(monster => monster.monsterId)));
    }

    public DamageRankingListModel OwnPage() => Page(number: 1, isOwn: true);

    public DamageRankingListModel Page(int number, bool isOwn)
    {
        var page = ranking.Page(player.AsPerson, number, isOwn);
        return new DamageRankingListModel
        {
            questId = quest.row.id,
            pageNum = page.Number,
            pageSize = Ranking.PageSize,
            damageRankingRewardAssetName = quest.row.damageRankingRewardAssetName,
            userRankings = Array.ConvertAll(page.Rows, Row),
        };
    }

    DamageRankingModel Row(Standing standing) => new()
    {
        ranking = standing.Place,
        username = standing.Person.NameFor(player),
        totalDamage = standing.Score,
        monsterIds = string.Join(',', PartyOf(standing).Where(player.Content.Monsters.Species.Has)),
        leaderMonsterId = standing.Person.LeaderSpecies,
        isOwn = standing.Person.Id == player.Id,
    };

    static IEnumerable<int> PartyOf(Standing standing) => standing.Person.IsMadeUp
        ? standing.Person.TeamOf(MonsterPartyType.Quest, TeamRules.OneParty).SpeciesIn(partyNumber: 1)
        : PackedList.Integers(standing.Monsters);
}
