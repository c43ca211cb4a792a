/*
 * Checks attacks in battle: damage, chances, choice of targets, substitutes, reflection, guts and
 * the challenge boss. Most tests add units or give them effects, let one cast a skill and compare
 * the log line that Cast returns, so the order of events matters as much as the numbers. Hero has
 * battle id 0 and Foe 100; added units count on from there on their side. The expected damage fits
 * 0.4 x attack x power - 0.2 x defense, which for Hero against Foe at power 1 is 40 - 10 = 30.
 */
using static Quillmoor.Battle.PassiveEffectType;
using static Quillmoor.Tests.Effects;

namespace Quillmoor.Tests;

public class AttackTests : BattleTest
{
    /// <summary>
    /// In the last case attack is 123 x 1.2 and defense 77 x 0.8: 88.56 - 12.32 = 76.24, and 1.3
    /// times that against Grass gives 99. The second case would fall below zero and is held at 1.
    /// </summary>
    [Theory]
    [InlineData(100, 0, "1", 50, 0, ElementType.Fire, 30)]
    [InlineData(10, 0, "1", 100, 0, ElementType.Fire, 1)]
    [InlineData(250, 0, "1.2", 100, 0, ElementType.Fire, 100)]
    [InlineData(123, 20, "1.5", 77, 20, ElementType.Grass, 99)]
    public void Damage_follows_the_formula(
        int attack, int attackUp, string power, int defense, int defenseDown, ElementType element, int damage)
    {
        var attacker = Add(BattleSide.Player, Plain with { Attack = attack });
        var target = Add(BattleSide.Enemy, Plain with { Hp = 500, Defense = defense, ElementType = element, Hate = 1 });
        Give(attacker, AttackUp, attackUp);
        Give(target, DefenseDown, defenseDown);
        Assert.Equal($"1 acts: Damage {damage} on 101", Cast(attacker, Attack(power)));
        Assert.Equal((500 - damage, damage), (target.Hp, Context.MaxDamage));
    }

    /// <summary>
    /// Stealth stands for no swap here. The numbers fit 100 and 50 for physical attack and defense
    /// and 200 and 100 for magic: with SwapAttackParams a physical blow uses 200 against 50, so 80
    /// - 10 = 70.
    /// </summary>
    [Theory]
    [InlineData(Stealth, Stealth, true, 60)]
    [InlineData(SwapAttackParams, Stealth, false, 70)]
    [InlineData(Stealth, SwapDefenseParams, false, 20)]
    [InlineData(SwapAttackDefense, Stealth, false, 10)]
    [InlineData(Stealth, SwapAttackDefense, true, 40)]
    public void Swaps_change_which_stats_meet(PassiveEffectType onHero, PassiveEffectType onFoe, bool isMagic, int damage)
    {
        Give(Hero, onHero);
        Give(Foe, onFoe);
        Cast(Hero, isMagic ? Attack().Magic() : Attack());
        Assert.Equal(100 - damage, Foe.Hp);
    }

    /// <summary>
    /// From the plain 30, a critical hit makes 39 and a block 15. A miss is logged for the target
    /// and for the attacker. Registering magic damage does nothing against this physical blow.
    /// </summary>
    [Theory]
    [InlineData(AddCriticalRate, true, 0.6f, "Damage 39 on 100")]
    [InlineData(AddBlockingRate, false, 0.6f, "Damage 15 on 100")]
    [InlineData(Blind, true, 50, "Miss on 100, Miss on 0")]
    [InlineData(SubHitRate, true, 0.4f, "Damage 30 on 100")]
    [InlineData(RegisterPhysicalDamage, false, 1, "Miss on 100, Miss on 0")]
    [InlineData(RegisterMagicDamage, false, 1, "Damage 30 on 100")]
    [InlineData(PiercingState, true, 0, "PierceDamage 30 on 100")]
    public void Passive_effects_sway_the_rolls(PassiveEffectType type, bool isOnHero, float amount, string outcome)
    {
        Give(isOnHero ? Hero : Foe, type, amount);
        Assert.Equal($"0 acts: {outcome}", Cast(Hero, Attack()));
    }

    /// <summary>
    /// The lowest draw fails at 0 and succeeds at 1, and the highest fails at 99 and succeeds at
    /// 100. A draw must therefore lie strictly below the rate.
    /// </summary>
    [Theory]
    [InlineData(false, 0, 0, false)]
    [InlineData(false, 1, 1, true)]
    [InlineData(true, 99, 999, false)]
    [InlineData(true, 100, 1000, true)]
    public void Whole_rates_run_from_never_to_always(bool drawsHighest, int percent, int permille, bool succeeds)
    {
        Luck.DrawsHighest = drawsHighest;
        Assert.Equal((succeeds, succeeds), (Luck.CheckProbability100(percent), Luck.CheckProbability1000(permille)));
    }

    /// <summary>
    /// Each of 4 targets gets a quarter. A range of 0 gives the whole and reports a problem, where
    /// a division would have no sensible result.
    /// </summary>
    [Theory]
    [InlineData(4, 0.25f, 0)]
    [InlineData(0, 1f, 1)]
    public void A_blow_is_spread_over_its_targets_if_it_has_any(int range, float share, int problems) =>
        Assert.Equal((share, problems), (BattleCalculator.AttackRangeMagnification(range, Context.Rules), Problems.Count));

    [Fact]
    public void A_blocked_damage_of_one_stays_one()
    {
        // The block is certain and would halve the minimum damage of 1; the result must not sink
        // to 0.
        Give(Foe, AddBlockingRate, 1);
        Assert.Equal("0 acts: Damage 1 on 100", Cast(Hero, Attack("0.1")));
    }

    /// <summary>
    /// Only units preferred over others are named. Units 101 and 102 lead on hate; at range 3 the
    /// last place is a tie between 100 and 103, so neither is added, and at range 4 everyone is hit
    /// and nobody stands out. A substitute is named even then, except against a critical attack,
    /// which passes it.
    /// </summary>
    [Theory]
    [InlineData(EffectType.CommonAttack, 1, null, new[] { 101, 102 })]
    [InlineData(EffectType.CommonAttack, 2, null, new[] { 101, 102 })]
    [InlineData(EffectType.CommonAttack, 3, null, new[] { 101, 102 })]
    [InlineData(EffectType.CommonAttack, 4, null, new int[0])]
    [InlineData(EffectType.BackwardAttack, 1, null, new[] { 100, 103 })]
    [InlineData(EffectType.CommonAttack, 1, Stealth, new[] { 102 })]
    [InlineData(EffectType.CommonAttack, 4, Substitute, new[] { 101 })]
    [InlineData(EffectType.CriticalAttack, 4, Substitute, new int[0])]
    public void Whom_a_blow_will_most_likely_hit_is_known_before(EffectType type, int range, PassiveEffectType? state, int[] targets)
    {
        var front = Add(BattleSide.Enemy, Plain with { Hate = 20 });
        Add(BattleSide.Enemy, Plain with { Hate = 20 });
        Add(BattleSide.Enemy);
        if (state is { } given) Give(front, given);
        // The effect on the caster comes first, so the search has to get past it to the attack.
        var skill = Teach(Hero, 0, OnSelf(EffectType.AttackUp), Of(type, "1", range: range));
        Assert.Equal(targets, skill.FindLikelyTargets(Context, Hero).Select(unit => unit.BattleId).Order());
    }

    /// <summary>
    /// Hate runs from high to low, or from low to high for a backward attack, and the stealthy 103
    /// comes last in both despite its 50. With the element rate at 1 hate and stealth have no say:
    /// the Grass unit 101 comes last and the others keep their order.
    /// </summary>
    [Theory]
    [InlineData(EffectType.CommonAttack, false, 0f, new[] { 102, 101, 100, 103 })]
    [InlineData(EffectType.BackwardAttack, false, 0f, new[] { 100, 101, 102, 103 })]
    [InlineData(EffectType.CommonAttack, true, 0f, new[] { 100, 101, 102, 103 })]
    [InlineData(EffectType.CommonAttack, false, 1f, new[] { 100, 102, 103, 101 })]
    public void Targets_go_by_stealth_and_hate_or_by_element(EffectType type, bool isBackward, float byElement, int[] order)
    {
        var attacker = Add(BattleSide.Player, Plain with { WeekTargetRate = byElement });
        if (isBackward) Give(attacker, BackwardAttack);
        Add(BattleSide.Enemy, Plain with { Hate = 10, ElementType = ElementType.Grass });
        Add(BattleSide.Enemy, Plain with { Hate = 30 });
        Give(Add(BattleSide.Enemy, Plain with { Hate = 50 }), Stealth);
        // Power 0 still does 1 damage, so nobody falls and the log shows the bare order. Range 5
        // exceeds the four enemies.
        Assert.Equal("1 acts: " + string.Join(", ", order.Select(id => $"Damage 1 on {id}")), Cast(attacker, Of(type, "0", range: 5)));
    }

    /// <summary>
    /// The filter in the first case leaves only the Grass enemy, 2 reaches the caster's side and 4
    /// both sides. If nobody matches, one miss is logged on the caster.
    /// </summary>
    [Theory]
    [InlineData(10103, "Damage 1 on 101")]
    [InlineData(2, "Damage 1 on 0")]
    [InlineData(4, "Damage 1 on 0, Damage 1 on 100, Damage 1 on 101")]
    [InlineData(99, "Miss on 0")]
    public void The_target_value_names_a_side_and_a_filter(int target, string outcome)
    {
        Add(BattleSide.Enemy).MonsterModel.elementType = ElementType.Grass;
        Assert.Equal($"0 acts: {outcome}", Cast(Hero, Of(EffectType.CommonAttack, "0", target, range: 5)));
    }

    [Fact]
    public void Each_hit_picks_anew_among_the_living()
    {
        Add(BattleSide.Enemy);
        // Each hit does 70, so the second fells unit 100 and the third must go to 101 instead of
        // being lost.
        Assert.Equal("0 acts: Damage 70 on 100, Damage 70 on 100, Die on 100, Damage 70 on 101", Cast(Hero, Attack("2", hits: 3)));
    }

    [Fact]
    public void A_substitute_takes_strikes_until_it_falls_and_the_rest_go_to_the_first_targets()
    {
        Add(BattleSide.Enemy);
        // With 50 health the substitute falls at the second strike of 30. The third goes to unit
        // 100, the first target, and the effect's exit is logged after the action.
        Give(Add(BattleSide.Enemy, Plain with { Hp = 50 }), Substitute);
        Assert.Equal(
            "Substitute Execute on 102; 0 acts: Substitute 30 on 102, Substitute 30 on 102, Die on 102, Damage 30 on 100; "
            + "Substitute Exit on 102",
            Cast(Hero, Attack(range: 3)));
    }

    [Fact]
    public void A_critical_attack_adds_its_rate_and_passes_a_substitute()
    {
        Give(Add(BattleSide.Enemy), Substitute);
        // The value holds the power and an added critical rate. The critical 39 lands on 100
        // although 101 is a substitute.
        Assert.Equal("0 acts: Damage 39 on 100", Cast(Hero, Of(EffectType.CriticalAttack, "1_0.6")));
    }

    /// <summary>
    /// The base is the damage, but no more than the owner's health: 250 on 100 health returns 0.3 x
    /// 100 = 30. A share of 0.5 becomes 1. The reflection is logged before the owner's own fall.
    /// </summary>
    [Theory]
    [InlineData(0.3f, "1.5", "Damage 50 on 100, Reflection 15 on 0")]
    [InlineData(0.3f, "6.5", "Damage 250 on 100, Reflection 30 on 0, Die on 100")]
    [InlineData(0.01f, "1.5", "Damage 50 on 100, Reflection 1 on 0")]
    [InlineData(2f, "1.5", "Damage 50 on 100, Reflection 100 on 0, Die on 0")]
    public void Reflection_returns_a_share_of_what_the_owner_can_lose(float share, string power, string outcome)
    {
        Give(Foe, Reflection, share, isInnate: true);
        Assert.Equal($"Reflection Execute on 100; 0 acts: {outcome}", Cast(Hero, Attack(power)));
    }

    [Fact]
    public void Who_falls_to_its_own_reflection_falls_once()
    {
        // The blow leaves 50 health and the reflection of 2 x 50 then kills. Attacker and target
        // are the same unit, yet only one death may be logged.
        Give(Hero, Reflection, 2f, isInnate: true);
        Assert.Equal(
            "Reflection Execute on 0; 0 acts: Damage 50 on 0, Reflection 100 on 0, Die on 0",
            Cast(Hero, OnSelf(EffectType.CommonAttack, "1.5")));
    }

    /// <summary>
    /// Each hit does 110, enough to kill at either health. The first leaves 1 and the second takes
    /// nothing. A piercing attack ignores the effect, which ends after the action in every case.
    /// </summary>
    [Theory]
    [InlineData(EffectType.CommonAttack, 100, "Damage 99 on 100, Damage on 100")]
    [InlineData(EffectType.CommonAttack, 110, "Damage 109 on 100, Damage on 100")]
    [InlineData(EffectType.PiercingAttack, 100, "PierceDamage 110 on 100, Die on 100")]
    public void Guts_holds_through_one_action_unless_it_is_pierced(EffectType type, int hp, string outcome)
    {
        Foe.CurrentParameter.Hp = hp;
        Give(Foe, Guts);
        Assert.Equal($"0 acts: {outcome}; Guts Exit on 100", Cast(Hero, Of(type, "3", hits: 2)));
    }

    [Fact]
    public void A_challenge_boss_sums_damage_up_and_feels_neither_poison_nor_healing()
    {
        Foe.IsChallengeBoss = true;
        // Below the maximum, so that healing would show. Two hits of 110 add up to 220 in the sums
        // while health stays at 50 and MaxDamage at 0, unlike with an ordinary target.
        Foe.CurrentParameter.Hp = 50;
        Give(Foe, Poison);
        Cast(Hero, Attack("3", hits: 2));
        Cast(Foe, OnSelf(EffectType.CommonHeal, "1"));
        Assert.Equal((50, 220, 220, 0), (Foe.Hp, Context.SumDamage, Context.DamageDic[Hero.BattleId], Context.MaxDamage));
    }
}
