using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The players of a damage challenge by their best attempt, and on a second tab what the places win.</summary>
public sealed partial class DamageChallengeRankingContext : RankingContext
{
    readonly int questId;

    public DamageChallengeRankingContext(Component host, int questId) : base(host)
    {
        this.questId = questId;
        RewardAssetPath = PlayerLanguage.AssetVariant(Master.GetDamageChallengeRanking(questId)?.damageRankingRewardAssetName ?? "");
    }

    [PropertyName] public partial bool IsActiveRanking { get; set; } = true;
    [PropertyName] public partial bool IsActiveReward { get; set; }

    /// <summary>Empty for a challenge without a picture of its rewards.</summary>
    [PropertyName] public partial string RewardAssetPath { get; set; }

    protected override IEnumerator Fetch(PageCalls calls, int pageNum, bool isOwn, Action<RankingPage> show) => calls.Ask(
        new GetDamageRankingApi { Request = { questId = questId, pageNum = pageNum, isOwn = isOwn } },
        answer => show(new(answer.pageNum, answer.lastPageNum, [.. answer.rankingList.userRankings.Select(RowOf)])));

    static RankingRowContext RowOf(DamageRankingModel entry) => new DamageChallengeRankingContentContext(entry);

    void ShowTab(bool isRanking)
    {
        IsActiveRanking = isRanking;
        IsShowRows = isRanking;
        IsActiveReward = !isRanking;
    }

    [EventMethod] void SelectRankingTab() => ShowTab(isRanking: true);
    [EventMethod] void SelectRewardTab() => ShowTab(isRanking: false);
}

/// <summary>One player in a damage ranking. A setting says whether the rows show the party that fought, or the player's leader.</summary>
public sealed class DamageChallengeRankingContentContext : RankingRowContext
{
    const int PartyView = 1;

    public DamageChallengeRankingContentContext(DamageRankingModel entry) : base(entry)
    {
        ScoreIcon = "toys/sword";
        if (Master.GetOperationConfigIntValue("DAMAGE_RANKING_VIEW_TYPE") == PartyView)
            ShowMonsters(PackedList.Integers(entry.monsterIds).Where(id => id != 0));
        else ShowLeader(entry.leaderMonsterId);
    }
}
