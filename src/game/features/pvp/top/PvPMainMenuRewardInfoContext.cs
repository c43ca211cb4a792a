using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>What the running season pays. The lobby loads it on arrival; the prizes are fetched whenever their tab is chosen.</summary>
public sealed class PvPMainMenuRewardInfoContext(Component host) : LeagueRewardsContext("tourney", MissionActionType.Arena)
{
    bool hasFailed;

    public override void Open()
    {
        if (hasFailed) host.StartCoroutine(Load());
        base.Open();
    }

    public IEnumerator Load()
    {
        var info = new PvpGetRewardInfoApi { Request = { pvpBattleSeasonId = Pvp.GetMatchingUserPvpBattleSeasonId() } };
        yield return info.SendRequest();
        hasFailed = !info.Succeeded;
        if (hasFailed) yield break;

        var season = info.Answer.pvpBattleSeason;
        Pvp.SetSeasonRewardContentfulId(season.newsContentId);
        BannerAssetPath = PlayerLanguage.AssetVariant(season.bannerAssetName);
        MissionRewardAssetPath = PlayerLanguage.AssetVariant(season.bannerMissionAssetName);
        Tab = LeagueRewardTab.Battle;
        ShowBands(info.Answer.allRewardData);
    }

    protected override void SelectSeasonReward()
    {
        base.SelectSeasonReward();
        host.StartCoroutine(UpdateSeasonRewardContentful(Pvp.GetSeasonRewardContentfulId()));
    }
}
