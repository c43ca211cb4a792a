/*
 * Follows passive effects through their life: how they arrive, act at a unit's turn, stack, run
 * out, and react to death, mirrors and copies. Tests put effects on a unit with Give, let time
 * pass with Rest or Turn, and compare the events in their exact order, because that order decides
 * what a unit still has when the next effect acts. Hero has battle id 0 and Foe 100, which is how
 * the event texts name them.
 */
using static Quillmoor.Battle.PassiveEffectType;
using static Quillmoor.Tests.Effects;

namespace Quillmoor.Tests;

public class PassiveEffectTests : BattleTest
{
    /// <summary>
    /// In percent, with 100 for an unchanged stat, and read afresh at each use.
    /// </summary>
    int FoeAttack => Foe.CorrectionParameter.Magnification(BattleStat.Attack);

    /// <summary>
    /// The tenth is taken from the maximum, not from what is left: at 1000 the second turn costs
    /// 100 again. Fractions are dropped, 2.5 to 2, but at least 1 is lost, as with 9. In the last
    /// turn the wound still hurts before it leaves.
    /// </summary>
    [Theory]
    [InlineData(Poison, 9, 1)]
    [InlineData(Bledding, 25, 2)]
    [InlineData(Burn, 1000, 100)]
    public void Wounds_cost_a_tenth_each_turn_and_then_close(PassiveEffectType type, int maxHp, int damage)
    {
        var patient = Add(BattleSide.Enemy, Plain with { Hp = maxHp });
        Give(patient, type, turns: 2);
        Rest(patient);
        Assert.Equal($"{type} Execute on 101: Damage {damage} on 101; {type} Exit on 101", Rest(patient));
    }

    [Fact]
    public void Poison_passes_guts_and_its_victim_does_not_act()
    {
        // The poison costs 10 and only 5 are left. Guts does not step in and leaves with the dead
        // like other effects, while the innate AttackUp stays. No action follows in the text.
        Foe.CurrentParameter.Hp = 5;
        Give(Foe, Poison);
        Give(Foe, Guts);
        Give(Foe, AttackUp, isInnate: true);
        Assert.Equal("Poison Execute on 100: Damage 10 on 100, Die on 100; Poison Exit on 100; Guts Exit on 100", Turn(Foe));
        Assert.True(Foe.Has(AttackUp));
    }

    [Theory]
    [InlineData(false, 3)]
    [InlineData(true, 2)]
    public void A_death_countdown_is_cut_short_by_a_second(bool isRepeated, int lastTurn)
    {
        Give(Foe, Death, turns: 3);
        Rest(Foe);
        if (isRepeated) Give(Foe, Death, turns: 3);
        // The count starts at 1 for the Rest already done. Alone, the countdown of 3 kills in the
        // third turn; a second one takes a turn off instead of starting again at 3.
        int turns = 1;
        for (; !Foe.IsDead; turns++) Rest(Foe);
        Assert.Equal(lastTurn, turns);
    }

    [Theory]
    [InlineData(false, "Death Exit on 0")]
    [InlineData(true, "")]
    public void A_death_countdown_outlasts_a_duel_but_not_a_wave(bool isDuel, string events)
    {
        // This switch is what tells a duel from a wave here: only without it does BattleEnd remove
        // the countdown.
        Context.IsSkillRecastByTurn = isDuel;
        Give(Hero, Death);
        Logic.BattleEnd();
        Assert.Equal(events, Events());
    }

    /// <summary>
    /// Silence stops a unit only when it would use a skill; the common attack passes. Confusion
    /// turns the action into a blow of 30 on the unit itself. Silence that came after Confusion
    /// stops even that blow, while Silence that came first has already let the unit through.
    /// </summary>
    [Theory]
    [InlineData(new[] { Stun, Paralysis, ElectricShock }, false, "Stun Execute on 0; Paralysis Execute on 0; ElectricShock Execute on 0")]
    [InlineData(new[] { Mineralization }, false, "Mineralization Execute on 0")]
    [InlineData(new[] { Silence }, false, "0 acts: Damage 30 on 100")]
    [InlineData(new[] { Silence }, true, "Silence Execute on 0")]
    [InlineData(new[] { Confusion }, true, "0 acts: Damage 30 on 0")]
    [InlineData(new[] { Confusion, Silence }, false, "Silence Execute on 0")]
    [InlineData(new[] { Silence, Confusion }, false, "0 acts: Damage 30 on 0")]
    public void Ailments_have_their_say_in_the_order_they_came(PassiveEffectType[] ailments, bool hasSkillReady, string events)
    {
        var skill = Teach(Hero, hasSkillReady ? 0 : 3, Attack("2"));
        foreach (var ailment in ailments) Give(Hero, ailment);
        // Whatever the row, the skill itself may not be used, either for the ailment or because it
        // still needs 3 turns.
        Assert.False(skill.CanExecute(Context, Hero.BattleId, inThink: false));
        Assert.Equal(events, Turn(Hero));
    }

    [Fact]
    public void What_hinders_or_wounds_is_an_ailment_to_cures_mirrors_and_copies_too()
    {
        foreach (var type in Enum.GetValues<PassiveEffectType>())
        {
            var effect = PassiveEffectFactory.Create(new PassiveGrant(type, Foe, Hero, Turns: 1));
            // The check runs one way only: a hindrance or wound must be listed as an ailment, but
            // an ailment may be of another class. For encasements class and list must agree in
            // both directions.
            if (effect is PassiveEffectHindrance or PassiveEffectWound) Assert.True(type.IsAilment, $"{type} should be among the Ailments.");
            Assert.Equal(effect is PassiveEffectEncasement, type.IsEncasement);
        }
    }

    [Theory]
    [InlineData(CommonAttackType.Physical, 30)]
    [InlineData(CommonAttackType.Magic, 60)]
    public void A_confused_unit_strikes_in_its_own_way(CommonAttackType type, int damage)
    {
        // The species decides between physical and magic, which shows in the damage that Hero does
        // to himself.
        Hero.MonsterModel.commonAttackType = type;
        Give(Hero, Confusion);
        Assert.Equal($"0 acts: Damage {damage} on 0", Turn(Hero));
    }

    [Fact]
    public void Ice_drives_out_everything_else_and_keeps_attacks_off()
    {
        // Even the innate resistance is driven out. Freezing enters before the others leave, so it
        // must spare itself.
        Give(Foe, AttackUp, 20);
        Give(Foe, RegisterPoison, 1, isInnate: true);
        Assert.Equal(
            "0 acts; Freezing Enter on 100; AttackUp Exit on 100; RegisterPoison Exit on 100", Cast(Hero, Of(EffectType.Freezing, "2")));
        Assert.Equal("0 acts: Miss on 0", Cast(Hero, Attack()));
    }

    /// <summary>
    /// Percentages add up: 20 + 10 - 50 gives 80. Then the 50 leaves for 130, the 20 for 110, and
    /// the last for 100.
    /// </summary>
    [Fact]
    public void Modifiers_stack_and_each_leaves_on_its_own_count()
    {
        Give(Foe, AttackUp, 20, turns: 2);
        Give(Foe, AttackUp, 10, turns: 3);
        Give(Foe, AttackDown, 50, turns: 1);
        Assert.Equal([80, 130, 110, 100], AttackOverThreeTurns());
    }

    /// <summary>
    /// The boost adds its 10 again each turn. On leaving it must take back the whole sum, since
    /// removing just the first 10 would leave the stat raised.
    /// </summary>
    [Fact]
    public void A_boost_grows_each_turn_and_takes_all_of_it_away()
    {
        Give(Foe, AttackBoost, 10, turns: 3);
        Assert.Equal([110, 120, 130, 100], AttackOverThreeTurns());
    }

    /// <summary>
    /// The effect on the foe stays the same object with its amount of 0.3. Only its turns change,
    /// to the larger of both: 5 against 2 gives 5, 1 against 2 stays 2.
    /// </summary>
    [Theory]
    [InlineData(5, 5)]
    [InlineData(1, 2)]
    public void A_second_application_can_only_lengthen_the_first(int secondTurns, int remaining)
    {
        var first = Give(Foe, Regeneration, 0.3f, turns: 2);
        Assert.Equal("0 acts; Regeneration Enhance on 100", Cast(Hero, Of(EffectType.Regeneration, $"{secondTurns}_{secondTurns}_0.5")));
        Assert.Equal((first, remaining, 0.3f), (Assert.Single(Foe.PassiveEffects), first.RemainingTurn, first.Amount));
    }

    /// <summary>
    /// The mirror comes before the foe's own resistance, full as it is, so no miss is told. If the
    /// caster resists the returned poison, nothing is told at all, not even the mirror.
    /// </summary>
    [Theory]
    [InlineData(0f, "0 acts; StateReflection Execute on 100; Poison Enter on 0")]
    [InlineData(0.3f, "0 acts")]
    public void A_mirrored_ailment_goes_back_to_a_caster_who_does_not_resist(float casterResistance, string events)
    {
        Give(Hero, RegisterPoison, casterResistance);
        Give(Foe, RegisterPoison, 1);
        Give(Foe, StateReflection);
        Assert.Equal(events, Cast(Hero, Of(EffectType.Poison, "2")));
    }

    /// <summary>
    /// The text tells what really changed: of 10 points only 5 fit below 100, and at full Hp the
    /// number is left out. A share of 0.9 points still heals 1. Reversed, the damage stops at the 7
    /// Hp left.
    /// </summary>
    [Theory]
    [InlineData(95, 0.1f, false, "Heal 5 on 100")]
    [InlineData(100, 0.1f, false, "Heal on 100")]
    [InlineData(95, 0.009f, false, "Heal 1 on 100")]
    [InlineData(7, 0.1f, true, "HealReverseDamage 7 on 100, Die on 100")]
    public void Regeneration_heals_or_hurts_at_the_start_of_a_turn(int hp, float share, bool isReversed, string outcome)
    {
        Foe.CurrentParameter.Hp = hp;
        Give(Foe, Regeneration, share, isInnate: true);
        if (isReversed) Give(Foe, HealReverse, isInnate: true);
        Assert.Equal($"Regeneration Execute on 100: {outcome}", Rest(Foe));
    }

    [Fact]
    public void The_undead_get_up_once_without_their_buffs()
    {
        Give(Foe, Undead, 0.505f);
        Give(Foe, AttackUp, 20);
        // The buffs go before Undead acts and Undead goes after it. The foe returns with 50, cut
        // from 50.5, so the battle is not won.
        Assert.Equal(
            "0 acts: Damage 110 on 100, Die on 100; AttackUp Exit on 100; Undead Execute on 100: Revive 50 on 100; Undead Exit on 100",
            Cast(Hero, Attack("3")));
        Assert.False(Logic.IsWin());
    }

    [Fact]
    public void Copy_takes_a_victims_buffs_as_they_stand_but_no_ailment_offset_or_swap()
    {
        Give(Hero, Copy);
        Give(Foe, AttackBoost, 10, turns: 5, isInnate: true);
        foreach (var type in new[] { Poison, Blind, AddHitRate, SwapAttackParams, HealReverse, Stealth }) Give(Foe, type);
        // One turn lets the boost grow to 20 and leaves it 4 turns. The copy must take over that
        // state and not start again at 10 and 5.
        Rest(Foe);
        Assert.Contains("Copy Execute on 0", Cast(Hero, Attack("3")));

        Assert.Equal([Copy, AttackBoost, Stealth], Hero.PassiveEffects.Select(effect => effect.Type));
        // The boost was innate to the victim but is an ordinary one for the copier.
        Assert.Equal((4, false), (Hero.PassiveEffects[1].RemainingTurn, Hero.PassiveEffects[1].IsByPassiveSkill));
        Assert.Equal(120, Hero.CorrectionParameter.Magnification(BattleStat.Attack));
    }

    /// <summary>
    /// The recoil is the second effect of the same skill, so Foe is dead in both rows before Hero
    /// is hit. Copy waits for the end of the skill and is lost if Hero falls by then.
    /// </summary>
    [Theory]
    [InlineData("1", true)]
    [InlineData("9", false)]
    public void Copy_works_only_for_a_killer_who_survives_the_skill(string recoil, bool survives)
    {
        Give(Hero, Copy);
        Give(Foe, Stealth);
        string events = Cast(Hero, Attack("3"), OnSelf(EffectType.CommonAttack, recoil));
        Assert.Equal((true, survives), (Foe.IsDead, !Hero.IsDead));
        Assert.Equal(survives, events.Contains("Copy Execute"));
    }

    [Fact]
    public void Anti_poison_feeds_only_on_a_dose_that_comes_after_it()
    {
        Give(Foe, Poison);
        Give(Foe, UntiPoison);
        // Poison that was there first does not set it off at the end of a turn.
        Assert.False(Logic.ExecuteTurnEnd());
        // The new dose first strengthens the old poison, then UntiPoison consumes it and leaves
        // too. What remains is SpeedUp of 15 percent and Regeneration of 0.2.
        Assert.Equal(
            "0 acts; Poison Enhance on 100; UntiPoison Execute on 100; Poison Exit on 100; UntiPoison Exit on 100; "
            + "SpeedUp Enter on 100; Regeneration Enter on 100",
            Cast(Hero, Of(EffectType.Poison, "2")));
        Assert.Equal([15f, 0.2f], Foe.PassiveEffects.Select(effect => effect.Amount));
    }

    /// <summary>
    /// Gives four figures: one before any turn and one after each of three.
    /// </summary>
    List<int> AttackOverThreeTurns()
    {
        List<int> attack = [FoeAttack];
        for (int turn = 0; turn < 3; turn++)
        {
            Rest(Foe);
            attack.Add(FoeAttack);
        }
        return attack;
    }
}
