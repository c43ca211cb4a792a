/*
 * Loads the odds anew on each entry and shows them, or sends the player back to the list if the
 * gacha has ended or the call fails. The card travels along into the back button, since the
 * gacha's page expects it as its argument. FromListToProvidingRatio, set by the screen that led
 * here, decides where that button goes.
 */
using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>A gacha's odds. Entered with its card, from the list or from its page, and left the same way.</summary>
public sealed class GachaStateProvidingRatio(GachaStateManager owner) : GachaState(owner)
{
    protected override void OnEnter(object? argument)
    {
        ShowTitle(GachaTexts.OddsTitle);
        Run(Load(Expect<GachaContext>(argument)));
    }

    IEnumerator Load(GachaContext card)
    {
        if (card.Row.HasEnded())
        {
            // While the page stood open.
            Hub.OpenCommonDialog(new() { text = Texts.Get(GachaTexts.Ended) });
            Owner.ChangeState(GachaStateType.List);
            yield break;
        }

        var odds = new GachaProvidingRatioApi { Request = { gachaId = card.Row.id } };
        yield return odds.SendConnecting();
        if (!odds.Succeeded) Owner.ChangeState(GachaStateType.List);
        else Show(new GachaProvidingRatioContext(card.Row, odds.Answer) { SelectBackEvent = () => OnSelectBack(card) });
    }

    void OnSelectBack(GachaContext card)
    {
        if (Gacha.FromListToProvidingRatio)
        {
            Owner.ChangeState(GachaStateType.List);
            return;
        }

        // Anything but Top makes the gacha's page reopen the one it kept. If Top were left
        // standing, it would build a new one and lose what the player had there.
        Gacha.UpdateGachaFromType(GachaFromType.ProvidingRatio);
        Owner.ChangeState(GachaStateType.Info, card);
    }
}
