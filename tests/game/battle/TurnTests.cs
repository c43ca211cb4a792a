using static Quillmoor.Battle.PassiveEffectType;
using static Quillmoor.Tests.Effects;

namespace Quillmoor.Tests;

public class TurnTests : BattleTest
{
    [Fact]
    public void The_order_goes_by_whole_speed_then_by_id_and_leaves_out_the_fallen()
    {
        Add(BattleSide.Enemy, Plain with { Speed = 100 });
        Give(Add(BattleSide.Player, Plain with { Speed = 99 }), SpeedUp, 2);
        Foe.CurrentParameter.Hp = 0;
        Logic.BattleStart();

        var order = new List<int>();
        for (; Context.GetOrderCharacter() is { } unit; Context.NextOrder()) order.Add(unit.BattleId);
        Assert.Equal([1, 101, 0], order);
    }

    [Fact]
    public void A_unit_that_has_fallen_or_left_is_passed_over()
    {
        var (fallen, last) = (Add(BattleSide.Player, Plain with { Speed = 30 }), Add(BattleSide.Enemy));
        Logic.BattleStart();
        fallen.CurrentParameter.Hp = 0;
        Context.Reset();
        Context.AddCharacter(last);
        Assert.Equal([false, true, false, true], Enumerable.Range(0, 4).Select(_ => Logic.ExecuteTurn()));
        Assert.Equal(1, Context.TeamTurn);
    }

    [Theory]
    [InlineData(3, false, 3)]
    [InlineData(4, true, 4)]
    [InlineData(9, true, 4)]
    public void A_battle_ends_by_the_last_blow_or_by_its_limit(int limit, bool isWon, int teamTurns)
    {
        Context.LimitTeamTurn = limit;
        Assert.Equal((isWon, teamTurns), (new AutoBattle(Context).Fight(), Context.TeamTurn));
        Assert.False(Logic.ExecuteTurn());
        Assert.Empty(Context.ResultQueue);
    }

    [Fact]
    public void A_passive_skill_runs_once_in_a_units_life()
    {
        Hero.PassiveSkill = NewSkill(0, OnSelf(EffectType.AttackUp, "99_99_0.1"));
        Logic.StartPassiveSkill();
        Assert.Equal((true, false, true), (Logic.ExecutePassiveSkill(), Logic.ExecutePassiveSkill(), Context.IsEndTeamTurn()));
        Logic.StartPassiveSkill();
        Assert.False(Logic.ExecutePassiveSkill());
        Assert.True(Assert.Single(Hero.PassiveEffects).IsByPassiveSkill);
    }

    [Fact]
    public void In_a_quest_an_action_charges_the_other_skills_and_a_lost_action_none()
    {
        var (quick, slow) = (Teach(Hero, 1, Attack("0")), Teach(Hero, 4, Attack("0")));
        Turn(Hero);
        Turn(Hero);
        Assert.Equal((0, 2), (quick.Turn, slow.Turn));
        Give(Hero, Stun);
        Turn(Hero);
        Assert.Equal((0, 2), (quick.Turn, slow.Turn));
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void A_unit_that_falls_to_poison_and_gets_up_again_charges_as_if_it_had_acted(bool isStunned, int charge)
    {
        var skill = Teach(Hero, 4, Attack());
        Hero.CurrentParameter.Hp = 5;
        Give(Hero, Poison);
        Give(Hero, Undead, 0.5f);
        if (isStunned) Give(Hero, Stun);
        Assert.DoesNotContain("Stun Execute", Turn(Hero));
        Assert.Equal((50, 100, charge), (Hero.Hp, Foe.Hp, skill.Turn));
    }

    [Fact]
    public void In_a_duel_all_parties_charge_after_each_team_turn_but_for_the_skill_last_used()
    {
        var waiting = new BattleCharacter(new Seat(BattleSide.Player, 2, 0), Masters.AddMonster(), Plain);
        var (used, benched) = (Teach(Hero, 2, Attack("0")), Teach(waiting, 5, Attack()));
        Context.IsSkillRecastByTurn = true;
        Context.AddAllPartyCharacter([Hero, null, waiting, Foe]);
        used.SetTurn(9);
        Logic.BattleStart();

        var charges = new List<(int, int)>();
        for (int action = 0; action < 4; action++)
        {
            Logic.ExecuteTurn();
            charges.Add((used.Turn, benched.Turn));
        }
        Assert.Equal([(0, 0), (0, 1), (0, 1), (1, 2)], charges);
        Assert.Equal(Hero.OriginalParameter.Bp + waiting.OriginalParameter.Bp, Context.GetPlayerTotalBP());
    }

    [Fact]
    public void Haste_and_delay_add_up_and_are_spent_with_the_next_skill()
    {
        var skill = Teach(Hero, 2, Attack("0"));
        Give(Hero, SkillHaste, 2);
        Give(Hero, SkillDelay, 1);
        Assert.Equal("0 acts: Damage 30 on 100", Turn(Hero));
        Assert.Equal("0 acts: Damage 1 on 100; SkillHaste Exit on 0; SkillDelay Exit on 0", Turn(Hero));
        Assert.Equal(0, skill.CastTurnMagnification);
    }

    [Theory]
    [InlineData(BattleAIType.Aggressive, false, null, true)]
    [InlineData(BattleAIType.Aggressive, false, false, false)]
    [InlineData(BattleAIType.BossAggressive, false, null, false)]
    [InlineData(BattleAIType.BossAggressive, true, null, true)]
    [InlineData(BattleAIType.BossAggressive, false, true, true)]
    public void The_players_answer_goes_before_the_strategy(BattleAIType strategy, bool isBossWave, bool? answer, bool usesSkill)
    {
        Teach(Hero, 0, Attack("2"));
        Teach(Hero, 0, Of(EffectType.CommonRevive, "1", target: 2));
        Hero.AIType = strategy;
        Context.IsBoss = isBossWave;
        Context.IsSkillManual = true;
        Logic.BattleStart();

        using var stage = new TestStage();
        stage.Run(Logic.ExecuteTurn(new Player(Context, answer)));
        Assert.Equal((true, usesSkill ? 30 : 70), (Logic.ExecutedProperly, Foe.Hp));
    }

    [Fact]
    public void A_yes_means_the_skill_that_was_asked_about()
    {
        Teach(Hero, 0, Attack("2"));
        Teach(Hero, 0, Attack("0.5")); // A lot would fall on this one.
        Logic.BattleStart();

        using var stage = new TestStage();
        stage.Run(Logic.ExecuteTurn(new Player(Context, answer: true)));
        Assert.Equal("0 acts: Damage 70 on 100", Events());
    }

    [Fact]
    public void A_challenge_boss_acts_only_in_the_turns_of_its_script_which_nothing_delays()
    {
        Foe.BecomeChallengeBoss(enemyIdIndex: 1);
        Assert.StartsWith("0 acts: Miss on 100", Cast(Hero, Of(EffectType.SkillDelay, "2")));
        Context.CurrentWaveId = 7;
        Context.TurnSkills = [new() { questWaveId = 7, enemyId = 1, turn = 2, skillId = Masters.AddSkill(Attack("2")).id }];
        Assert.Equal(["", "100 acts: Damage 70 on 0", ""], [Turn(Foe), Turn(Foe), Turn(Foe)]);
    }

    [Fact]
    public void A_leaving_party_takes_only_its_own_results_along()
    {
        Logic.BattleStart();
        Logic.ExecuteTurn();
        Context.ResultQueue.Enqueue(new PartyChangeResult(BattleSide.Player, 2));
        Logic.ExecuteSpecialBuffSkill(0.1f);
        Logic.ExecuteTurn();
        Context.RemoveResultQueue([Hero.BattleId]);
        Assert.Equal("PartyChange; 100 acts: Damage 29 on 0", Events());
    }

    sealed class Player(BattleContext context, bool? answer) : ISkillConfirmation
    {
        public IEnumerator SkillConfirm(BattleCharacter nextCharacter)
        {
            yield return null;
            if (answer is { } isYes) (context.IsSkillManual, context.IsSkillConfirmYes, context.AskedSkill) = (true, isYes, nextCharacter.Skills[0]);
        }
    }
}
