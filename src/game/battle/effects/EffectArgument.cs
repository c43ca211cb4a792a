namespace Quillmoor.Battle;

/// <summary>One use of a skill, as its effects see it.</summary>
/// <param name="Context">The battle.</param>
/// <param name="Side">The side that "friend" and "opponent" are counted from.</param>
/// <param name="Invoker">The acting unit; party skills and special buffs have none.</param>
/// <param name="IsByPassiveSkill">What the skill leaves on a unit outlasts that unit's fall.</param>
/// <param name="IsAddEffect">The effects are those that a star added.</param>
public readonly record struct EffectArgument(
    BattleContext Context, BattleSide Side, BattleCharacter? Invoker, bool IsByPassiveSkill = false, bool IsAddEffect = false)
{
    public IBattleChance Chance => Context.Chance;

    /// <summary>Whose hit rate counts. A skill without an invoker borrows that of the unit with the battle id 0, if there is one.</summary>
    public BattleCharacter? Owner => Invoker ?? Context.GetCharacter(0);

    public static EffectArgument For(BattleContext context, BattleCharacter invoker) => new(context, invoker.BattleSide, invoker);
}
