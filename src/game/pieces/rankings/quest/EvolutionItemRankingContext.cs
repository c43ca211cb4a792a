using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Who has gathered the most of an event's evolution item, day by day, and the stock of the limited form it makes.</summary>
public sealed partial class EvolutionItemRankingContext : RankingContext
{
    readonly DungeonEvolutionItemRankingModel ranking;
    readonly int itemId;

    public EvolutionItemRankingContext(Component host, DungeonEvolutionItemRankingModel ranking) : base(host)
    {
        this.ranking = ranking;
        itemId = ranking.evolutionItemId;
        DateText = DaysOf(ranking, Time.UtcNow)[0];

        var item = Master.GetEvolutionItem(itemId);
        ItemName = item?.GetName() ?? "";
        EvolutionItemIcon = item?.iconAssetName ?? "";
        IsShowReward = ranking.rewardRankingStartDate != "" && ranking.rewardRankingEndDate != "";
    }

    [PropertyName] public partial string ItemName { get; set; }
    [PropertyName] public partial string EvolutionItemIcon { get; set; }
    [PropertyName] public partial string DateText { get; set; }
    [PropertyName] public partial bool IsShowReward { get; set; }

    [PropertyName] public partial bool IsShowStock { get; set; }
    [PropertyName] public partial bool IsShowStar { get; set; }
    [PropertyName] public partial string StockMonsterIcon { get; set; } = "";
    [PropertyName] public partial string StockStarIcon { get; set; } = "";
    [PropertyName] public partial string StockValue { get; set; } = "";

    /// <summary>The game days ranked so far, whatever the player's time zone, the newest first; before the event, its first day.</summary>
    public static List<string> DaysOf(DungeonEvolutionItemRankingModel ranking, DateTime now)
    {
        var until = WireTime.Parse(ranking.endAt) is { } end && end < now ? end : now;
        int first = GameDay.Of(WireTime.Parse(ranking.startAt) ?? until);
        int count = Math.Max(0, GameDay.Of(until) - first) + 1;
        return [.. Enumerable.Range(first, count).Reverse().Select(day => GameDay.Write(day).Replace('-', '/'))];
    }

    protected override IEnumerator Fetch(PageCalls calls, int pageNum, bool isOwn, Action<RankingPage> show)
    {
        string date = DateText.Replace('/', '-');
        var day = new GetEvolutionItemRankingApi { Request = { evolutionItemId = itemId, pageNum = pageNum, isOwn = isOwn, date = date } };
        return calls.Ask(day, answer =>
        {
            // Once the results have gone, the server tells of the event's next run, where nobody has a place yet.
            if (calls.IsSilent && answer.rankingList is { date: not "" and var told } && told != date)
            {
                Close();
                return;
            }

            var entries = answer.rankingList?.userRankings ?? [];
            show(new(answer.pageNum, answer.lastPageNum, [.. entries.Select(RowOf)]));
            IsShowStock = answer.rankingList is { isStarEvolution: true }
                ? TryShowStock(answer.starEvolutionServerCount)
                : TryShowStock(answer.evolutionServerCount);
        });
    }

    RankingRowContext RowOf(EvolutionItemRankingModel entry) => new EvolutionItemRankingContentContext(entry, EvolutionItemIcon);

    bool TryShowStock(EvolutionServerCountModel? used)
    {
        if (used is null || Master.GetEvolution(used.evolutionId) is not { } evolution) return false;
        StockMonsterIcon = Master.GetMonster(evolution.afterMonsterId)?.iconAssetName ?? "";
        ShowStock(evolution.limitCount, used.count, isStar: false);
        return true;
    }

    bool TryShowStock(StarEvolutionServerCountModel? used)
    {
        if (used is null || Master.GetStarEvolution(used.starEvolutionId) is not { } evolution) return false;
        StockStarIcon = Master.GetStar(evolution.starEvolutionMonsterId)?.iconAssetName ?? "";
        ShowStock(evolution.limitCount, used.count, isStar: true);
        return true;
    }

    void ShowStock(int limit, int used, bool isStar)
    {
        IsShowStar = isStar;
        StockValue = Texts.Format(RankingTexts.StockLeft, limit - used, limit);
    }

    SelectItemContext ChoiceOf(string day) =>
        new() { Text = day, IsCheck = day == DateText, OnSelectEvent = () => SwitchTo(() => DateText = day) };

    [EventMethod("SelectDate")]
    void OnDate() => Hub.OpenSelectItemList(Texts.Get("DATE_CHANGE"), DaysOf(ranking, Time.UtcNow).Select(ChoiceOf), opener: this);

    [EventMethod("SelectReward")] void OnReward() => Hub.OpenEvolutionRankingRewardDialog(itemId);
}

/// <summary>One player in a day's ranking of an evolution item.</summary>
public sealed class EvolutionItemRankingContentContext : RankingRowContext
{
    public EvolutionItemRankingContentContext(EvolutionItemRankingModel entry, string itemIcon) : base(entry)
    {
        ScoreIcon = $"evolutionitems/{itemIcon}";
        Remark = entry.isRewardReserved ? Texts.Get("DAILY_RANKING_RESERVED") : "";
        ShowLeader(entry.leaderMonsterId);
    }
}
