namespace Quillmoor.Screens;

/// <summary>The bond log, over the monster's page.</summary>
sealed class MonsterBoxStateKizunaLog(MonsterBoxStateManager owner) : MonsterBoxState(owner)
{
    KizunaLevelLogContext page = new();

    protected override void OnEnter(object? argument)
    {
        page = new KizunaLevelLogContext { SelectBack = () => Owner.ChangeState(MonsterBoxStateType.Detail) };
        Hours.Restart();
        Run(page.Load(Owner.Selected));
        Show(page);
    }

    protected override void OnHour() => Run(page.Load(Owner.Selected, isSilent: true));

    protected override void OnExit() => MonsterBoxStateManager.ShowTitle();
}
