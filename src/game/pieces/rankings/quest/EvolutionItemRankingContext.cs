using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Who has gathered the most of an event's evolution item, day by day, and the stock of the limited form it makes.</summary>
public sealed partial class EvolutionItemRankingContext : RankingContext
{
    readonly DungeonEvolutionItemRankingModel ranking;
    readonly int itemId;

    /// <summary>The game day on show.</summary>
    int day;

    public EvolutionItemRankingContext(Component host, DungeonEvolutionItemRankingModel ranking) : base(host)
    {
        this.ranking = ranking;
        itemId = ranking.evolutionItemId;
        Show(DaysOf(ranking, Time.UtcNow)[0]);

        var item = Master.GetEvolutionItem(itemId);
        ItemName = item?.GetName() ?? "";
        EvolutionItemIcon = item?.iconAssetName ?? "";
        IsShowReward = ranking.rewardRankingStartDate != "" && ranking.rewardRankingEndDate != "";
    }

    [PropertyName] public partial string ItemName { get; set; }
    [PropertyName] public partial string EvolutionItemIcon { get; set; }
    [PropertyName] public partial string DateText { get; set; } = "";
    [PropertyName] public partial bool IsShowReward { get; set; }

    [PropertyName] public partial bool IsShowStock { get; set; }
    [PropertyName] public partial bool IsShowStar { get; set; }
    [PropertyName] public partial string StockMonsterIcon { get; set; } = "";
    [PropertyName] public partial string StockStarIcon { get; set; } = "";
    [PropertyName] public partial string StockValue { get; set; } = "";

    /// <summary>The game days ranked so far, whatever the player's time zone, the newest first; before the event, its first day.</summary>
    public static List<int> DaysOf(DungeonEvolutionItemRankingModel ranking, DateTime now)
    {
        var until = WireTime.Parse(ranking.endAt) is { } end && end < now ? end : now;
        int first = GameDay.Of(WireTime.Parse(ranking.startAt) ?? until);
        int count = Math.Max(0, GameDay.Of(until) - first) + 1;
        return [.. Enumerable.Range(first, count).Reverse()];
    }

    /// <summary>
    /// Its date in Japan. By other clocks a game day lies on two dates, and only the hour at which it begins tells which day a win counts for.
    /// </summary>
    public static string NameOf(int day)
    {
        var start = GameDay.StartOf(day).ToLanguageTime();
        return start.TimeOfDay == TimeSpan.Zero ? start.ToDisplayDate() : Texts.Format("DAILY_RANKING_DAY", start.ToDisplayMinute());
    }

    protected override IEnumerator Fetch(PageCalls calls, int pageNum, bool isOwn, Action<RankingPage> show)
    {
        string date = GameDay.Write(day);
        var call = new GetEvolutionItemRankingApi { Request = { evolutionItemId = itemId, pageNum = pageNum, isOwn = isOwn, date = date } };
        return calls.Ask(call, answer =>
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

    SelectItemContext ChoiceOf(int choice) =>
        new() { Text = NameOf(choice), IsCheck = choice == day, OnSelectEvent = () => SwitchTo(() => Show(choice)) };

    void Show(int choice)
    {
        day = choice;
        DateText = NameOf(choice);
    }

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
