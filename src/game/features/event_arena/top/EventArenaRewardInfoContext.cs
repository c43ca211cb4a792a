using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>What the event pays. It is fetched at each opening.</summary>
public sealed class EventArenaRewardInfoContext(Component host, EventArenaEventModel arena)
    : LeagueRewardsContext("festival", MissionActionType.EventArena, MissionActionType.Arena)
{
    public override void Open()
    {
        ShowStanding(Pvp.ActiveUserEventArena);
        EventName = PlayerLanguage.PickLines(arena.nameJP, arena.nameEN);
        host.StartCoroutine(GetRewardInfo());
        base.Open();
    }

    IEnumerator GetRewardInfo()
    {
        var info = new EventArenaGetRewardInfoApi { Request = { pvpBattleEventId = arena.id } };
        yield return info.SendConnecting();
        if (!info.Succeeded) yield break;

        MissionRewardAssetPath = PlayerLanguage.AssetVariant(arena.bannerMissionAssetName);
        ShowBands(info.Answer.allRewardData);
        yield return UpdateSeasonRewardContentful(info.Answer.pvpBattleEvent.newsContentId);
    }
}
