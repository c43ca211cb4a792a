namespace Quillmoor.Screens;

/// <summary>Fetches the parties, and uncovers the stall.</summary>
sealed class ExchangeStateInit(ExchangeStateManager owner) : ExchangeState(owner)
{
    protected override void OnEnter(object? argument) => Run(Arrive());

    IEnumerator Arrive()
    {
        Hub.Header.ShowTitle(Texts.Get("EXCHANGE_TITLE"), "exchange");
        Hub.CloseMenu();
        yield return Owner.LoadParties();
        Scene.Object.OpenWindow(Owner.ExchangeContext);
        yield return Hub.FadeController.FadeIn();
        Owner.ChangeState(ExchangeStateType.List);
    }
}
