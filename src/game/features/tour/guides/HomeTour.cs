using static Quillmoor.Screens.InteractiveTutorialSubType;

namespace Quillmoor.Screens;

/// <summary>The tour at home, where it begins and ends.</summary>
sealed class HomeTour(InteractiveTutorialController tour) : IHomeGuide
{
    const int ExpToEarnAlone = 4;

    public bool IsTouring => tour.IsPlayingInteractiveTutorial;

    // Not yet with the first egg: if the server doesn't take it, it must come back into its nest.
    public bool HoldsEggsBack => tour.CurrentPlayingSubType is > HatchFirstEgg and < InteractiveTutorialSubType.Quest;

    // The tree stands partly in the hole over the nests.
    public bool AllowsWorldTree => !IsTouring || tour.CurrentPlayingSubType >= HatchRaremonInfo;

    // The overlay lets no tap reach these. Should a hole ever lie over one of them, leaving by it would end the tour.
    public bool Allows(SceneType scene) => scene switch
    {
        SceneType.Formation or SceneType.Party => !IsTouring,
        SceneType.Gacha => tour.CurrentPlayingSubType != InteractiveTutorialSubType.Quest,
        SceneType.Notification => tour.CurrentPlayingSubType != InteractiveTutorialSubType.Mission,
        SceneType.MonsterBox or SceneType.Exchange => tour.CurrentPlayingSubType != InteractiveTutorialSubType.Gacha,
        _ => true,
    };

    public void Welcome()
    {
        tour.SetSequence(InteractiveTutorialType.CreateAcount);
        tour.Play();
        AnalyticsEvents.StartTutorial((int)tour.CurrentPlayingType);
    }

    public IEnumerator Greeted()
    {
        var lessons = UnfinishedTour.LessonsLeft();
        if (lessons.Length == 0) yield break;

        tour.SetSequence(InteractiveTutorialType.CreateAcount);
        tour.EndWith(FirstPlayTour.AfterParting(canDraw: Caches.User.User.gem.GetTotalGemCount() > 0), pagesFollow: true);
        while (IsTouring) yield return null;
        yield return Hub.OpenTutorialDialog(lessons);
        UnfinishedTour.Finish();
    }

    public void Arrived() => tour.Notice(TourCue.HomeEntered);

    public void ShowOpened() => tour.Close();

    public void RankUpClosed()
    {
        tour.Open();
        tour.Notice(TourCue.RankRisen);
    }

    public void HatchShowClosed()
    {
        tour.Open();
        if (!tour.Notice(TourCue.HatchSeen)) PlainEggHatched();
    }

    public void PlainEggHatched()
    {
        tour.Notice(TourCue.EggCracked);
        if (Hub.Header.CurrentExp >= ExpToEarnAlone) tour.Notice(TourCue.EnoughEggs);
    }

    public void WorldTreeOpened() => tour.Notice(TourCue.WorldTreeOpened);

    public void WorldTreeClosed() => tour.Notice(TourCue.WorldTreeClosed);
}
