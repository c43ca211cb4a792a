namespace Quillmoor.Tests;

[Collection("Simulations")]
public class RandomBattleTests
{
    const int BattlesPerRulebook = 1000;

    [Fact]
    public void A_thousand_random_battles_keep_the_rules() => FightMany(rulebook: 0);

    [Fact]
    [Trait("Pace", "Slow")]
    public void A_hundred_thousand_random_battles_keep_the_rules() => Parallel.For(1, 101, FightMany);

    [Fact]
    public void A_seed_gives_the_same_battles_on_any_machine_and_number_of_threads()
    {
        var world = new RandomBattle(seed: 1);
        var outcomes = Enumerable.Range(0, 200).AsParallel().Select(seed =>
        {
            var context = world.Start(seed);
            new AutoBattle(context).Fight();
            return context.GetCharacters().Sum(unit => unit.Hp);
        });

        // A change of the rules, or of the order in which they draw, changes this number on purpose.
        Assert.Equal(146_769, outcomes.Sum());
    }

    static void FightMany(int rulebook)
    {
        var world = new RandomBattle(rulebook);
        for (int seed = rulebook * BattlesPerRulebook; seed < (rulebook + 1) * BattlesPerRulebook; seed++)
        {
            var context = world.Start(seed);
            new AutoBattle(context, new Referee(seed, context).Watch).Fight(RandomBattle.AnySkill(context.Chance));
            Assert.True(context.TeamTurn <= context.LimitTeamTurn, $"Seed {seed} ran over its limit.");
            foreach (var unit in context.GetCharacters()) AssertNoTraceIsLeft(context, unit);
        }
    }

    static void AssertNoTraceIsLeft(BattleContext context, BattleCharacter unit)
    {
        unit.CurePassiveEffects(context, _ => true);
        Assert.All(Enum.GetValues<BattleStat>(), stat => Assert.Equal(1f, BattleTest.FactorOn(unit, stat), tolerance: 0.001f));
        Assert.All(unit.Skills, skill => Assert.Equal(0, skill.CastTurnMagnification));
    }

    /// <summary>Follows a battle by its results alone, as the screen does, and holds that against the units after each step.</summary>
    sealed class Referee(int seed, BattleContext battle)
    {
        readonly Dictionary<int, int> effectCounts = battle.GetCharacters().ToDictionary(unit => unit.BattleId, _ => 0);
        readonly Dictionary<int, int> toldHp = battle.GetCharacters().ToDictionary(unit => unit.BattleId, unit => unit.Hp);

        public void Watch(BattleContext context)
        {
            foreach (var passive in context.ResultQueue.OfType<PassiveResult>())
                effectCounts[passive.OwnerBattleId] +=
                    passive.Timing switch { PassiveResultTiming.Enter => 1, PassiveResultTiming.Exit => -1, _ => 0 };

            foreach (var hit in context.ResultQueue.SelectMany(result => result.EffectResults).SelectMany(effect => effect.TargetResults))
                toldHp[hit.TargetBattleId] = HpAfter(hit, toldHp[hit.TargetBattleId]);

            Require(context.PassiveEffectReserveQueue.Count == 0, "a reservation is left over");
            foreach (var unit in context.GetCharacters())
            {
                var effects = unit.PassiveEffects;
                Require(unit.Hp >= 0 && unit.Hp <= 2 * unit.MaxHp, "HP is out of bounds");
                Require(unit.Hp == toldHp[unit.BattleId], "HP was won or lost untold");
                Require(effects.Count == effectCounts[unit.BattleId], "an effect came or went untold");
                Require(!effects.Exists(effect => effect.RemainingTurn < 0 && !unit.IsDead), "an effect has outstayed its turns");
                Require(!effects.Exists(effect => effect.IsDeadRemove && unit.IsDead), "an effect has outlived its owner");
                Require(effects.TrueForAll(effect => effect.CanDuplicated || unit.Find(effect.Type) == effect), "an effect is there twice");
            }
        }

        static int HpAfter(EffectTargetResult hit, int hp) => hit.ResultType switch
        {
            EffectResultType.Heal or EffectResultType.Revive => hp + hit.Value,
            EffectResultType.Miss or EffectResultType.Die or EffectResultType.Status => hp,
            _ => Math.Max(0, hp - hit.Value),
        };

        void Require(bool holds, string otherwise)
        {
            if (!holds) Assert.Fail($"Seed {seed}, team turn {battle.TeamTurn}: {otherwise}.");
        }
    }
}
