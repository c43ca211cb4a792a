namespace Quillmoor.Screens;

/// <summary>The choice of monsters for an offer. It stays as it is when the trade is called off or refused.</summary>
sealed class ExchangeStateMaterialSelect(ExchangeStateManager owner) : ExchangeState(owner)
{
    ExchangeMaterialSelectContext? choice;
    LocalListContext<MonsterFacts, ExchangeMaterialSelectContentContext>? list;

    protected override void OnEnter(object? argument)
    {
        var offer = Expect<ExchangeContentContext>(argument);

        Hub.Header.Open();
        var page = new ExchangeMaterialSelectContext(Host, offer)
        {
            List = { Filter = Owner.MaterialFilterContext, IsReverse = Owner.IsReverse },
        };
        page.OnSelectExchange = () => Run(OnSelectExchange(page));
        page.OnSelectBackEvent = () => Abandon(leave: () => Owner.ChangeState(ExchangeStateType.List));
        Scene.AskBeforeLeaving = Abandon;
        choice = page;
        list = page.List;
        list.Load(onShown: () => Show(page));

        void Abandon(Action leave) => Run(ChosenMaterials.Abandon(page, page.SelectedCounts, leave));
    }

    protected override void OnRefetched() => choice?.Renew();

    protected override void OnExit()
    {
        Scene.AskBeforeLeaving = null;
        if (list is null) return;
        Owner.MaterialFilterContext = list.Filter;
        Owner.IsReverse = list.IsReverse;
    }

    IEnumerator OnSelectExchange(ExchangeMaterialSelectContext page)
    {
        if (!page.CanExchange) yield break;
        var question = new ExchangeConfirmContext(page.Offer, [.. page.Selection.Slots.OfType<UserMonsterModel>()]);
        yield return ExchangeProcess(question, [.. page.Selection.Chosen]);
    }
}
