using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>A form that a monster can take.</summary>
sealed class MonsterEvolutionOffer(EvolutionModel row) : EvolutionOffer(
    row.limitCount, row.endAt, Master.GetEvolutionMaterials(row.id).Select(need => (need.evolutionItemId, need.amount)))
{
    /// <summary>Where it would take more of one item, a better one is named, unless the player has that many.</summary>
    const int MostItemsNamed = 9;

    public MonsterModel Before { get; } = Master.GetMonster(row.beforeMonsterId) ?? new();
    public MonsterModel After { get; } = Master.GetMonster(row.afterMonsterId) ?? new();

    public override string Name => After.GetName();

    /// <summary>Those that are open now, the most important first.</summary>
    public static List<MonsterEvolutionOffer> OpenFor(int monsterId) =>
    [
        .. from row in Master.GetEvolutions(monsterId)
           where row.IsInDuration()
           orderby row.displayPriority descending
           select new MonsterEvolutionOffer(row),
    ];

    public override bool IsGrownEnough(UserMonsterModel monster) =>
        row.IsGrownEnough(monster, monster.Species.LimitOverRule, monster.MaxLevel);

    public override void Introduce(PortraitContext portrait) => portrait.Introduce(After);

    public override void ShowGains(StatsContext stats)
    {
        stats.Show(After);
        stats.ShowGainsSince(StatSet.Of(Before));
    }

    public override int BattlePowerOf(UserMonsterModel monster) => BattlePowerAt(level: 1, monster);

    public override string QuestionFor(MonsterModel monster) => Texts.Format("EVOLUTION_ASK", Name);

    /// <summary>
    /// It starts again from the first level, and weaker. What makes up for that is mostly in the player's bag already, so it is named.
    /// </summary>
    public override string OutlookFor(UserMonsterModel monster, int from)
    {
        if (BattlePowerOf(monster) > monster.bp) return "";

        var growth = new LevelContext();
        growth.Show(After, new LevelProgress(Level: 1, Exp: 0), After.GetMaxLevel(monster.limitOverMonsterCount));
        foreach (var (item, exp) in Food)
        {
            int held = User.GetUserItemByItemId(item.id)?.amount ?? 0;
            for (int amount = 1; amount <= Math.Max(held, MostItemsNamed); amount++)
            {
                int power = BattlePowerAt(growth.LevelAfter(amount * exp), monster);
                if (power <= monster.bp) continue;
                return Texts.Format("EVOLUTION_FOOD", item.GetName(), amount, held, from, power);
            }
        }

        return Texts.Format("EVOLUTION_OUTLOOK", monster.level, from, BattlePowerAt(monster.level, monster));
    }

    public override string ConsequenceFor(UserMonsterModel monster)
    {
        string[] lines = [Texts.Get("EVOLUTION_RESETS"), OutlookFor(monster, from: monster.bp), Texts.Get("EVOLUTION_KEEPS")];
        return string.Join('\n', lines.Where(line => line != ""));
    }

    public override IEnumerator FetchCount(Action<int> onCount) =>
        new GetEvolutionServerCountApi { Request = { evolutionId = row.id } }
            .SendConnecting(answer => onCount(answer.evolutionServerCount.count));

    /// <summary>
    /// Asks the server whether the new form would put the monster out of the arena's parties: only it knows whom the event admits.
    /// If the call fails, <paramref name="onAnswer"/> isn't called.
    /// </summary>
    public IEnumerator FetchExclusion(UserMonsterModel monster, Action<bool> onAnswer) =>
        new GetEvolutionServerCountApi { Request = { evolutionId = row.id, targetUserMonsterId = monster.id } }
            .SendConnecting(answer => onAnswer(answer.isExcludedMonster));

    public override IEnumerator Send(UserMonsterModel monster, PriceQuestionContext question, Action<EvolutionOutcome> onEvolved)
    {
        var evolve = new MonsterEvolutionApi { Request = { targetUserMonsterId = monster.id, evolutionId = row.id, AskedBy = question } };
        string outlook = OutlookFor(monster, from: BattlePowerOf(monster)); // Before the answer changes the monster.
        yield return evolve.SendConnecting(answer => onEvolved(new(this, Before, outlook, answer.isExcludedMonster)));

        // Or the list would still mark it as the arena's, and keep it from being fed.
        if (evolve is { Succeeded: true, Answer.isExcludedMonster: true })
            yield return MonsterPartyListApi.Of(VersusParties.EventArena.Types).SendConnecting();
    }

    public override void Call(float delay) => After.Call(delay);

    public override void Share() => SnsShareManager.Instance.ShareGetMonster(After);

    /// <summary>What can be fed, and the experience that it gives: the commonest first.</summary>
    static IEnumerable<(ItemModel Item, int Exp)> Food =>
        from item in Master.GetItems()
        let effect = Master.GetItemEffect(item.itemEffectId)
        where effect is { effectTarget: ItemEffectTarget.MonsterExp }
        orderby effect.value
        select (item, (int)effect.value);

    int BattlePowerAt(int level, UserMonsterModel monster) => StatSet.At(level, monster, After, monster.Nature).BP;
}
