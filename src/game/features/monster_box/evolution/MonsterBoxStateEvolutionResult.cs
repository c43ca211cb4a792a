namespace Quillmoor.Screens;

/// <summary>Plays the show of an evolution, and leads back to the list.</summary>
class MonsterBoxStateEvolutionResult(MonsterBoxStateManager owner) : MonsterBoxState(owner)
{
    const float PauseBeforeShow = 1;

    /// <summary>Its card has risen by then, and the tune of the evolution holds its breath.</summary>
    const float SecondsUntilCall = 6.8f;

    protected override void OnEnter(object? argument) => Run(OnProcess(Expect<EvolutionOutcome>(argument)));

    IEnumerator OnProcess(EvolutionOutcome outcome)
    {
        var show = new EvolutionResultContext
        {
            BeforeMonsterAssetName = outcome.Before.iconAssetName,
            DialogText = Texts.Format("EVOLUTION_RESULT_DIALOG_TEXT", outcome.Offer.Name),
            Outlook = outcome.Outlook,
            SelectShare = outcome.Offer.Share,
            SelectNext = () => Run(Leave(outcome)),
        };
        outcome.Offer.Introduce(show);
        outcome.Offer.ShowGains(show.Stats);
        ShowOver(show);
        yield return new WaitForSeconds(PauseBeforeShow);

        // The page of the old form is covered by now.
        Owner.CloseDetail();
        show.IsPlaying = true;
        show.Play(done: () => show.IsEnd = true);
        outcome.Offer.Call(SecondsUntilCall);
    }

    IEnumerator Leave(EvolutionOutcome outcome)
    {
        if (outcome.IsExcludedMonster) yield return Hub.OpenCommonDialog(new() { text = Texts.Get("EVENTARENA_LIMIT_EXCLUDE") });
        Owner.ChangeState(MonsterBoxStateType.List);
    }
}

/// <summary>A star's birth is the same show, at night.</summary>
sealed class MonsterBoxStateStarEvolutionResult(MonsterBoxStateManager owner) : MonsterBoxStateEvolutionResult(owner);
