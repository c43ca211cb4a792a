namespace Quillmoor.Screens;

/// <summary>The result of a feeding or an item. It is handed a copy of the star from before.</summary>
sealed class StarBoxStateGrowResult(StarBoxStateManager owner) : StarBoxState(owner)
{
    const float PauseBeforeClimb = 0.2f;

    protected override void OnEnter(object? argument) => Run(Process(Expect<UserStarModel>(argument)));

    IEnumerator Process(UserStarModel before)
    {
        var page = Show(new StarBoxGrowResultContext(before) { SelectClose = () => Owner.ChangeState(StarBoxStateType.Detail) });
        yield return page.Feed(Owner.Materials);
        yield return Show(new MonsterGrowResultTextContext()).Play(Caches.MonsterBox.GetSuccessType());

        page.IsCardShown = true;
        yield return new WaitForSeconds(PauseBeforeClimb);
        yield return page.ClimbTo(Owner.Selected.UserStar, Scene.Object);
    }
}
