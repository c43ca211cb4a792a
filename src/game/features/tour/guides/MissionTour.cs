namespace Quillmoor.Screens;

/// <summary>The tour on its way to the first mission's reward.</summary>
sealed class MissionTour(InteractiveTutorialController tour) : IMissionGuide
{
    public bool IsLeadingToMission => tour.CurrentPlayingSubType == InteractiveTutorialSubType.Mission;

    public void MissionListOpened() => tour.Notice(TourCue.MissionsListed);

    public void MissionTabChosen() => tour.Notice(TourCue.MainMissionsChosen);

    public void MissionRewardShown() => tour.Notice(TourCue.ReceiptOpened);
}
