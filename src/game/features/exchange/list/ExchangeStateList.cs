namespace Quillmoor.Screens;

/// <summary>The offers, fetched anew each time. Their page lasts as long as the scene, so the player comes back to the same card.</summary>
sealed class ExchangeStateList(ExchangeStateManager owner) : ExchangeState(owner)
{
    const int GoldShownInMillions = 100_000;
    const int GoldLeftOut = 10_000;

    ExchangeListContext Page => field ??= AddPage();

    public static bool IsInMillions(GameObjectType kind, int amount) => kind == GameObjectType.Gold && amount >= GoldShownInMillions;

    /// <summary>"x3"; gold has no sign, and much of it is told in millions.</summary>
    public static string GetAmountText(GameObjectType kind, int amount) => kind switch
    {
        _ when IsInMillions(kind, amount) => $"{amount / 1_000_000m:0.######}<size=70%>M",
        GameObjectType.Gold => $"{amount}",
        _ => $"x{amount}",
    };

    /// <summary>The player's gold, without a word, for which there is no room: in millions as well if the price beside it is.</summary>
    public static string GetPurseText(int gold, int price) => IsInMillions(GameObjectType.Gold, Math.Min(gold, price))
        ? GetAmountText(GameObjectType.Gold, gold - gold % GoldLeftOut)
        : SystemManager.GetGoldText(gold);

    protected override void OnEnter(object? argument)
    {
        Hub.Header.Open();
        Owner.ExchangeContext.OnSelectBackEvent = OnSelectBack;
        Run(Arrive());
    }

    protected override IEnumerator Fetch(PageCalls calls) => calls.Ask(new ExchangeListApi(), answer => Page.Fill(answer.exchangeList));

    protected override void OnExit()
    {
        Owner.ExchangeContext.OnSelectBackEvent = null;
        Owner.ExchangeContext.ShowFooter = false;
        if (Page.IsOnScreen) Page.Close();
    }

    ExchangeListContext AddPage()
    {
        var page = new ExchangeListContext
        {
            OnSelectExchangeEvent = offer => Run(OnSelectExchange(offer)),
            OnSelectOddsEvent = OnSelectOdds,
            OnSelectEtcEvent = etc => Run(OnSelectEtc(etc)),
        };
        Scene.Object.AddView(page);
        return page;
    }

    IEnumerator Arrive()
    {
        yield return Load();
        Owner.ExchangeContext.ShowFooter = true;
        Page.Open();
    }

    IEnumerator OnSelectExchange(ExchangeContentContext offer)
    {
        if (offer.IsDisable) yield break;
        if (!offer.NeedSelectMonster)
        {
            var question = new ExchangeItemConfirmContext(offer);
            yield return ExchangeProcess(question);

            // Still here after a yes: the offer may have closed, or been used up on another machine.
            if (IsCurrent && question.IsYes) yield return Load();
            yield break;
        }

        yield return PartyMarks.RequireParties(() => Owner.ChangeState(ExchangeStateType.MaterialSelect, offer));
    }

    static void OnSelectOdds(ExchangeContentContext offer) => Hub.OpenGachaTicketProvidingRatio(offer.GachaTicketId);

    IEnumerator OnSelectEtc(ExchangeMaterialContentContext etc)
    {
        Hub.Header.Close();
        yield return ShowOver(new ExchangeMaterialCandidateListContext(etc.AllCandidateMonsterIds));
        Hub.Header.Open();
    }

    void OnSelectBack() => Hub.GoTo(Owner.FromSceneType == SceneType.Gacha ? SceneType.Gacha : SceneType.MainMenu);
}
