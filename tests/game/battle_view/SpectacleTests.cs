/*
 * Checks which large effects a skill shows, where, and at what size. Result builds an effect for
 * the first units of a side, Shown passes the results to a BattlePlayableSequence, and the names
 * of what then lies in the BackAnchor are the answer. The effects are there at once, so no test
 * steps the game. Nothing empties the anchor between calls, so a second Shown in the same test
 * would also list the effects of the first.
 */
using static Quillmoor.Battle.EffectResultType;

namespace Quillmoor.Tests;

public class SpectacleTests : BattlefieldTest
{
    const BattleSide Us = BattleSide.Player, Them = BattleSide.Enemy;

    public SpectacleTests()
    {
        // With the hero and the foe this makes three a side, so that three targets mean the whole
        // side.
        foreach (var side in new[] { Us, Us, Them, Them }) Field.CreateMonster(new MonsterViewContext(), Add(side));
    }

    /// <summary>
    /// One or two targets get an effect each, and all three share a single one whose name ends in
    /// All. No targets, no effect.
    /// </summary>
    [Theory]
    [InlineData("VFXHit", Damage, Them, 1, "VFXFire")]
    [InlineData("VFXHit", Miss, Them, 2, "VFXFire VFXFire")]
    [InlineData("VFXSpecialHit", Damage, Them, 3, "VFXFireAll")]
    [InlineData("VFXCure", Heal, Us, 1, "VFXHealing")]
    [InlineData("VFXCure", Status, Us, 3, "VFXHealingAll")]
    [InlineData("", Status, Us, 3, "VFXStrengthAll")]
    [InlineData("", Miss, Them, 1, "VFXWeakness")]
    [InlineData("VFXStarEffect", Status, Us, 1, "")]
    [InlineData("VFXHit", Damage, Them, 0, "")]
    public void A_result_arrives_as_what_it_does_on_each_target_or_across_the_side(
        string look, EffectResultType type, BattleSide side, int targets, string effects) =>
        Assert.Equal(effects, Shown(Blessing.None, Result(look, type, side, targets)));

    /// <summary>
    /// The status on all three foes shows nothing, because the hit before it has already reached
    /// that side. The healing is the first for the other side and is shown.
    /// </summary>
    [Fact]
    public void Each_side_sees_only_the_first_result_that_reaches_it() => Assert.Equal(
        "VFXFire VFXHealingAll",
        Shown(Blessing.None, Result("VFXHit", Damage, Them, 1), Result("", Status, Them, 3), Result("VFXCure", Heal, Us, 3)));

    [Theory]
    [InlineData(Blessing.Healing, 3, "VFXHealingAll")]
    [InlineData(Blessing.Strength, 0, "VFXStrength")]
    public void A_blessing_shows_as_its_timeline_says_and_on_its_owner_if_it_names_nobody(Blessing blessing, int targets, string effect) =>
        Assert.Equal(effect, Shown(blessing, Result("", Status, Us, targets)));

    /// <summary>
    /// The hero is the first to be blessed. If it runs to the target, its own effect is dropped;
    /// with two blessed, the one of its friend remains.
    /// </summary>
    [Theory]
    [InlineData(MoveLocator.Origin, 1, "VFXFire VFXStrength")]
    [InlineData(MoveLocator.MainTarget, 1, "VFXFire")]
    [InlineData(MoveLocator.MainTarget, 2, "VFXFire VFXStrength")]
    public void Whoever_strikes_at_the_other_side_leaves_no_effect_behind_at_its_place(MoveLocator to, int blessed, string effects)
    {
        EffectResult[] results = [Result("VFXHit", Damage, Them, 1), Result("", Status, Us, blessed)];
        var sequence = new BattlePlayableSequence(Field, HeroView, results) { Element = ElementType.Fire };
        // The move has to be known before the spectacles are taken, since it decides whether the
        // owner still stands at its place.
        sequence.Move(0.1f, to, null, new Vector2(44, 0), default);
        sequence.TakeSpectacles(Blessing.None);
        Assert.Equal(effects, Shown());
    }

    [Fact]
    public void What_a_unit_gains_that_has_stepped_forward_shows_at_its_place()
    {
        // Noted before the unit is shifted by 44, so that the effect is measured against the place
        // and not against the unit.
        var atRest = HeroView.Node("Center").WorldPosition;
        HeroView.Object.AnchoredPosition += new Vector2(44, 0);
        Shown(Blessing.Strength, Result("", Status, Us, 0));
        Assert.InRange(Vector2.Distance(atRest, Holder.BackAnchor.Children.Single().WorldPosition), 0, 1);
    }

    [Fact]
    public void An_effect_is_as_much_larger_as_the_boss_that_it_strikes()
    {
        Field.MarkAsBoss(Foe.BattleId);
        Shown(Blessing.None, Result("VFXHit", Damage, Them, 2));
        // The effects lie in the order of the targets: first the boss, then an ordinary unit, to
        // which the last view on the field is equal in size.
        float[] scales = [.. Holder.BackAnchor.Children.Select(effect => effect.Scale.X)];
        Assert.Equal(FoeView.Object.Scale.X / Field.Context.MonsterViews[^1].Object.Scale.X, scales[0] / scales[1]);
    }

    /// <summary>
    /// Take stops at the end of the side, so a number above three would act like three.
    /// </summary>
    EffectResult Result(string look, EffectResultType type, BattleSide side, int targets) =>
        new([.. Context.GetFriendCharacters(side).Take(targets).Select(unit => new EffectTargetResult(unit.BattleId, type, 5))])
        {
            PerformancId = look,
        };

    string Shown(Blessing blessing, params EffectResult[] results)
    {
        // The element is fire throughout, hence the VFXFire in the expected names.
        new BattlePlayableSequence(Field, HeroView, results) { Element = ElementType.Fire }.TakeSpectacles(blessing);
        return Shown();
    }

    string Shown() => string.Join(' ', Holder.BackAnchor.Children.Select(effect => effect.Name));
}
