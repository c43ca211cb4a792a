/*
 * Builds a new page on entering, fills it from what the owner already holds and shows it. Fetch
 * then takes the answer into the owner and fills the same page again.
 */
namespace Quillmoor.Screens;

/// <summary>Shows the token monsters where they are.</summary>
sealed class WalletStateList(WalletStateManager owner) : StateBase<WalletStateManager>(owner)
{
    WalletListContext page = new();

    protected override void OnEnter(object? argument)
    {
        page = new()
        {
            OnSelectMoveNextEvent = () => Run(PartyMarks.RequireParties(() => Owner.ChangeState(WalletStateType.Edit))),
            OnSelectBackEvent = WalletStateManager.GoHome,
        };
        // Filled before it is shown, so the list doesn't wait for the request in Fetch.
        Fill();
        Show(page);
    }

    protected override IEnumerator Fetch(PageCalls calls) => calls.Ask(new TokenGetUserTokenMonsterListApi(), answer =>
    {
        Owner.Take(answer);
        Fill();
    });

    void Fill()
    {
        page.HasMonsters = Owner.UserMonsters.Count > 0;
        Owner.UpdateMonsters(page);
    }
}
