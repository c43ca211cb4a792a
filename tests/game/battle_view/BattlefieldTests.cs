using Quillmoor.Desktop;
using Quillmoor.Server;
using static Quillmoor.Battle.EffectResultType;

namespace Quillmoor.Tests;

public class BattlefieldTests : BattlefieldTest
{
    MonsterStatusContext Plate => FoeView.Context.StatusContext;

    [Theory]
    [InlineData(new[] { Damage }, 30, 70, "trgDamage")]
    [InlineData(new[] { Reflection }, 130, 0, "trgDie")]
    [InlineData(new[] { Heal }, 50, 150, "trgBattle")]
    [InlineData(new[] { Revive }, 50, 100, "trgBattle")]
    [InlineData(new[] { Damage, Damage, Damage }, 60, 0, "trgDie")]
    [InlineData(new[] { Damage, Damage, Revive }, 60, 60, "trgRevive")]
    [InlineData(new[] { Miss, Status, Die }, 60, 100, "trgBattle")]
    public void Hits_move_the_health_and_the_unit(EffectResultType[] hits, int value, int health, string motion)
    {
        foreach (var hit in hits) Field.TakeAtOnce("", new(Foe.BattleId, hit, value));
        Assert.Equal((health, health == 0, motion), (Plate.CurrentHealth, FoeView.Context.IsDead, FoeView.Animator.Current?.Name));
    }

    [Fact]
    public void A_delayed_hit_shows_after_real_seconds_and_not_on_a_unit_that_has_gone()
    {
        Time.Scale = 2;
        Field.TakeTargetEffectResult("", new(Foe.BattleId, Damage, 30), 1, Hero.BattleId, TakeEffectType.Fix, 0);
        Field.TakeTargetEffectResult("", new(Hero.BattleId, Damage, 30), 1, Foe.BattleId, TakeEffectType.Fix, 0);
        Field.RemoveMonster(Hero.BattleId);

        Assert.Equal(30, Game.StepUntil(() => Plate.CurrentHealth == 70));
        Assert.Equal(100, HeroView.Context.StatusContext.CurrentHealth);
        Assert.Single(Holder.StatusAnchor.Children);
    }

    [Fact]
    public void A_challenge_boss_flinches_but_loses_nothing()
    {
        FoeView.SetDamageChallengeBoss();
        Field.TakeAtOnce("", new(Foe.BattleId, Damage, 999));
        Assert.Equal((100, "trgDamage"), (Plate.CurrentHealth, FoeView.Animator.Current?.Name));
    }

    [Fact]
    public void Whoever_is_hit_looks_hurt_until_its_last_number_has_faded()
    {
        for (int hit = 0; hit < 2; hit++)
        {
            Field.TakeAtOnce("", new(Foe.BattleId, Damage, 30));
            Game.Seconds(0.5f);
        }

        var numbers = Holder.NumberAnchor.Children;
        Game.StepUntil(() => numbers.Count(number => number.IsActive) == 1);
        Assert.True(FoeView.Context.IsHurt);
        Game.StepUntil(() => !numbers.Any(number => number.IsActive));
        Assert.False(FoeView.Context.IsHurt);
    }

    [Fact]
    public void A_fall_that_was_skipped_shows_with_the_next_update()
    {
        Foe.Damage(Context, Hero, 100);
        Field.UpdateStatus();
        Assert.Equal((0, "trgDie"), (Plate.CurrentHealth, FoeView.Animator.Current?.Name));
    }

    [Fact]
    public void A_boss_takes_its_time_to_fall_and_can_be_brought_back_meanwhile()
    {
        Field.MarkAsBoss(Foe.BattleId);
        Field.TakeAtOnce("", new(Foe.BattleId, Damage, 100));
        var fall = FoeView.StartCoroutine(Field.WaitForBossToFall());
        Assert.Equal(2.4f, Game.StepUntil(() => fall.IsDone) / 30f, tolerance: 0.1f);
        Assert.Equal(0, FoeView.Node("body").Alpha);

        Field.TakeAtOnce("", new(Foe.BattleId, Revive, 50));
        Field.TakeAtOnce("", new(Foe.BattleId, Damage, 50));
        Game.Seconds(1);
        Field.TakeAtOnce("", new(Foe.BattleId, Revive, 50));
        Game.Seconds(1);
        var body = FoeView.Node("body");
        Assert.Equal((1, 0, Vector2.Zero), (body.Alpha, body.Turn, body.Shift));
    }

    [Fact]
    public void Nobody_waits_for_a_boss_while_the_fight_is_skipped()
    {
        Field.MarkAsBoss(Foe.BattleId);
        Field.TakeAtOnce("", new(Foe.BattleId, Damage, 100));
        var fall = FoeView.StartCoroutine(Field.WaitForBossToFall());
        SystemManager.Instance.IngameEffectSkip = true;
        Game.Steps(2);
        Assert.True(fall.IsDone);

        Field.TakeAtOnce("", new(Foe.BattleId, Revive, 50));
        Field.TakeAtOnce("", new(Foe.BattleId, Damage, 50));
        Assert.Equal("trgDie", FoeView.Animator.Current?.Name);
    }

    [Fact]
    public void An_announced_boss_drops_onto_the_field_unless_the_fight_is_skipped()
    {
        var body = FoeView.Node("body");
        FoeView.SetAnnounced(true);
        FoeView.SetAnnounced(false);
        Game.Steps(3);
        Assert.InRange(body.Y, -480, -400);
        Game.StepUntil(() => !FoeView.IsLanding);
        Assert.Equal((0, Vector2.One, 1), (body.Y, body.Scale, Holder.StatusAnchor.Children[1].Alpha));

        FoeView.SetAnnounced(true);
        SystemManager.Instance.IngameEffectSkip = true;
        FoeView.SetAnnounced(false);
        Assert.Equal((false, 1), (FoeView.IsLanding, Holder.StatusAnchor.Children[1].Alpha));
    }

    [Fact]
    public void Whoever_falls_by_its_own_blow_does_not_hop_home()
    {
        Field.TakeAtOnce("", new(Foe.BattleId, Reflection, 100));
        FoeView.Act("trgReturn");
        Assert.Equal("trgDie", FoeView.Animator.Current?.Name);
    }

    [Fact]
    public void The_sides_face_each_other_and_who_stands_lower_is_drawn_in_front()
    {
        for (int i = 1; i < 5; i++) Field.CreateMonster(new MonsterViewContext(), Add(BattleSide.Player));
        var backToFront = Holder.PlayerFormationAnchor.Children.Select(unit => unit.Get<MonsterView>()?.Context.FormationIndex);
        Assert.Equal([2, 0, 3, 1, 4], backToFront);
        Assert.Equal(Canvas.Current.Size.X, HeroView.Object.WorldPosition.X + FoeView.Object.WorldPosition.X);
    }

    [Fact]
    public void An_ailment_shows_on_the_body_for_as_long_as_it_lasts()
    {
        Give(Foe, PassiveEffectType.Poison);
        var stun = Give(Foe, PassiveEffectType.Stun);
        Field.UpdateStatus();
        Assert.Equal(UnitCondition.Dazed, FoeView.Context.Condition);

        Foe.CurePassiveEffect(Context, stun);
        Field.UpdateStatus();
        Assert.Equal(UnitCondition.Poisoned, FoeView.Context.Condition);
    }

    [Fact]
    public void Every_land_has_a_shade_to_darken_towards()
    {
        var land = new BattleFieldContext();
        Views.Load("BattleField", land, new SceneObject("Scene"));
        var shades = land.GetHolder().Shade.Children;
        var quests = GameContent.Load(ContentSource.Folder, DateTimeOffset.UnixEpoch).Quests.Quests;
        Assert.All(quests.Select(quest => quest.row.backgroundAssetName).Distinct().Append($"{PvpStateManager.Land}_back"), name =>
        {
            land.BackgroundImage = name;
            Game.Steps();
            Assert.Single(shades, shade => shade.IsActive);
        });
    }

    [Theory]
    [InlineData(ActionTrigger.Die, "trgDie", 0)]
    [InlineData(ActionTrigger.Damage, "Damage", 1)]
    [InlineData(ActionTrigger.Poison, "Abnormality", 0)]
    [InlineData(ActionTrigger.Shock, "Abnormality", 1)]
    [InlineData((ActionTrigger)17, "trgBattle", 0)]
    public void A_single_action_moves_the_unit_and_may_bring_an_effect(ActionTrigger action, string motion, int effects)
    {
        new MonsterViewController(FoeView.Context).PlayDamage(12, action);
        Game.Steps(2);
        Assert.Equal((motion, effects), (FoeView.Animator.Current?.Name, FoeView.Node("Center").Children.Count));
    }

    [Theory]
    [InlineData(0, 0.6f, "5")]
    [InlineData(-2, 1, "<color=#FF9147>3</color>")]
    [InlineData(1, 0.5f, "<color=#77A8DD>6</color>")]
    [InlineData(-9, 1, "<color=#FF9147>0</color>")]
    public void The_plate_shows_the_charge_with_haste_and_delay(int change, float rate, string needed)
    {
        var skill = Teach(Foe, castTime: 5, Effects.Attack());
        skill.SetTurn(3);
        skill.CastTurnMagnification = change;
        Field.UpdateStatus();
        Assert.Equal((rate, needed), (Plate.CastRate, Plate.CurrentCastTurn));
    }

    [Fact]
    public void Only_an_effect_that_is_new_on_the_plate_makes_an_entry()
    {
        var poison = Give(Foe, PassiveEffectType.Poison);
        Give(Foe, PassiveEffectType.Guts);
        Field.UpdateStatus();
        Foe.CurePassiveEffect(Context, poison);
        Give(Foe, PassiveEffectType.Blind);
        Field.UpdateStatus();
        Assert.Equal(
            [(PassiveEffectType.Guts, false), (PassiveEffectType.Blind, true)],
            Plate.PassiveIcons.Select(icon => (icon.Type, icon.IsEnter)));

        Foe.CurePassiveEffects(Context, _ => true);
        Field.UpdateStatus();
        Assert.Empty(Plate.PassiveIcons);
    }

    [Fact]
    public void Each_effect_has_its_icon_and_those_of_a_type_lie_over_each_other()
    {
        foreach (var type in new[] { PassiveEffectType.AttackUp, PassiveEffectType.Blind, PassiveEffectType.AttackUp }) Give(Foe, type);
        Field.UpdateStatus();
        Assert.Equal([0, 1, 0], Plate.PassiveIcons.Select(icon => icon.Place));
    }

    [Fact]
    public void A_plate_with_many_effects_stacks_each_family_and_needs_no_second_page()
    {
        foreach (var type in Enum.GetValues<PassiveEffectType>().Where(type => $"{type}".EndsWith("Boost"))) Give(Foe, type);
        foreach (var type in new[] { PassiveEffectType.AttackUp, PassiveEffectType.SpeedUp, PassiveEffectType.Blind, PassiveEffectType.Guts })
            Give(Foe, type);
        Field.UpdateStatus();
        Assert.Equal([0, 0, 0, 0, 0, 1, 1, 2, 3], Plate.PassiveIcons.Select(icon => icon.Place));

        var strip = Holder.StatusAnchor.AllInChildren<PassiveEffectStatusViewBinder>().Single(strip => strip.Copies.Any());
        for (int second = 0; second < 3; second++)
        {
            Game.Seconds(1);
            Assert.All(strip.Copies, icon => Assert.True(icon.Object.IsActive));
        }
    }
}
