using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The three rankings of ranked matches.</summary>
public enum PvpRankingTab { Season, Weekly, Rookie }

/// <summary>The season's players by rate, the week's by wins, and the newcomers by rate. It opens on the first of them.</summary>
public sealed partial class PvPMainMenuRankingContext(Component host) : RankingContext(host)
{
    const int NoWeek = -1;

    /// <summary>Of the tab on show; null until its pages have been counted.</summary>
    int? pageCount;

    [PropertyName] public partial PvpRankingTab Tab { get; set; }
    [PropertyName] public partial string BannerAssetPath { get; set; } = "";
    [PropertyName] public partial string RookieBannerAssetPath { get; set; } = "";

    /// <summary>The player is no rookie any more.</summary>
    [PropertyName] public partial bool NotExistOwn { get; set; }

    [PropertyName] public partial bool IsEndSeasonBattle { get; set; }
    [PropertyName("SEASON_COUNTDOWN_TEXT2")] public partial int DaysLeft { get; set; }
    [PropertyName("SEASON_COUNTDOWN_TEXT4")] public partial int HoursLeft { get; set; }

    [PropertyName] public partial string WEEKLY_RANKING_INFO_TEXT1 { get; set; } = "";

    /// <summary>When the next week runs; empty unless the one on show has closed.</summary>
    [PropertyName] public partial string WEEKLY_RANKING_INFO_TEXT2 { get; set; } = "";

    static int SeasonId => Pvp.GetMatchingUserPvpBattleSeasonId();

    public override void Open()
    {
        Hub.Header.Close();
        base.Open();
        SelectRankingTab();
    }

    public void ShowCountdown(ActivePvpBattleSeasonModel season)
    {
        var left = season.GetRankingBattleRemainingTime();
        IsEndSeasonBattle = !season.IsDurationRateBattle();
        DaysLeft = left.Days;
        HoursLeft = left.Hours;
    }

    /// <summary>Chooses the week that the weekly tab shows, and says how it stands.</summary>
    public void UpdateDispWeeklyRanking()
    {
        var week = Pvp.GetDisplayPvpBattleWeekly();
        Pvp.SetWeeklyRankingSeasonId(week?.pvpBattleSeasonId ?? NoWeek);
        Pvp.SetWeeklyRankingWeekId(week?.weekId ?? NoWeek);
        WEEKLY_RANKING_INFO_TEXT2 = "";
        if (week is null)
        {
            WEEKLY_RANKING_INFO_TEXT1 = Texts.Get(PvpTexts.NoWeeklyRanking);
        }
        else if (week.IsDurationWeekly())
        {
            var left = week.GetRemainingTime();
            WEEKLY_RANKING_INFO_TEXT1 = Texts.Format(PvpTexts.WeekEndsIn, left.Days, left.Hours);
        }
        else
        {
            WEEKLY_RANKING_INFO_TEXT1 = Texts.Get(PvpTexts.WeekEnded);
            if (Pvp.GetNextPvpBattleWeekly() is { } next) WEEKLY_RANKING_INFO_TEXT2 = Announce(next);
        }
    }

    protected override IEnumerator Fetch(int pageNum, bool isOwn, Action<RankingPage> show)
    {
        if (Tab == PvpRankingTab.Weekly && Pvp.GetWeeklyRankingWeekId() == NoWeek) yield break;
        if (pageCount is null) yield return CountPages();
        if (pageCount is not { } last) yield break;

        yield return Tab switch
        {
            PvpRankingTab.Season =>
                new PvpBattleGetRankingApi { Request = { pvpBattleSeasonId = SeasonId, pageNum = pageNum, isOwn = isOwn } }
                    .SendRequest(page => ShowRates(page.pageNum, page.rankingList)),
            PvpRankingTab.Rookie =>
                new PvpBattleGetRookieRankingApi { Request = { pvpBattleSeasonId = SeasonId, pageNum = pageNum, isOwn = isOwn } }
                    .SendRequest(page => ShowRates(page.pageNum, page.rankingList)),
            _ => new PvpBattleGetWeeklyRankingApi
            {
                Request =
                {
                    pvpBattleSeasonId = Pvp.GetWeeklyRankingSeasonId(), weekId = Pvp.GetWeeklyRankingWeekId(),
                    pageNum = pageNum, isOwn = isOwn,
                },
            }.SendRequest(page => ShowWins(page.pageNum, page.rankingList)),
        };

        void ShowRates(int number, RankingModel[] rows) =>
            show(new(number, last, Array.ConvertAll(rows, row => new PvpMainMenuRankingContentContext(row, VersusParties.Pvp))));

        void ShowWins(int number, WeeklyRankingModel[] rows) =>
            show(new(number, last, Array.ConvertAll(rows, row => new PvpMainMenuRankingContentContext(row))));
    }

    static string Announce(ActivePvpBattleWeeklyModel week) =>
        WireTime.Parse(week.openAt)?.ToLanguageTime() is { } opens && WireTime.Parse(week.closeAt)?.ToLanguageTime() is { } closes
            ? Texts.Format(PvpTexts.NextWeek,
                opens.Month, opens.Day, opens.Hour, opens.Minute, closes.Month, closes.Day, closes.Hour, closes.Minute)
            : "";

    IEnumerator CountPages() => Tab switch
    {
        PvpRankingTab.Season => new PvpBattleGetRankingInfoApi { Request = { pvpBattleSeasonId = SeasonId } }
            .SendRequest(info => TakeInfo(info.maxPageNum, info.pvpBattleSeason, takesPart: true)),
        PvpRankingTab.Rookie => new PvpBattleGetRookieRankingInfoApi { Request = { pvpBattleSeasonId = SeasonId } }
            .SendRequest(info => TakeInfo(info.maxPageNum, info.pvpBattleSeason, info.rookieRankingUser)),
        _ => new PvpBattleGetWeeklyRankingInfoApi
        {
            Request = { pvpBattleSeasonId = Pvp.GetWeeklyRankingSeasonId(), weekId = Pvp.GetWeeklyRankingWeekId() },
        }.SendRequest(info => pageCount = info.maxPageNum),
    };

    void TakeInfo(int maxPageNum, ActivePvpBattleSeasonModel season, bool takesPart)
    {
        pageCount = maxPageNum;
        NotExistOwn = !takesPart;
        BannerAssetPath = PlayerLanguage.AssetVariant(season.bannerAssetName);
        RookieBannerAssetPath = PlayerLanguage.AssetVariant(season.bannerRookieAssetName);
    }

    void TurnTo(PvpRankingTab tab) => SwitchTo(() =>
    {
        Tab = tab;
        pageCount = null;
        NotExistOwn = false;
        if (tab == PvpRankingTab.Weekly) UpdateDispWeeklyRanking();
    });

    [EventMethod] void SelectRankingTab() => TurnTo(PvpRankingTab.Season);
    [EventMethod] void SelectWeeklyRankingTab() => TurnTo(PvpRankingTab.Weekly);
    [EventMethod] void SelectRookieRankingTab() => TurnTo(PvpRankingTab.Rookie);
}
