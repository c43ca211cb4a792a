namespace Quillmoor.Screens;

/// <summary>A league's ranking, under the time that is left for fighting. The server counts its pages in a call of its own.</summary>
/// <param name="host">Runs the calls, which end with it.</param>
public abstract partial class LeagueRankingContext(Component host) : RankingContext(host)
{
    /// <summary>Null until the pages have been counted.</summary>
    int? pageCount;

    [PropertyName] public partial bool IsEndSeasonBattle { get; set; }
    [PropertyName("SEASON_COUNTDOWN_TEXT2")] public partial int DaysLeft { get; set; }
    [PropertyName("SEASON_COUNTDOWN_TEXT4")] public partial int HoursLeft { get; set; }

    /// <summary>Only in the last hour, in which they take the place of the hours.</summary>
    [PropertyName] public partial int MinutesLeft { get; set; }

    public override void Open()
    {
        Hub.Header.Close();
        base.Open();
    }

    protected sealed override IEnumerator Fetch(PageCalls calls, int pageNum, bool isOwn, Action<RankingPage> show)
    {
        if (pageCount is null || calls.IsSilent) yield return CountPages(calls, count => pageCount = count);
        if (pageCount is { } last) yield return FetchRows(calls, pageNum, isOwn, (number, rows) => show(new(number, last, rows)));
    }

    /// <summary>Makes the call that counts, and hands over the number if it succeeds. Without one, no page is fetched.</summary>
    protected abstract IEnumerator CountPages(PageCalls calls, Action<int> take);

    /// <summary>Makes the call for a page, and hands over its number and rows if it succeeds.</summary>
    /// <inheritdoc cref="Fetch"/>
    protected abstract IEnumerator FetchRows(PageCalls calls, int pageNum, bool isOwn, Action<int, RankingRowContext[]> show);

    /// <summary>For another ranking in the same window.</summary>
    protected void ForgetPageCount() => pageCount = null;

    protected void ShowCountdown(bool isOver, TimeSpan left)
    {
        left = left.AtLeastAMinute();
        IsEndSeasonBattle = isOver;
        DaysLeft = left.Days;
        HoursLeft = left.Hours;
        MinutesLeft = left.TotalHours < 1 ? left.Minutes : 0;
    }
}
