namespace Quillmoor.Screens;

/// <summary>The tour on its way through the quest menu to the party's start.</summary>
sealed class QuestTour(InteractiveTutorialController tour) : IQuestGuide
{
    public bool IsLeadingToQuest => tour.CurrentPlayingSubType == InteractiveTutorialSubType.Quest;

    public void DungeonListOpened() => tour.Notice(TourCue.DungeonsListed);

    public void QuestListOpened() => tour.Notice(TourCue.QuestsListed);

    public void QuestDetailOpened() => tour.Notice(TourCue.QuestDetailOpened);

    public void PartyChoiceOpened() => tour.Notice(TourCue.PartyChoiceOpened);
}
