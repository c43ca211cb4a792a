namespace Quillmoor.Screens;

/// <summary>The forms that the monster can take.</summary>
sealed class MonsterBoxStateEvolution(MonsterBoxStateManager owner)
    : EvolvingState<MonsterEvolutionOffer, EvolutionContext>(owner, MonsterBoxStateType.EvolutionResult)
{
    protected override string NotYetKey => "EVOLUTION_NOT_YET";

    protected override List<MonsterEvolutionOffer> OpenOffers() => MonsterEvolutionOffer.OpenFor(Monster.monsterId);

    protected override EvolvedFormContext Preview(MonsterEvolutionOffer offer) => Window.AfterMonster.Setup(offer.After, Monster);

    /// <summary>
    /// Warns if the same items would also give a limited form of which some are left, or if the new form can't stay in the arena's party.
    /// </summary>
    protected override IEnumerator EvolutionCheck(MonsterEvolutionOffer offer, Func<bool> isTakenBack, Action goAhead)
    {
        bool? isExcluded = null;
        yield return offer.FetchExclusion(Monster, excluded => isExcluded = excluded);
        if (isExcluded is null) yield break;

        List<string> stockMonsterNameList = [];
        foreach (var rival in Offers.Where(rival => rival != offer && rival.LimitCount > 0 && !rival.HasEnded && rival.TakesSameItemsAs(offer)))
        {
            int? made = null;
            yield return rival.FetchCount(count => made = count);
            if (made is null) yield break;
            if (made < rival.LimitCount) stockMonsterNameList.Add(rival.Name);
        }

        List<string> warnings = [];
        if (stockMonsterNameList.Count > 0)
            warnings.Add(Texts.Format("EVOLUTION_WARNING_TEXT", string.Join('/', stockMonsterNameList), offer.Name));
        if (isExcluded is true) warnings.Add(Texts.Format("EVOLUTION_LEAVES_ARENA", offer.Name));
        foreach (string text in warnings)
        {
            if (isTakenBack()) yield break;
            var warning = Hub.OpenYesNoDialog(new() { text = text, isOver = isTakenBack });
            yield return warning;
            if (!warning.IsYes) yield break;
        }
        goAhead();
    }
}

/// <summary>The stars that the monster can become.</summary>
sealed class MonsterBoxStateStarEvolution(MonsterBoxStateManager owner)
    : EvolvingState<StarEvolutionOffer, StarEvolutionContext>(owner, MonsterBoxStateType.StarEvolutionResult)
{
    protected override string NotYetKey => "STAR_EVOLUTION_NOT_YET";

    protected override List<StarEvolutionOffer> OpenOffers() => StarEvolutionOffer.OpenFor(Monster.monsterId);

    protected override EvolvedFormContext Preview(StarEvolutionOffer offer) => Window.AfterStar.Setup(offer.Star, Monster);

    protected override string? OtherObstacle() =>
        PartyMarks.NamePartiesOf(Monster) is not "" and var parties ? Texts.Format("STAR_FROM_PARTY", parties) : null;
}
