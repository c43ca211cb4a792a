namespace Quillmoor.Screens;

/// <summary>The tour at the first draw.</summary>
sealed class GachaTour(InteractiveTutorialController tour) : IGachaGuide
{
    public bool IsFirstDraw => tour.CurrentPlayingSubType == InteractiveTutorialSubType.Gacha;

    // With nobody to admire, the guide goes straight on to the way home.
    public void FirstDrawEnded(bool isDrawn) => tour.SkipPast(TourCue.FirstDrawShown, further: isDrawn ? 0 : 1);
}
