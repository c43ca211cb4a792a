namespace Quillmoor.Screens;

/// <summary>Shows the token monsters where they are.</summary>
sealed class WalletStateList(WalletStateManager owner) : StateBase<WalletStateManager>(owner)
{
    protected override void OnEnter(object? argument)
    {
        var page = new WalletListContext
        {
            HasMonsters = Owner.UserMonsters.Count > 0,
            OnSelectMoveNextEvent = () => Owner.ChangeState(WalletStateType.Edit),
            OnSelectBackEvent = WalletStateManager.GoHome,
        };
        Owner.UpdateMonsters(page);
        Show(page);
    }
}
