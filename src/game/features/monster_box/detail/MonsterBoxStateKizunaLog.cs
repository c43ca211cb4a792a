namespace Quillmoor.Screens;

/// <summary>The bond log, over the monster's page.</summary>
sealed class MonsterBoxStateKizunaLog(MonsterBoxStateManager owner) : MonsterBoxState(owner)
{
    KizunaLevelLogContext page = new();

    protected override void OnEnter(object? argument)
    {
        page = new KizunaLevelLogContext { SelectBack = () => Owner.ChangeState(MonsterBoxStateType.Detail) };
        Run(Load());
        Show(page);
    }

    protected override IEnumerator Fetch(PageCalls calls) => page.Fetch(Owner.Selected, calls);

    protected override void OnExit() => MonsterBoxStateManager.ShowTitle();
}
