/*
 * Checks the life of pooled effects and the numbers and signs that a hit shows on a unit. The
 * first tests take effects from VisualEffectManager and see when the pool hands the same instance
 * out again. The others let the field take a result, by TakeAtOnce or by TakeTargetEffectResult
 * with a flight, and look at the anchors of the Holder. Numbers and missiles appear in the
 * NumberAnchor, the burst of a thrown hit in the FrontAnchor.
 */
using static Quillmoor.Battle.EffectResultType;

namespace Quillmoor.Tests;

public class VisualEffectTests : BattlefieldTest
{
    static VisualEffectManager Pools => VisualEffectManager.Instance;

    /// <summary>
    /// Evaluated anew at each use, so it shows the present state. Numbers that are switched off do
    /// not count.
    /// </summary>
    IEnumerable<SceneObject> Numbers => Holder.NumberAnchor.Children.Where(number => number.IsActive);

    [Fact]
    public void Every_effect_goes_back_to_its_pool_when_it_is_over_and_not_before()
    {
        // Gathers the names for each passive type and timing and joins the fixed ones. Union and
        // Except also remove duplicates, on which ToDictionary would throw.
        var names = Enum.GetValues<PassiveEffectType>().Select(PassiveEffectUtility.GetAssetData)
            .SelectMany(assets => Enum.GetValues<PassiveResultTiming>().Select(assets.VisualEffectPath))
            .Union(["VFXHit", "VFXSpecialHit", "VFXCast", "VFXHeal", "VFXMiss", "VFXResisted", "VFXFailed", .. Spectacle.EffectNames]).Except([""]);
        var playing = names.ToDictionary(name => name, name => Pools.GetCache(name)!);
        foreach (var effect in playing.Values) effect.PlayOn(FoeView.Object);

        Game.Steps(10);
        // The pool must not hand out an effect that is still playing. What this check takes out
        // instead is not played, so 60 steps later the first instance has to be the one that comes
        // back.
        Assert.All(playing, each => Assert.NotSame(each.Value, Pools.GetCache(each.Key)));
        Game.Steps(60);
        Assert.All(playing, each => Assert.Same(each.Value, Pools.GetCache(each.Key)));
    }

    [Fact]
    public void An_effect_that_is_only_played_or_is_stopped_stays_with_its_user()
    {
        var played = Pools.GetCache("VFXHit")!;
        var stopped = Pools.GetCache("VFXHit")!;
        played.Play();
        stopped.PlayAutoRelease();
        // Stopping ends the effect at once, but also calls off the return that PlayAutoRelease had
        // promised.
        stopped.Stop();
        Assert.Equal((false, true), (played.IsEnd, stopped.IsEnd));

        Game.StepUntil(() => played.IsEnd);
        // One more step after the end, in which a mistaken return would happen.
        Game.Steps();
        Assert.DoesNotContain(Pools.GetCache("VFXHit"), new[] { played, stopped });
    }

    [Fact]
    public void An_effect_that_has_gone_with_its_unit_is_not_handed_out_again()
    {
        Pools.GetCache("VFXBuff")!.PlayOn(FoeView.Object);
        // The effect hangs on the unit and goes with it, so the pool has to hand out another one
        // that is alive.
        Field.RemoveMonster(Foe.BattleId);
        Game.Steps();
        Assert.True(Pools.GetCache("VFXBuff") is { IsDestroyed: false, Object.IsActive: true });
    }

    [Fact]
    public void States_that_come_together_share_a_sign()
    {
        for (int i = 0; i < 3; i++) Field.TakeAtOnce("VFXBuff", new(Foe.BattleId, Status));
        Assert.Single(FoeView.Node("Center").Children);
    }

    /// <summary>
    /// Damage changes its look at 10 and at 100. Healing by 0 shows nothing. A miss is resisted or
    /// missed depending on the look that comes with it.
    /// </summary>
    [Theory]
    [InlineData(Damage, 9, "VFXSmallDamage")]
    [InlineData(Damage, 10, "VFXMidiumDamage")]
    [InlineData(Damage, 99, "VFXMidiumDamage")]
    [InlineData(Damage, 100, "VFXLargeDamage")]
    [InlineData(Heal, 1, "VFXHeal")]
    [InlineData(Heal, 0, null)]
    [InlineData(Miss, 0, "VFXResisted")]
    [InlineData(Miss, 0, "VFXMiss", "VFXHit")]
    public void A_hit_shows_the_number_of_its_kind_and_size(EffectResultType hit, int value, string? effect, string look = "")
    {
        Field.TakeAtOnce(look, new(Foe.BattleId, hit, value));
        Assert.Equal(effect, Numbers.SingleOrDefault()?.Name);
    }

    [Fact]
    public void What_fails_on_ones_own_side_neither_misses_nor_is_resisted()
    {
        // The hero is both source and target here, which makes the miss a failure.
        Field.TakeTargetEffectResult("VFXCure", new(Hero.BattleId, Miss), 0, Hero.BattleId, TakeEffectType.Fix, 0);
        Assert.Equal("VFXFailed", Numbers.Single().Name);
    }

    [Fact]
    public void Numbers_that_show_together_stand_apart_and_a_later_one_in_the_first_place_again()
    {
        for (int i = 0; i < 3; i++) Field.TakeAtOnce("", new(Foe.BattleId, Damage, 5));
        // Kept as a list, since Numbers would read the positions again later, when these numbers
        // have gone.
        var places = Numbers.Select(number => number.WorldPosition).ToList();
        Assert.Equal(3, places.Distinct().Count());
        Assert.All(places, place => Assert.InRange(place.Y, FoeView.Node("Feet").WorldPosition.Y, FoeView.Node("Head").WorldPosition.Y));

        Game.StepUntil(() => !Numbers.Any());
        Field.TakeAtOnce("", new(Foe.BattleId, Damage, 5));
        Assert.Equal(places[0], Numbers.Single().WorldPosition);
    }

    [Fact]
    public void Ailments_that_fail_together_look_like_one_and_leave_the_damage_its_place()
    {
        Field.TakeAtOnce("", new(Foe.BattleId, Damage, 5));
        for (int i = 0; i < 2; i++) Field.TakeAtOnce("", new(Foe.BattleId, Miss));
        // Both resisted signs have to lie on one spot, and that spot must differ from the one of
        // the damage.
        var places = Numbers.ToLookup(number => number.Name, number => number.WorldPosition);
        Assert.Single(places["VFXResisted"].Distinct());
        Assert.DoesNotContain(places["VFXSmallDamage"].Single(), places["VFXResisted"]);
    }

    [Fact]
    public void What_the_lowest_row_resists_shows_above_the_log()
    {
        const float logTop = 872, halfASign = 20;
        // World Y grows upwards and logTop is counted from the upper edge, so this puts the foe 66
        // above the log. The sign has to keep half its height clear of it.
        FoeView.Object.WorldPosition = FoeView.Object.WorldPosition with { Y = Canvas.Current.Size.Y - logTop + 66 };
        Field.TakeAtOnce("", new(Foe.BattleId, Miss));
        Assert.True(Numbers.Single().WorldPosition.Y >= Canvas.Current.Size.Y - logTop + halfASign);
    }

    [Fact]
    public void A_thrown_hit_shows_its_look_on_arrival_and_leaves_nothing_in_the_air()
    {
        Field.TakeTargetEffectResult("VFXHit", new(Foe.BattleId, Status), 0, Hero.BattleId, TakeEffectType.Move, 0.5f);
        Assert.Equal("VFXMissile", Numbers.Single().Name);

        // A flight of 0.5 takes 15 steps. With the burst the missile has to vanish, and as a
        // status brings no number, nothing may be left.
        Assert.Equal(15, Game.StepUntil(() => Holder.FrontAnchor.Children.Count > 0));
        Assert.Empty(Numbers);
    }

    [Fact]
    public void A_thrown_blow_that_misses_says_so_when_it_lands_beside_its_target()
    {
        Field.TakeTargetEffectResult("VFXHit", new(Foe.BattleId, Miss), 0, Hero.BattleId, TakeEffectType.Move, 0.5f);
        Assert.Equal("VFXMissile", Numbers.Single().Name);

        Game.StepUntil(() => Holder.FrontAnchor.Children.Count > 0);
        Assert.Equal("VFXMiss", Numbers.Single().Name);
        // The burst lands outside the picture of the foe, so that it cannot be taken for a hit.
        Assert.False(FoeView.Object.CanvasRect.Contains(Holder.FrontAnchor.Children[0].WorldPosition));
    }

    [Fact]
    public void What_misses_a_lone_boss_bursts_on_nobody_before_it()
    {
        Field.MarkAsBoss(Foe.BattleId);
        Field.TakeTargetEffectResult("VFXHit", new(Foe.BattleId, Miss), 0, Hero.BattleId, TakeEffectType.Move, 0);

        Game.StepUntil(() => Holder.FrontAnchor.Children.Count > 0);
        var star = Holder.FrontAnchor.Children[0];
        const float halfAStar = 58, stepForward = 44, halfAFace = 40;
        // The hero's face may reach 44 + 40 = 84 beyond its centre at rest. At scale 1 the star's
        // centre therefore has to be more than 142 to the right of it.
        Assert.True(star.WorldPosition.X - halfAStar * star.Scale.X > HeroView.CenterAtRest.X + stepForward + halfAFace);
    }
}
