/*
 * Shows three rankings on the tabs of one page, whose page count and rows come from CountPages and
 * FetchRows. Both choose their request by Tab, so Show sets it and drops the old page count when
 * the tab changes. The season and rookie tabs ask by the season id in the cache, the weekly one by
 * the two ids that UpdateDispWeeklyRanking stores there. ShowCountdown keeps the remaining times
 * current, and FollowWeek switches the weekly tab anew once its week has changed.
 */
using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The three rankings of ranked matches.</summary>
public enum PvpRankingTab { Season, Weekly, Rookie }

/// <summary>The season's players by rate, the week's by wins, and the newcomers by rate. It opens on the first of them.</summary>
public sealed partial class PvPMainMenuRankingContext(Component host) : LeagueRankingContext(host)
{
    /// <summary>
    /// Stored as both the season id and the week id when there is no week to show.
    /// </summary>
    const int NoWeek = -1;

    [PropertyName] public partial PvpRankingTab Tab { get; set; }
    [PropertyName] public partial string BannerAssetPath { get; set; } = "";
    [PropertyName] public partial string RookieBannerAssetPath { get; set; } = "";

    /// <summary>The player is no rookie any more.</summary>
    [PropertyName] public partial bool NotExistOwn { get; set; }

    /// <summary>When it begins.</summary>
    [PropertyName] public partial string NextSeason { get; set; } = "";

    [PropertyName] public partial string WEEKLY_RANKING_INFO_TEXT1 { get; set; } = "";

    /// <summary>When the next week runs; empty unless the one on show has closed.</summary>
    [PropertyName] public partial string WEEKLY_RANKING_INFO_TEXT2 { get; set; } = "";

    static int SeasonId => Pvp.GetMatchingUserPvpBattleSeasonId();

    /// <summary>
    /// Compared as a pair in FollowWeek, so a change of either id counts as a new week.
    /// </summary>
    static (int, int) Week => (Pvp.GetWeeklyRankingSeasonId(), Pvp.GetWeeklyRankingWeekId());

    public override void Open()
    {
        base.Open();
        // Each opening starts on the season tab, whichever was shown last.
        SelectRankingTab();
    }

    /// <summary>
    /// The next season is announced by the end of the running one. If endAt can't be parsed, the
    /// text is still made, with an empty time in it.
    /// </summary>
    public static string Announce(ActivePvpBattleSeasonModel running) =>
        Texts.Format("PVP_NEXT_SEASON", WireTime.Parse(running.endAt)?.ToLanguageTime().ToDisplayShortTime() ?? "");

    /// <summary>To be called in each second.</summary>
    public void ShowCountdown(ActivePvpBattleSeasonModel season)
    {
        ShowCountdown(!season.IsDurationRateBattle(), season.GetRankingBattleRemainingTime());
        NextSeason = season.IsDurationRateBattle() ? "" : Announce(season);
        // A closed week is left alone here, so that the texts set by UpdateDispWeeklyRanking stay.
        if (Pvp.GetDisplayPvpBattleWeekly() is { } week && week.IsDurationWeekly()) ShowCountdown(week);
    }

    /// <summary>Updates the weekly tab, also its rows if they are on show while a new week begins.</summary>
    public void FollowWeek()
    {
        // Read before the update overwrites the ids in the cache. If the pair goes from 7 and 2 to
        // 7 and 3 while the weekly tab is on screen, its rows belong to the old week and the tab
        // is shown anew. On another tab the texts are enough, as Show updates the week when the
        // weekly tab is chosen.
        var before = Week;
        UpdateDispWeeklyRanking();
        if (this.IsOnScreen && Tab == PvpRankingTab.Weekly && Week != before) SwitchWhenFree(() => Show(Tab));
    }

    /// <summary>Chooses the week that the weekly tab shows, and says how it stands.</summary>
    public void UpdateDispWeeklyRanking()
    {
        var week = Pvp.GetDisplayPvpBattleWeekly();
        Pvp.SetWeeklyRankingSeasonId(week?.pvpBattleSeasonId ?? NoWeek);
        Pvp.SetWeeklyRankingWeekId(week?.weekId ?? NoWeek);
        // Cleared first, because it may still hold the text of an earlier closed week, and just
        // the last branch fills it.
        WEEKLY_RANKING_INFO_TEXT2 = "";
        if (week is null)
        {
            WEEKLY_RANKING_INFO_TEXT1 = Texts.Get(PvpTexts.NoWeeklyRanking);
        }
        else if (week.IsDurationWeekly())
        {
            ShowCountdown(week);
        }
        else
        {
            WEEKLY_RANKING_INFO_TEXT1 = Texts.Get(PvpTexts.WeekEnded);
            if (Pvp.GetNextPvpBattleWeekly() is { } next) WEEKLY_RANKING_INFO_TEXT2 = Announce(next);
        }
    }

    protected override IEnumerator CountPages(PageCalls calls, Action<int> take)
    {
        // Without a week no request goes out with the id -1, and take is not called.
        if (Tab == PvpRankingTab.Weekly && Pvp.GetWeeklyRankingWeekId() == NoWeek) yield break;

        yield return Tab switch
        {
            PvpRankingTab.Season => calls.Ask(new PvpBattleGetRankingInfoApi { Request = { pvpBattleSeasonId = SeasonId } }, info =>
            {
                take(info.maxPageNum);
                ShowSeason(info.pvpBattleSeason, takesPart: true);
            }),
            PvpRankingTab.Rookie => calls.Ask(new PvpBattleGetRookieRankingInfoApi { Request = { pvpBattleSeasonId = SeasonId } }, info =>
            {
                take(info.maxPageNum);
                // The answer tells whether the player still counts as a rookie; if not,
                // NotExistOwn becomes true.
                ShowSeason(info.pvpBattleSeason, info.rookieRankingUser);
            }),
            PvpRankingTab.Weekly => calls.Ask(new PvpBattleGetWeeklyRankingInfoApi
            {
                Request = { pvpBattleSeasonId = Pvp.GetWeeklyRankingSeasonId(), weekId = Pvp.GetWeeklyRankingWeekId() },
            }, info => take(info.maxPageNum)),
        };
    }

    protected override IEnumerator FetchRows(PageCalls calls, int pageNum, bool isOwn, Action<int, RankingRowContext[]> show)
    {
        return Tab switch
        {
            PvpRankingTab.Season => calls.Ask(
                new PvpBattleGetRankingApi { Request = { pvpBattleSeasonId = SeasonId, pageNum = pageNum, isOwn = isOwn } },
                page => ShowRates(page.pageNum, page.rankingList)),
            PvpRankingTab.Rookie => calls.Ask(
                new PvpBattleGetRookieRankingApi { Request = { pvpBattleSeasonId = SeasonId, pageNum = pageNum, isOwn = isOwn } },
                page => ShowRates(page.pageNum, page.rankingList)),
            PvpRankingTab.Weekly => calls.Ask(new PvpBattleGetWeeklyRankingApi
            {
                Request =
                {
                    pvpBattleSeasonId = Pvp.GetWeeklyRankingSeasonId(), weekId = Pvp.GetWeeklyRankingWeekId(),
                    pageNum = pageNum, isOwn = isOwn,
                },
            }, page => show(page.pageNum, Array.ConvertAll(page.rankingList, row => new PvpMainMenuRankingContentContext(row)))),
        };

        // Season and rookie rows share one model and are built with the ranked parties, unlike the
        // weekly rows.
        void ShowRates(int number, RankingModel[] rows) =>
            show(number, Array.ConvertAll(rows, row => new PvpMainMenuRankingContentContext(row, VersusParties.Pvp)));
    }

    void ShowCountdown(ActivePvpBattleWeeklyModel week)
    {
        var left = week.GetRemainingTime().AtLeastAMinute();
        // The largest unit that isn't zero picks the text: 1 day and 3 hours takes the first, 5
        // hours and 20 minutes the second, 12 minutes the last. Format gets all three numbers in
        // each case, so their order must suit all three texts.
        string key = left switch
        {
            { Days: > 0 } => PvpTexts.WeekEndsIn,
            { Hours: > 0 } => PvpTexts.WeekEndsToday,
            _ => PvpTexts.WeekEndsSoon,
        };
        WEEKLY_RANKING_INFO_TEXT1 = Texts.Format(key, left.Days, left.Hours, left.Minutes);
    }

    /// <summary>
    /// Both times must parse; if either fails, the text is empty rather than half a period.
    /// </summary>
    static string Announce(ActivePvpBattleWeeklyModel week) =>
        WireTime.Parse(week.openAt)?.ToLanguageTime() is { } opens && WireTime.Parse(week.closeAt)?.ToLanguageTime() is { } closes
            ? Texts.Format(PvpTexts.NextWeek,
                opens.Month, opens.Day, opens.Hour, opens.Minute, closes.Month, closes.Day, closes.Hour, closes.Minute)
            : "";

    void ShowSeason(ActivePvpBattleSeasonModel season, bool takesPart)
    {
        NotExistOwn = !takesPart;
        BannerAssetPath = PlayerLanguage.AssetVariant(season.bannerAssetName);
        RookieBannerAssetPath = PlayerLanguage.AssetVariant(season.bannerRookieAssetName);
    }

    /// <summary>
    /// Only prepares the tab and asks the server for nothing itself, so it is handed to SwitchTo or
    /// SwitchWhenFree instead of being called directly.
    /// </summary>
    void Show(PvpRankingTab tab)
    {
        Tab = tab;
        ForgetPageCount();
        // The weekly answer doesn't touch this mark, so without the reset it would stay on after a
        // visit to the rookie tab.
        NotExistOwn = false;
        if (tab == PvpRankingTab.Weekly) UpdateDispWeeklyRanking();
    }

    [EventMethod] void SelectRankingTab() => SwitchTo(() => Show(PvpRankingTab.Season));
    [EventMethod] void SelectWeeklyRankingTab() => SwitchTo(() => Show(PvpRankingTab.Weekly));
    [EventMethod] void SelectRookieRankingTab() => SwitchTo(() => Show(PvpRankingTab.Rookie));
}
