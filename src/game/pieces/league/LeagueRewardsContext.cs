namespace Quillmoor.Screens;

/// <summary>The tabs of a league's rewards.</summary>
public enum LeagueRewardTab { Battle, Season, Mission }

/// <summary>What a league pays: for a won match in each band of rates, for a place at its end, and for missions.</summary>
/// <param name="land">The picture behind the page.</param>
public abstract partial class LeagueRewardsContext([PictureName("lands/")] string land) : StandingContext
{
    /// <summary>Leads to the missions.</summary>
    [EventMethod] public Action? SelectMission;

    RateBand[] bands = [];
    int playerRate;

    [PropertyName] public partial string Land { get; set; } = land;
    [PropertyName] public partial LeagueRewardTab Tab { get; set; }

    /// <summary>Null until the bands have come.</summary>
    [PropertyName] public partial RateBandContext? ShownBand { get; set; }

    /// <summary>Pictures of the folder pvp; empty for none.</summary>
    [PropertyName] public partial string BannerAssetPath { get; set; } = "";
    [PropertyName] public partial string MissionRewardAssetPath { get; set; } = "";
    [PropertyName] public partial Collection<ContentfulBodyContext> SeasonRewardContentful { get; }

    public override void Open()
    {
        Hub.Header.Close();
        base.Open();
    }

    /// <summary>Turns to the band of that rate as well.</summary>
    public override void ShowRate(int rate)
    {
        base.ShowRate(rate);
        playerRate = rate;
        ShowOwnBand();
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
    [EventMethod] void SelectMissionReward() => Tab = LeagueRewardTab.Mission;
    [EventMethod] void SelectChangeRate() => Hub.OpenSelectItemList(Texts.Get(LeagueTexts.ChooseRate), bands.Select(ChoiceOf));
    [EventMethod] void SelectBack() => Close();

    void ShowOwnBand() => ShownBand = Array.Find(bands, band => band.Holds(playerRate)) is { } own ? new(own, isOwn: true) : null;

    SelectItemContext ChoiceOf(RateBand band) => new()
    {
        Text = band.Holds(playerRate) ? band.Text + Texts.Get(LeagueTexts.OwnBandMark) : band.Text,
        IsCheck = band == ShownBand?.Band,
        OnSelectEvent = () => ShownBand = new(band, band.Holds(playerRate)),
    };
}
