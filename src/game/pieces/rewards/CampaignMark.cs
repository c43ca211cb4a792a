namespace Quillmoor.Screens;

/// <summary>Says beside an amount or a chance that the campaign which its dungeon promises is in it already.</summary>
public static class CampaignMark
{
    /// <summary>Empty without a campaign.</summary>
    public static string Of(int dungeonId, GameObjectType kind) =>
        Caches.Master.GetDungeon(dungeonId)?.CampaignOn(kind) is > 1 and var times
            ? Texts.Format(RewardTexts.CampaignIncluded, times.ToString("0.##"))
            : "";
}
