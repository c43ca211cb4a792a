namespace Quillmoor.Screens;

/// <summary>Shows the product, and goes back to the offers.</summary>
sealed class ExchangeStateResult(ExchangeStateManager owner) : ExchangeState(owner)
{
    protected override void OnEnter(object? argument)
    {
        var offer = Expect<ExchangeContentContext>(argument);

        // Such a ticket is drawn in the present box, and has been sent there.
        if (offer.Product.IsGachaTicket) Hub.IsNotReceivedPresentsExist = true;

        var result = ShowOver(new ExchangeResultContext(offer.ExchangeInfo.exchange));
        ShowOver(new ExchangeResultTextContext()).PlaySuccess(done: null);
        result.OnSelectOKEvent = () => Owner.ChangeState(ExchangeStateType.List);
    }
}
