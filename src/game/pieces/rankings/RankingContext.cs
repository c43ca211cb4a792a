namespace Quillmoor.Screens;

/// <summary>One page of a ranking, as the server has cut it.</summary>
public sealed record RankingPage(int Number, int LastNumber, IReadOnlyList<RankingRowContext> Rows);

/// <summary>
/// The window of any ranking: a page of rows from the server, and the player's own row pinned below. A kind of ranking adds its
/// call, and what stands above the rows.
/// </summary>
public abstract partial class RankingContext : PagedContext
{
    /// <summary>The rows of the last tab may stand so long under the next: on a quick line the paper would only flash by.</summary>
    const float QuickSeconds = 0.2f;

    readonly Component host;
    readonly PeriodWatch hours = new(TimeSpan.FromHours(1));
    Coroutine? renewal;

    /// <param name="host">Runs the calls, which end with it.</param>
    protected RankingContext(Component host)
    {
        this.host = host;
        SelectPage = number => host.StartCoroutine(LoadPage(number));
    }

    [PropertyName] public partial string Title { get; set; } = Texts.Get(RankingTexts.Title);

    /// <summary>The players on this page. Others without a place come last; the reader without one is only <see cref="OwnRow"/>.</summary>
    [PropertyName] public partial Collection<RankingRowContext> RankingContents { get; }

    /// <summary>Its children are the views of those rows.</summary>
    [PropertyName] public partial SceneObject? RowList { get; }

    /// <summary>Null for a player who takes no part in this ranking.</summary>
    [PropertyName] public partial RankingRowContext? OwnRow { get; set; }

    /// <summary>Whether the reader stands on one of the pages.</summary>
    [PropertyName] public partial bool HasOwnPlace { get; set; }

    /// <summary>Nobody has a place yet.</summary>
    [PropertyName] public partial bool IsWait { get; set; }

    /// <summary>Turned off while something else, such as the rewards, stands in the place of the rows.</summary>
    [PropertyName] public partial bool IsShowRows { get; set; } = true;

    /// <summary>Whether the latest page that was asked for has come.</summary>
    public bool HasPage { get; private set; }

    public override void Open()
    {
        base.Open();
        hours.Restart();
        this.OnEachHour(Renew, hours);
    }

    /// <summary>Opens its window as soon as the first page has come, and none if that fails.</summary>
    public void OpenOn(SceneObject layer)
    {
        layer.AddWindow(this);
        host.StartCoroutine(LoadAnew().Then(() =>
        {
            if (HasPage) Open();
            else Holder?.Object.Destroy();
        }));
    }

    /// <summary>Shows the first page, in place of whatever tab or day was shown before. Without an answer nothing of that stays.</summary>
    public IEnumerator LoadAnew()
    {
        HasPage = false;
        var forgetting = host.StartCoroutine(ForgetIfSlow());
        RankingPage? first = null, own = null;
        yield return Ask(1, isOwn: false, page => first = page);

        // The server sends a player who has a place only on the page where they stand. Without it their row would blink.
        if (LacksReader(first)) yield return Ask(1, isOwn: true, page => own = page);

        // Or it would empty the page that is asked for next.
        forgetting.Stop();
        Forget();
        if (first is not null) Show(first);
        if (own is not null) PinOwnRow(own);
    }

    /// <summary>Whether the server also lists others without a place. In most rankings such a row is always the reader's own.</summary>
    protected virtual bool ListsUnrankedOthers => false;

    /// <summary>Makes the call, and hands its page to <paramref name="show"/> if it succeeds.</summary>
    /// <param name="calls">Asks for it.</param>
    /// <param name="pageNum">From 1.</param>
    /// <param name="isOwn">Asks for the page on which the player stands, whatever its number.</param>
    /// <param name="show">Takes the page.</param>
    protected abstract IEnumerator Fetch(PageCalls calls, int pageNum, bool isOwn, Action<RankingPage> show);

    /// <summary>For a tab or a choice of day: changes what <see cref="Fetch"/> asks for, unless a page is on its way.</summary>
    protected void SwitchTo(Action change) => Do(() =>
    {
        change();
        host.StartCoroutine(LoadAnew());
    });

    /// <summary>The same for what time has changed, and not a tap: it waits for the page that is on its way.</summary>
    protected void SwitchWhenFree(Action change)
    {
        host.StartCoroutine(Wait());

        IEnumerator Wait()
        {
            while (IsBusy) yield return null;
            SwitchTo(change);
        }
    }

    /// <summary>The others go on while somebody reads, who stays where they are.</summary>
    IEnumerator Renew(PageCalls calls)
    {
        if (IsBusy) yield break;
        yield return renewal = host.StartCoroutine(RenewPage(calls));
    }

    IEnumerator RenewPage(PageCalls calls)
    {
        RankingPage? now = null, own = null;
        yield return Fetch(calls, PageNum, isOwn: false, page => now = page);
        if (LacksReader(now)) yield return Fetch(calls, 1, isOwn: true, page => own = page);
        KeepParties([.. now?.Rows ?? [], .. own?.Rows ?? []]);
        if (now is not null) Show(now, RankingContents.Renew);
        if (own is not null) PinOwnRow(own);
    }

    void KeepParties(RankingRowContext[] fresh)
    {
        var earlier = RankingContents.Append(OwnRow).OfType<RankingRowContext>().ToLookup(row => row.UserName);
        foreach (var row in fresh)
            if (earlier[row.UserName].FirstOrDefault() is { } before) row.KeepParty(before);
    }

    IEnumerator LoadPage(int pageNum, bool isOwn = false)
    {
        HasPage = false;
        return Ask(pageNum, isOwn, Show);
    }

    IEnumerator FindOwnRow()
    {
        yield return LoadPage(1, isOwn: true);

        // The new rows have their places after a frame.
        yield return null;
        int own = OwnRow is null ? -1 : RankingContents.IndexOf(OwnRow);
        if (own < 0 || RowList is not { } list) yield break;

        // As far as the row below, so that the player sees both neighbours.
        list.GetInParents<ScrollView>()?.ScrollIntoView(list.Children.Take(own + 2).Last());
    }

    IEnumerator Ask(int pageNum, bool isOwn, Action<RankingPage> show)
    {
        renewal?.Stop();
        hours.Restart();
        IsBusy = true;
        try
        {
            using (new ConnectingScope(this.Connecting)) yield return Fetch(new PageCalls(hours, isSilent: false), pageNum, isOwn, show);
        }
        finally
        {
            IsBusy = false;
        }
    }

    IEnumerator ForgetIfSlow()
    {
        yield return new WaitForSeconds(QuickSeconds);
        Forget();
    }

    void Forget()
    {
        RankingContents.Clear();
        OwnRow = null;
        HasOwnPlace = false;
        IsWait = false;
        SetPage(1, 1);
    }

    void Show(RankingPage page) => Show(page, RankingContents.Refill);

    void Show(RankingPage page, Action<IEnumerable<RankingRowContext>> fill)
    {
        HasPage = true;
        SetPage(page.Number, Math.Max(page.LastNumber, 1));
        fill(page.Rows.Where(row => !row.IsUnranked || !IsReaders(row)).OrderBy(row => (row.IsUnranked, row.Place)));
        IsWait = RankingContents.Count == 0;
        PinOwnRow(page);
    }

    void PinOwnRow(RankingPage page)
    {
        OwnRow = page.Rows.LastOrDefault(IsReaders) ?? OwnRow;
        HasOwnPlace = OwnRow is { IsUnranked: false };
    }

    bool LacksReader(RankingPage? page) => page is { LastNumber: > 1 } && !page.Rows.Any(IsReaders);

    bool IsReaders(RankingRowContext row) => row.IsOwn || row.IsUnranked && !ListsUnrankedOthers;

    [EventMethod("SelectTopRanking")] void OnSelectTopRanking() => Do(() => host.StartCoroutine(LoadPage(1)));
    [EventMethod("SelectYourRanking")] void OnSelectYourRanking() => Do(() => host.StartCoroutine(FindOwnRow()));
    [EventMethod("SelectBack")] void OnSelectBack() => Do(Close);
}
