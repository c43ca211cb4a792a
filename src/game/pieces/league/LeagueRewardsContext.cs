using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The tabs of a league's rewards.</summary>
public enum LeagueRewardTab { Battle, Season, Mission }

/// <summary>What a league pays: for a won match in each band of rates, for a place at its end, and for missions.</summary>
/// <param name="land">The picture behind the page.</param>
/// <param name="counts">What its matches count for among the missions.</param>
public abstract partial class LeagueRewardsContext([PictureName("lands/")] string land, params MissionActionType[] counts) : StandingContext
{
    const int MostMissions = 4;

    /// <summary>Leads to the missions.</summary>
    [EventMethod] public Action? SelectMission;

    readonly PeriodWatch hours = PeriodWatch.FromNow(TimeSpan.FromHours(1));
    RateBand[] bands = [];
    int playerRate;

    [PropertyName] public partial string Land { get; set; } = land;
    [PropertyName] public partial LeagueRewardTab Tab { get; set; }

    /// <summary>Null until the bands have come.</summary>
    [PropertyName] public partial RateBandContext? ShownBand { get; set; }

    /// <summary>Pictures of the folder pvp; empty for none.</summary>
    [PropertyName] public partial string BannerAssetPath { get; set; } = "";
    [PropertyName] public partial string MissionRewardAssetPath { get; set; } = "";

    /// <summary>Written on the ribbon over the prizes of a league that has no banner. Empty for none.</summary>
    [PropertyName] public partial string EventName { get; set; } = "";

    [PropertyName] public partial Collection<ContentfulBodyContext> SeasonRewardContentful { get; }

    /// <summary>Those that its matches bring forward, without what has been claimed.</summary>
    [PropertyName] public partial Collection<MissionContext> Missions { get; }
    [PropertyName] public partial bool HasMissions { get; set; }

    public override void Open()
    {
        Hub.Header.Close();
        base.Open();
        this.OnEachHour(FetchMissions, hours);
    }

    /// <summary>Turns to the band of that rate as well, unless the player has chosen to look at another.</summary>
    public override void ShowRate(int rate)
    {
        base.ShowRate(rate);
        playerRate = rate;
        if (ShownBand is not { IsShowYourRating: false, Band: var chosen } || chosen.Holds(rate)) ShowOwnBand();
    }

    protected void ShowBands(PvpRewardInfoModel[] allRewardData)
    {
        bands = RateBand.Of(allRewardData);
        ShowOwnBand();
    }

    protected IEnumerator UpdateSeasonRewardContentful(string contentfulId)
    {
        SeasonRewardContentful.Clear();
        if (contentfulId == "") yield break;

        var article = new GetContentfulApi { Request = { newsContentId = contentfulId } };
        yield return article.SendRequest();
        if (article.Succeeded) SeasonRewardContentful.Refill(ContentfulHelper.GetContentfulBodyContexts(article.Answer.contentful.body));
    }

    [EventMethod] protected virtual void SelectSeasonReward() => Tab = LeagueRewardTab.Season;

    [EventMethod] void SelectBattleReward() => Tab = LeagueRewardTab.Battle;
    [EventMethod] void SelectChangeRate() => Hub.OpenSelectItemList(Texts.Get(LeagueTexts.ChooseRate), bands.Select(ChoiceOf));
    [EventMethod] void SelectBack() => Close();

    [EventMethod]
    void SelectMissionReward()
    {
        Tab = LeagueRewardTab.Mission;
        ShowMissions();
        GlobalCoroutine.Run(FetchMissions(new(hours, isSilent: true)));
    }

    IEnumerator FetchMissions(PageCalls calls) => MissionContext.Fetch(calls).Then(ShowMissions);

    void ShowMissions()
    {
        var counted = Master.GetMissionList().Where(mission => counts.Contains(mission.actionType));
        Missions.Renew(MissionContext.ListOf(counted, keepsFinished: false).Take(MostMissions));
        HasMissions = Missions.Count > 0;
    }

    void ShowOwnBand() => ShownBand = Array.Find(bands, band => band.Holds(playerRate)) is { } own ? new(own, isOwn: true) : null;

    SelectItemContext ChoiceOf(RateBand band) => new()
    {
        Text = band.Holds(playerRate) ? band.Text + Texts.Get(LeagueTexts.OwnBandMark) : band.Text,
        IsCheck = band == ShownBand?.Band,
        OnSelectEvent = () => ShownBand = new(band, band.Holds(playerRate)),
    };
}
