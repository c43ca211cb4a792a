namespace Quillmoor.Screens;

/// <summary>The bond log, over the monster's page.</summary>
sealed class MonsterBoxStateKizunaLog(MonsterBoxStateManager owner) : MonsterBoxState(owner)
{
    protected override void OnEnter(object? argument)
    {
        var page = new KizunaLevelLogContext { SelectBack = () => Owner.ChangeState(MonsterBoxStateType.Detail) };
        Run(page.Load(Owner.Selected));
        Show(page);
    }

    protected override void OnExit() => MonsterBoxStateManager.ShowTitle();
}
