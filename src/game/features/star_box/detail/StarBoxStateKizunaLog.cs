namespace Quillmoor.Screens;

/// <summary>The bond log of the monster that the star was made from.</summary>
sealed class StarBoxStateKizunaLog(StarBoxStateManager owner) : StarBoxState(owner)
{
    KizunaLevelLogContext page = new();

    protected override void OnEnter(object? argument)
    {
        page = new KizunaLevelLogContext { SelectBack = () => Owner.ChangeState(StarBoxStateType.Detail) };
        Hours.Restart();
        Run(page.Load(Owner.Selected.Owned));
        Show(page);
    }

    protected override void OnHour() => Run(page.Load(Owner.Selected.Owned, isSilent: true));

    protected override void OnExit() => StarBoxStateManager.ShowTitle();
}
