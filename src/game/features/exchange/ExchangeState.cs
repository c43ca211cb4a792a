namespace Quillmoor.Screens;

/// <summary>What the states of the exchange share: the trade itself.</summary>
abstract class ExchangeState(ExchangeStateManager owner) : StateBase<ExchangeStateManager>(owner)
{
    /// <summary>
    /// Asks, trades, and goes on to the result. After a no or a failure, all is as it was. If the offer has closed, the player is told so
    /// instead, and finds the list as it is now.
    /// </summary>
    protected IEnumerator ExchangeProcess(ExchangeQuestionContext question, params UserMonsterModel[] monsters)
    {
        var offer = question.Offer.ExchangeInfo.exchange;
        if (offer.HasEnded())
        {
            bool isOpen = false;
            yield return UnlessClosed(offer, () => isOpen = true);
            if (!isOpen) yield break;
        }

        Hub.Header.Close();
        ShowOver(question).OnceOver(offer.HasEnded, () => Run(UnlessClosed(offer, goOn: static () => { })));
        yield return question;
        int monstersAfter = Caches.User.User.monsterCountInMonsterBox - monsters.Length + 1;
        if (question is { IsYes: true, Product.IsMonster: true } && Caches.User.IsTooMuchForMonsterBox(monstersAfter))
        {
            Hub.OpenMonsterBoxFullDialog();
            Hub.Header.Open();
            yield break;
        }

        var trade = new ExchangeExecuteApi
        {
            Request =
            {
                exchangeId = question.Offer.ExchangeId,
                materialUserMonsterIds = Array.ConvertAll(monsters, monster => monster.id),
                AskedBy = question,
            },
        };
        if (question.IsYes) yield return trade.SendConnecting();
        if (!trade.Succeeded)
        {
            Hub.Header.Open();
            yield break;
        }

        Caches.User.RemoveUserMonsters(trade.Request.materialUserMonsterIds);
        Hub.UpdateHeader();
        Owner.ChangeState(ExchangeStateType.Result, question.Offer);
    }

    /// <summary>The market's offers begin anew as soon as they have ended. Others close, and the question with them.</summary>
    IEnumerator UnlessClosed(ExchangeModel ended, Action goOn)
    {
        var list = new ExchangeListApi();
        yield return list.SendConnecting();
        if (!list.Succeeded) yield break;
        if (Array.Exists(list.Answer.exchangeList, offer => offer.exchange.id == ended.id))
        {
            goOn();
            yield break;
        }

        Hub.OpenCommonDialog(new() { text = Texts.Get(ExchangeTexts.Closed) });
        Owner.ChangeState(ExchangeStateType.List);
    }
}
