namespace Quillmoor.Screens;

/// <summary>Whoever leads a newcomer to their first reward: the mission screen tells it what happens.</summary>
public interface IMissionGuide
{
    /// <summary>The guide, while its way leads through the missions.</summary>
    static IMissionGuide? Current => Stage.Find<IMissionGuide>() is { IsLeadingToMission: true } guide ? guide : null;

    bool IsLeadingToMission { get; }

    /// <summary>On arrival, and again when a reward has been shown. A claim that fails is not told.</summary>
    void MissionListOpened();

    /// <summary>Any tab but the daily one.</summary>
    void MissionTabChosen();

    void MissionRewardShown();
}
