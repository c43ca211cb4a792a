using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>A form that a monster can take.</summary>
sealed class MonsterEvolutionOffer(EvolutionModel row) : EvolutionOffer(
    row.limitCount, row.endAt, Master.GetEvolutionMaterials(row.id).Select(need => (need.evolutionItemId, need.amount)))
{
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

    public override int BattlePowerOf(UserMonsterModel monster) => StatSet.At(level: 1, monster, After, monster.Nature).BP;

    public override string QuestionFor(MonsterModel monster) => Texts.Format("EVOLUTION_ASK", Name);

    public override string ConsequenceFor(UserMonsterModel monster) => Texts.Get("EVOLUTION_NOTE");

    public override IEnumerator FetchCount(Action<int> onCount) =>
        new GetEvolutionServerCountApi { Request = { evolutionId = row.id } }
            .SendConnecting(answer => onCount(answer.evolutionServerCount.count));

    public override IEnumerator Send(UserMonsterModel monster, Action<EvolutionOutcome> onEvolved)
    {
        var evolve = new MonsterEvolutionApi { Request = { targetUserMonsterId = monster.id, evolutionId = row.id } };
        return evolve.SendConnecting(answer => onEvolved(new(this, Before, answer.isExcludedMonster)));
    }

    public override void Share() => SnsShareManager.Instance.ShareGetMonster(After);
}
