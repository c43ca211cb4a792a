namespace Quillmoor.Screens;

/// <summary>Something special has come out of an egg: a banner, the show, and back to the field.</summary>
sealed class MainMenuStateHatch(MainMenuStateManager owner) : MainMenuState(owner)
{
    protected override void OnEnter(object? argument)
    {
        var hatched = Expect<HatchedMonsterContext>(argument);
        Hub.Header.Close();
        Guide?.ShowOpened();
        Run(Perform(hatched));
    }

    protected override void OnExit() => Hub.Header.Open();

    IEnumerator Perform(HatchedMonsterContext hatched)
    {
        var banner = Show(new HatchingBannerContext());
        yield return new WaitUntil(() => banner.HasOpened);
        banner.Close();
        yield return HatchShow.Play(hatched);

        Owner.ChangeState(MainMenuStateType.Main);
        Guide?.HatchShowClosed();
        if (hatched.PerformanceIsToken) StoreReviewManager.Review(StoreReviewTiming.HomeRaremon, ignoreLastStoreReviewTime: true);
    }
}
