using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The road of every evolution: browsing what is on offer, the checks, the confirmation and the call.</summary>
/// <param name="result">The state that shows what has come of it.</param>
abstract class EvolvingState<TOffer, TWindow>(MonsterBoxStateManager owner, MonsterBoxStateType result) : MonsterBoxState(owner)
    where TOffer : EvolutionOffer
    where TWindow : EvolvingContext, new()
{
    int selectEvolution;
    int speciesBefore;
    Coroutine? setup;

    protected List<TOffer> Offers { get; private set; } = [];
    protected TWindow Window { get; private set; } = new();
    protected UserMonsterModel Monster => Owner.Selected;

    protected abstract List<TOffer> OpenOffers();

    /// <summary>Shows in the window what the monster would be.</summary>
    protected abstract EvolvedFormContext Preview(TOffer offer);

    /// <summary>Says that this can't be yet, over the reasons.</summary>
    protected abstract string NotYetKey { get; }

    /// <summary>What else stands in the way of this kind of evolution, in words; null if nothing does.</summary>
    protected virtual string? OtherObstacle() => null;

    /// <summary>The last word before the call: it may ask the player once more, and says so if they go ahead.</summary>
    /// <param name="isTakenBack">The confirmation has closed meanwhile, and any further question closes with it.</param>
    protected virtual IEnumerator EvolutionCheck(TOffer offer, Func<bool> isTakenBack, Action goAhead)
    {
        goAhead();
        yield break;
    }

    protected override void OnEnter(object? argument)
    {
        Offers = OpenOffers();
        speciesBefore = Monster.monsterId;
        if (Offers.Count == 0)
        {
            TellOfTheEnd();
            return;
        }

        Window = new TWindow
        {
            SelectBack = () => Owner.ChangeState(MonsterBoxStateType.Detail),
            SelectLeft = () => Browse(selectEvolution - 1),
            SelectRight = () => Browse(selectEvolution + 1),
        };
        Window.Before.Introduce(Monster);
        Browse(0);
        Show(Window);
    }

    protected override void OnRefetched()
    {
        if (User.HasInBox(Monster.id) && Monster.monsterId == speciesBefore)
        {
            Browse(selectEvolution);
            return;
        }

        // It has left, or taken another form, on another device.
        LeaveForNewDetail();
    }

    // A form closes with its event.
    protected override IEnumerator Fetch(PageCalls calls)
    {
        if (Offers[selectEvolution].HasEnded) Browse(selectEvolution);
        yield break;
    }

    void TellOfTheEnd()
    {
        Hub.OpenCommonDialog(new() { text = Texts.Get(MonsterBoxTexts.EvolutionClosed) });
        LeaveForNewDetail();
    }

    /// <summary>The monster's page, too, is from before.</summary>
    void LeaveForNewDetail()
    {
        MonsterBox.SetKeepShowDetail(false);
        Owner.ChangeState(MonsterBoxStateType.Detail);
    }

    // A newer setup ends the older, and the button waits for its checks: it always stands for the form that is shown.
    /// <param name="evolves">Whether the player has asked for the evolution already, and only the checks are still to be made.</param>
    void Browse(int index, bool evolves = false)
    {
        selectEvolution = Math.Clamp(index, 0, Offers.Count - 1);
        Window.IsEnableLeftArrow = selectEvolution > 0;
        Window.IsEnableRightArrow = selectEvolution < Offers.Count - 1;
        Window.IsChecked = false;
        setup?.Stop();
        setup = Run(SetupEvolutionWindow(Offers[selectEvolution], evolves));
    }

    IEnumerator SetupEvolutionWindow(TOffer offer, bool evolves)
    {
        var card = Preview(offer);
        card.HasLimit = offer.LimitCount > 0;
        card.LimitValue = "";
        Window.NeedItems.Refill(offer.Materials.Select(need => new EvolutionNeedItemViewContext(need.Item, need.Amount)));
        if (offer.HasEnded)
        {
            // The server already counts for the next time.
            Window.SelectEvolution = TellOfTheEnd;
            Window.IsChecked = true;
            if (evolves) TellOfTheEnd();
            yield break;
        }

        // Null until the server has told.
        bool? isMinted = Monster.isToken ? null : true;
        bool? isLeft = card.HasLimit ? null : true;
        if (Monster.isToken)
            yield return new TokenGetUserTokenMonsterListApi().SendRequest(answer =>
                isMinted = answer.userTokenMonsters.FirstOrDefault(token => token.userMonsterId == Monster.id) is { tokenId: not 0 });
        if (card.HasLimit)
            yield return offer.FetchCount(count =>
            {
                card.LimitValue = Texts.Format("EVOLUTION_LIMITCOUNT_VALUE_TEXT", Math.Max(0, offer.LimitCount - count), offer.LimitCount);
                isLeft = count < offer.LimitCount;
            });

        Window.IsChecked = true;
        if (isMinted is { } hasToken && isLeft is { } hasForms)
        {
            var errors = FindErrors(offer, hasToken, hasForms);
            Window.SelectEvolution = () =>
            {
                if (offer.HasEnded) TellOfTheEnd();
                else if (errors.Count > 0) SetupEvolutionErrorWindow(errors);
                else SetupEvolutionConfirmWindow(offer);
            };
            if (evolves) Window.SelectEvolution();
        }

        // A check that was refused, or said no, is made again when its answer matters: a token may be there in a minute.
        if (isMinted is not true || isLeft is not true) Window.SelectEvolution = () => Browse(selectEvolution, evolves: true);
    }

    List<string> FindErrors(TOffer offer, bool isMinted, bool isLeft)
    {
        List<string> errors = [];
        if (!isMinted) errors.Add(Texts.Get(MonsterBoxTexts.NotMinted));
        if (!isLeft) errors.Add(Texts.Get(MonsterBoxTexts.NoFormsLeft));
        if (Window.NeedItems.Any(item => item.IsShort)) errors.Add(TellWhereToFind(offer));
        if (!offer.IsGrownEnough(Monster)) errors.Add(Texts.Get(MonsterBoxTexts.LevelTooLow));
        if (OtherObstacle() is { } obstacle) errors.Add(obstacle);
        return errors;
    }

    static string TellWhereToFind(TOffer offer) => string.Join('\n',
    [
        Texts.Get(MonsterBoxTexts.TooFewItems),
        .. from need in offer.Materials
           where User.GetUserEvolutionItemAmount(need.Item.id) < need.Amount && need.Item.GetQuest() != ""
           select Texts.Format("EVOLUTION_FOUND_IN", need.Item.GetName(), need.Item.GetQuest()),
    ]);

    void SetupEvolutionErrorWindow(List<string> errors) => ShowOver(new EvolutionErrorContext(NotYetKey, errors));

    void SetupEvolutionConfirmWindow(TOffer offer)
    {
        var confirm = new EvolutionConfirmContext(Monster, offer);
        confirm.SelectYes = () => Run(Evolve(offer, confirm));
        confirm.SelectNo = () =>
        {
            confirm.Close();
            Show(Window);
        };
        Window.Close();
        ShowOver(confirm).OnceOver(() => offer.HasEnded, TellOfTheEnd);
    }

    // The confirmation stays open meanwhile, and after a No or a failed call.
    IEnumerator Evolve(TOffer offer, EvolutionConfirmContext confirm)
    {
        bool goesAhead = false;
        yield return EvolutionCheck(offer, isTakenBack: () => !confirm.IsOnScreen, () => goesAhead = true);
        if (!goesAhead || !confirm.IsOnScreen) yield break;

        EvolutionOutcome? outcome = null;
        yield return offer.Send(Monster, confirm, evolved => outcome = evolved);
        if (outcome is not null) Owner.ChangeState(result, outcome);
        else if (offer.HasEnded) LeaveForNewDetail(); // The server has said so.
    }
}
