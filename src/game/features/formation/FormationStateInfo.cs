namespace Quillmoor.Screens;

/// <summary>What one formation's next level brings and costs. One that has no next level leads back to the list.</summary>
sealed class FormationStateInfo(FormationStateManager owner) : StateBase<FormationStateManager>(owner)
{
    ulong selectedUserFormationId;

    FormationStep? NextStep =>
        FormationStep.Of(Caches.User.GetUserFormation(selectedUserFormationId)) is { Next: not null } step ? step : null;

    FormationUpgradeContext Page => Owner.FormationUpgradeContext;

    protected override void OnEnter(object? argument)
    {
        selectedUserFormationId = argument as ulong? ?? 0;
        if (NextStep is not { } step)
        {
            BackToList();
            return;
        }

        Hub.Header.IsStamina = false;
        Hub.Header.Close();
        if (!Page.IsOnScreen) Owner.FormationUpgradeContext = Scene.Object.OpenWindow(new FormationUpgradeContext());
        Page.Show(step, Caches.User.User.gold);
        Page.SelectUpgrade = () => Owner.ChangeState(FormationStateType.Upgrade, selectedUserFormationId);
        Page.SelectBack = BackToList;
    }

    protected override void OnRefetched()
    {
        if (NextStep is { } step) Page.Show(step, Caches.User.User.gold);
        else BackToList();
    }

    protected override void OnExit()
    {
        Page.SelectUpgrade = null;
        Page.SelectBack = null;
    }

    void BackToList()
    {
        Hub.Header.IsStamina = true;
        if (Page.IsOnScreen) Page.Close();
        Owner.ChangeState(FormationStateType.Select);
    }
}
