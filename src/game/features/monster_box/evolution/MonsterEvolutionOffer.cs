using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>A form that a monster can take.</summary>
sealed class MonsterEvolutionOffer(EvolutionModel row) : EvolutionOffer(
    row.limitCount, row.endAt, Master.GetEvolutionMaterials(row.id).Select(need => (need.evolutionItemId, need.amount)))
{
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

    public override IEnumerator FetchCount(Action<int> onCount) =>
        new GetEvolutionServerCountApi { Request = { evolutionId = row.id } }
            .SendConnecting(answer => onCount(answer.evolutionServerCount.count));

    public override IEnumerator Send(UserMonsterModel monster, Action<EvolutionOutcome> onEvolved)
    {
        // The answer changes the monster's row in place.
        var before = monster.Species;
        var evolve = new MonsterEvolutionApi { Request = { targetUserMonsterId = monster.id, evolutionId = row.id } };
        return evolve.SendConnecting(answer => onEvolved(new(this, before, answer.isExcludedMonster)));
    }

    public override void Share() => SnsShareManager.Instance.ShareGetMonster(After);
}
