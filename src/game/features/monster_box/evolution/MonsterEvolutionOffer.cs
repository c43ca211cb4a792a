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

    /// <summary>It starts again from the first level, so what it gains shows only when it is back at the level that it has now.</summary>
    public override string OutlookFor(UserMonsterModel monster) => monster.level == 1 ? "" : Texts.Format(
        "EVOLUTION_OUTLOOK", monster.level, monster.bp, StatSet.At(monster.level, monster, After, monster.Nature).BP);

    public override string ConsequenceFor(UserMonsterModel monster)
    {
        string[] lines = [Texts.Get("EVOLUTION_RESETS"), OutlookFor(monster), Texts.Get("EVOLUTION_KEEPS")];
        return string.Join('\n', lines.Where(line => line != ""));
    }

    public override IEnumerator FetchCount(Action<int> onCount) =>
        new GetEvolutionServerCountApi { Request = { evolutionId = row.id } }
            .SendConnecting(answer => onCount(answer.evolutionServerCount.count));

    public override IEnumerator Send(UserMonsterModel monster, Action<EvolutionOutcome> onEvolved)
    {
        var evolve = new MonsterEvolutionApi { Request = { targetUserMonsterId = monster.id, evolutionId = row.id } };
        string outlook = OutlookFor(monster); // Before the answer changes the monster.
        return evolve.SendConnecting(answer => onEvolved(new(this, Before, outlook, answer.isExcludedMonster)));
    }

    public override void Share() => SnsShareManager.Instance.ShareGetMonster(After);
}
