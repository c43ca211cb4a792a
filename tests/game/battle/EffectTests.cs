/*
 * Casts single effects, mostly from Hero on Foe, and compares the event text or the state left
 * behind. Several tests walk through an enum and derive the matching effect by name, so a new or
 * renamed member is checked, or noticed by the counts, without a row of its own. Such loops share
 * one Foe, which is why they cure it before the next round. The later tests feed broken rows,
 * unknown ids and absurd amounts and expect one entry in Problems while the battle goes on.
 */
using static Quillmoor.Battle.PassiveEffectType;
using static Quillmoor.Tests.Effects;

namespace Quillmoor.Tests;

public class EffectTests : BattleTest
{
    /// <summary>
    /// The option 0.3 of 1000 Hp is worth 300. CommonHeal takes 900 to 1000 and leaves 1200 as it
    /// is rather than cutting it down; OverHeal goes up to twice the maximum, so 1800 ends at 2000.
    /// Reversed, the same 300 is taken away and stops at 0.
    /// </summary>
    [Theory]
    [InlineData(EffectType.CommonHeal, 900, false, 1000)]
    [InlineData(EffectType.CommonHeal, 500, false, 800)]
    [InlineData(EffectType.CommonHeal, 1200, false, 1200)]
    [InlineData(EffectType.OverHeal, 900, false, 1200)]
    [InlineData(EffectType.OverHeal, 1800, false, 2000)]
    [InlineData(EffectType.CommonHeal, 900, true, 600)]
    [InlineData(EffectType.OverHeal, 100, true, 0)]
    public void Healing_stops_at_its_ceiling_and_hurts_when_reversed(EffectType type, int hp, bool isReversed, int hpAfter)
    {
        var patient = Add(BattleSide.Player, Plain with { Hp = 1000, CriticalRate = 1 });
        patient.CurrentParameter.Hp = hp;
        if (isReversed) Give(patient, HealReverse);
        Cast(patient, OnSelf(type, "0.3"));
        Assert.Equal(hpAfter, patient.Hp);
    }

    [Fact]
    public void A_revival_finds_only_the_fallen()
    {
        Add(BattleSide.Player, Plain with { Hp = 999 }).CurrentParameter.Hp = 0;
        // Half of 999 is 499.5 and is cut to 499. Target 2 is the caster's own side and range 5
        // has room for more, yet the living Hero gets no result.
        Assert.Equal("0 acts: Revive 499 on 1", Cast(Hero, Of(EffectType.CommonRevive, "0.5", target: 2, range: 5)));
    }

    /// <summary>
    /// FindWards only asks, nothing is cast. It answers with the state that is in the way: a
    /// resistance or UntiPoison for Poison, a mirror for an ailment such as Burn. AttackDown is no
    /// ailment, so the mirror does not concern it.
    /// </summary>
    [Theory]
    [InlineData(EffectType.Poison, RegisterPoison, true)]
    [InlineData(EffectType.Poison, UntiPoison, true)]
    [InlineData(EffectType.Burn, UntiPoison, false)]
    [InlineData(EffectType.Burn, StateReflection, true)]
    [InlineData(EffectType.AttackDown, StateReflection, false)]
    public void A_player_is_warned_of_what_would_stop_an_effect_or_turn_it_round(EffectType type, PassiveEffectType state, bool isWarned)
    {
        Give(Foe, state, amount: 1);
        Assert.Equal(isWarned ? [state] : [], NewSkill(3, Of(type, "2_2_0.25")).FindWards(Context, Hero, [Foe]));
    }

    [Fact]
    public void Every_passive_effect_is_granted_by_the_effect_of_its_name_and_leaves_no_trace()
    {
        // The foe needs a skill so that an effect on cast turns has something to change, and its
        // removal something to restore.
        var skill = Teach(Foe, 3, Attack());
        foreach (var type in Enum.GetValues<PassiveEffectType>())
        {
            // These two effects have names that differ between the enums; the others must match to
            // the letter or Enum.Parse throws.
            string name = type switch { Stun => "Stan", BackwardAttack => "BackwardAttackPassive", _ => type.ToString() };
            Assert.EndsWith($"{type} Enter on 100", Cast(Hero, Of(Enum.Parse<EffectType>(name), "2_2_0.25")));
            Foe.CurePassiveEffect(Context, Assert.Single(Foe.PassiveEffects));
            Assert.Equal(0, skill.CastTurnMagnification);
            // The comparison is exact: a modifier has to be taken back in full, not nearly.
            Assert.All(Enum.GetValues<BattleStat>(), stat => Assert.Equal(1f, FactorOn(Foe, stat)));
        }
    }

    /// <summary>
    /// The star in a family is replaced by the stat, so Attack gives AttackUp, AttackBoost,
    /// AttackDown, AddAttack and SubAttack, and names that don't exist are skipped. The option 0.25
    /// must give a factor of 1.25 or 0.75.
    /// </summary>
    [Fact]
    public void Every_modifier_moves_the_stat_of_its_name()
    {
        (string, int)[] families = [("*Up", 1), ("*Boost", 1), ("*Down", -1), ("Add*", 1), ("Sub*", -1)];
        int tried = 0;
        foreach (var stat in Enum.GetValues<BattleStat>())
            foreach (var (family, shift) in families)
            {
                if (!Enum.TryParse(family.Replace("*", $"{stat}"), out EffectType type)) continue;
                Cast(Hero, Of(type, "2_2_0.25"));
                Assert.Equal(1 + 0.25f * shift, FactorOn(Foe, stat));
                // Without this cure the next modifier of the same stat would stack on this one.
                Foe.CurePassiveEffects(Context, _ => true);
                tried++;
            }
        Assert.Equal(27, tried); // not every family has every stat, and a renamed effect would be passed over like those
    }

    [Fact]
    public void Every_cure_and_reset_removes_the_effect_of_its_name()
    {
        int tried = 0;
        foreach (var type in Enum.GetValues<PassiveEffectType>())
        {
            // The Reset name is tried only if there is no Cure name, so a type that had both would
            // be tested with Cure alone.
            if (!Enum.TryParse($"Cure{type}", out EffectType cure) && !Enum.TryParse($"Reset{type}", out cure)) continue;
            // The type is given twice to show that a cure removes every instance. Guts is the
            // bystander that must survive; it stays on the foe between rounds, and its repeated
            // grants still leave a single one.
            Give(Foe, type);
            Give(Foe, type);
            Give(Foe, Guts);
            Cast(Hero, Of(cure));
            Assert.Equal(Guts, Assert.Single(Foe.PassiveEffects).Type);
            tried++;
        }
        Assert.Equal(33, tried); // not every effect has a cure, and a renamed cure would be passed over like those
    }

    [Fact]
    public void The_cure_for_every_ailment_leaves_none()
    {
        // Each ailment is given alone, so a failure points to the type that StateRecovery misses.
        foreach (var type in Enum.GetValues<PassiveEffectType>().Where(type => type.IsAilment))
        {
            Give(Foe, type);
            Cast(Hero, Of(EffectType.StateRecovery));
            Assert.Empty(Foe.PassiveEffects);
        }
    }

    [Fact]
    public void Every_resistance_keeps_off_the_effect_of_its_name()
    {
        var resistances = Enum.GetValues<PassiveEffectType>().Where(type => type.ToString().StartsWith("Register")).ToList();
        // An empty list would let the loop pass without testing anything.
        Assert.NotEmpty(resistances);
        // These two guard against a kind of damage, so what is left of their names is no effect to
        // cast.
        foreach (var resistance in resistances.Except([RegisterPhysicalDamage, RegisterMagicDamage]))
        {
            var threat = Enum.Parse<EffectType>(resistance.ToString().Replace("Register", "").Replace("Stun", "Stan"));
            Give(Foe, resistance, amount: 1);
            Assert.Equal("0 acts: Miss on 100, Miss on 0", Cast(Hero, Of(threat, "2")));
            Foe.CurePassiveEffects(Context, _ => true);
            // Reading the events empties them; otherwise the exits of this round would show up in
            // the next text.
            Events();
        }
    }

    /// <summary>
    /// Exits follow the order in which the cure lists its types, not the order of arrival: Stun,
    /// Poison and Burn were given in that order but leave as Burn, Poison, Stun. Each cure must
    /// also leave the other groups alone.
    /// </summary>
    [Theory]
    [InlineData(EffectType.StateRecovery, "Burn Exit on 100; Poison Exit on 100; Stun Exit on 100")]
    [InlineData(EffectType.ResetAllParameterUps, "AttackUp Exit on 100; SpeedUp Exit on 100")]
    [InlineData(EffectType.ResetAllParameterDowns, "DefenseDown Exit on 100")]
    [InlineData(EffectType.ResetAllAddParameters, "AddHitRate Exit on 100")]
    [InlineData(EffectType.ResetAllSubParameters, "SubHitRate Exit on 100")]
    public void Broad_cures_go_type_by_type(EffectType cure, string exits)
    {
        foreach (var type in new[] { Stun, SpeedUp, Poison, AttackUp, Burn, DefenseDown, AddHitRate, SubHitRate }) Give(Foe, type);
        Assert.Equal($"0 acts; {exits}", Cast(Hero, Of(cure)));
    }

    /// <summary>
    /// The option reads as shortest stay, limit and amount. The limit itself is not reached: the
    /// highest draw from 2_4 is 3. Amounts turn into percent with halves rounded to even, so 12.5
    /// gives 12 and 37.5 gives 38. Blind ends at 50 despite 0.9, a resistance to an ailment becomes
    /// 1 whatever it says, and SkillDelay takes its only number as the amount and stays 99 turns.
    /// </summary>
    [Theory]
    [InlineData(EffectType.Poison, "2_4", 3, 0f)]
    [InlineData(EffectType.Poison, "3", 3, 0f)]
    [InlineData(EffectType.Blind, "2_2_0.9", 2, 50f)]
    [InlineData(EffectType.AttackUp, "2_3_0.125", 2, 12f)]
    [InlineData(EffectType.AttackUp, "2_3_0.375", 2, 38f)]
    [InlineData(EffectType.RegisterPoison, "3_3_0.2", 3, 1f)]
    [InlineData(EffectType.SkillDelay, "2", 99, 2f)]
    public void The_option_gives_the_longest_stay_and_the_amount(EffectType type, string option, int turns, float amount)
    {
        Luck.DrawsHighest = true;
        Cast(Hero, Of(type, option));
        Assert.Equal((turns, amount), (Foe.PassiveEffects[0].RemainingTurn, Foe.PassiveEffects[0].Amount));
    }

    [Fact]
    public void A_resistance_that_lands_reports_no_hit_and_is_no_miss() =>
        Assert.Equal("0 acts; RegisterBurn Enter on 0", Cast(Hero, OnSelf(EffectType.RegisterBurn, "3")));

    /// <summary>
    /// The rows cover an unknown type, a missing part, a range that runs backwards, a number beyond
    /// int, a negative amount, NaN, which float parsing lets through, and a huge hit count.
    /// </summary>
    [Theory]
    [InlineData(75, "1", 1)]
    [InlineData((int)EffectType.Regeneration, "2_0.1", 1)]
    [InlineData((int)EffectType.Poison, "5_2", 1)]
    [InlineData((int)EffectType.Poison, "99999999999", 1)]
    [InlineData((int)EffectType.OverHeal, "-3", 1)]
    [InlineData((int)EffectType.CommonAttack, "NaN", 1)]
    [InlineData((int)EffectType.CommonAttack, "1", int.MaxValue)]
    public void A_broken_effect_is_reported_once_and_does_nothing_in_its_place(int type, string option, int hits)
    {
        var row = Masters.AddSkill(Of((EffectType)type, option, hits: hits), Attack());
        // The skill is created twice to show that the second time adds no further report.
        SkillFactory.Create(Context.Rules, row.id);
        var result = SkillFactory.Create(Context.Rules, row.id)!.Execute(Context, Hero);
        // The broken effect keeps its place with no targets, so the attack after it is still the
        // second result.
        Assert.Equal([0, 1], result.EffectResults.Select(effect => effect.TargetResults.Count));
        Assert.Single(Problems);
    }

    [Fact]
    public void Unknown_ids_are_reported_once_each_and_the_battle_goes_on()
    {
        // Effect 404 is missing but effect 1 behind it still works, hence the 30 damage. Two
        // rounds with an unknown monster, skill and effect leave three reports, not six.
        Masters.Skills[0].effectIds = "404_1";
        for (int i = 0; i < 2; i++)
        {
            Assert.Null(Context.Rules.FindMonster(404));
            Logic.ExecutePartySkill(404);
            Assert.Equal("0 acts: Damage 30 on 100", Turn(Hero));
        }
        Assert.Equal(3, Problems.Count);
    }

    [Fact]
    public void A_party_skill_acts_for_the_enemy_side_and_can_not_attack()
    {
        // The caster is the enemy side: the poison lands on Hero, and target 2, the own side,
        // means Foe. The attack leaves no event, only a report.
        Logic.ExecutePartySkill(Masters.AddSkill(Attack(), Of(EffectType.Poison, "2"), Of(EffectType.Guts, "2", target: 2)).id);
        Assert.Equal("PartySkill; Poison Enter on 0; Guts Enter on 100", Events());
        Assert.Single(Problems);
    }

    [Fact]
    public void The_special_buff_boosts_five_stats_of_the_player_for_good()
    {
        // The share 0.15 becomes 15 percent on each stat. A stay of 99 turns together with the
        // mark of a passive skill makes it last.
        Logic.ExecuteSpecialBuffSkill(0.15f);
        Assert.Equal(
            [AttackBoost, DefenseBoost, MagicAttackBoost, MagicDefenseBoost, SpeedBoost], Hero.PassiveEffects.Select(buff => buff.Type));
        Assert.All(Hero.PassiveEffects, buff => Assert.Equal((15f, 99, true), (buff.Amount, buff.RemainingTurn, buff.IsByPassiveSkill)));
        Assert.Empty(Foe.PassiveEffects);
    }

    [Fact]
    public void A_special_buff_of_an_absurd_strength_is_reported_and_does_nothing()
    {
        // The strength is refused as a whole, not cut down to a ceiling, so not even one of the
        // five boosts arrives.
        Logic.ExecuteSpecialBuffSkill(1e9f);
        Assert.Empty(Hero.PassiveEffects);
        Assert.Single(Problems);
    }
}
