namespace Quillmoor.Screens;

/// <summary>The bond log of the monster that the star was made from.</summary>
sealed class StarBoxStateKizunaLog(StarBoxStateManager owner) : StarBoxState(owner)
{
    KizunaLevelLogContext page = new();

    protected override void OnEnter(object? argument)
    {
        page = new KizunaLevelLogContext { SelectBack = () => Owner.ChangeState(StarBoxStateType.Detail) };
        Run(Load());
        Show(page);
    }

    protected override IEnumerator Fetch(PageCalls calls) => page.Fetch(Owner.Selected.Owned, calls);

    protected override void OnExit() => StarBoxStateManager.ShowTitle();
}
