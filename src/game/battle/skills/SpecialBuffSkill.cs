/*
 * Builds one effect per boosted stat in code, all with the same value, by having the rulebook read
 * a made-up model, and then runs them for the player's side.
 */
namespace Quillmoor.Battle;

/// <summary>An event's gift to the player's party: five stats that grow by a share each turn.</summary>
public sealed class SpecialBuffSkill(IReadOnlyList<IEffect> effects)
{
    public SpecialBuffSkillResult Execute(BattleContext context)
    {
        var results = new List<EffectResult>(effects.Count);
        // No unit casts this, so the invoker is null and the side alone tells the effects whose
        // friends to reach.
        EffectBase.ExecuteAll(effects, new EffectArgument(context, BattleSide.Player, Invoker: null, IsByPassiveSkill: true), results);
        return new SpecialBuffSkillResult(this, results);
    }
}

/// <summary>Makes special buffs, which have no master rows.</summary>
public static class SpecialBuffSkillFactory
{
    const int PartySize = 5;

    /// <summary>
    /// Each entry becomes one effect, run in this order.
    /// </summary>
    static readonly EffectType[] Boosts =
        [EffectType.AttackBoost, EffectType.DefenseBoost, EffectType.MagicAttackBoost, EffectType.MagicDefenseBoost, EffectType.SpeedBoost];

    public static SpecialBuffSkill Create(Rulebook rules, float effectValue) =>
        new(Array.ConvertAll(Boosts, boost => rules.Read(CreateEffectModel(boost, effectValue), "The special buff")));

    /// <summary>
    /// Only the type and the last of the option's three underscore-joined parts differ between
    /// calls.
    /// </summary>
    static EffectModel CreateEffectModel(EffectType boost, float effectValue) => new()
    {
        type = boost,
        count = 1,
        targetType = (int)EffectTargetSide.Friend,
        minRange = PartySize,
        maxRange = PartySize,
        hitRate = 100,
        performanceType = "VFXCure",
        option = $"{PassiveGrant.WholeBattle}_{PassiveGrant.WholeBattle}_{effectValue}",
    };
}
