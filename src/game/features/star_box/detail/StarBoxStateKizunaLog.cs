namespace Quillmoor.Screens;

/// <summary>The bond log of the monster that the star was made from.</summary>
sealed class StarBoxStateKizunaLog(StarBoxStateManager owner) : StarBoxState(owner)
{
    protected override void OnEnter(object? argument)
    {
        var page = new KizunaLevelLogContext { SelectBack = () => Owner.ChangeState(StarBoxStateType.Detail) };
        Run(page.Load(Owner.Selected.Owned));
        Show(page);
    }

    protected override void OnExit() => StarBoxStateManager.ShowTitle();
}
