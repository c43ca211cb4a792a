namespace Quillmoor.Battle;

/// <summary>An event's gift to the player's party: five stats that grow by the given share each turn.</summary>
public sealed class SpecialBuffSkill(float effectValue)
{
    const int PartySize = 5;

    static readonly EffectType[] Boosts =
        [EffectType.AttackBoost, EffectType.DefenseBoost, EffectType.MagicAttackBoost, EffectType.MagicDefenseBoost, EffectType.SpeedBoost];

    public SpecialBuffSkillResult Execute(BattleContext context)
    {
        var argument = new EffectArgument(context, BattleSide.Player, Invoker: null, IsByPassiveSkill: true);
        var results = new List<EffectResult>(Boosts.Length);
        var effects = Array.ConvertAll(Boosts, boost => context.Rules.Read(CreateEffectModel(boost), "The special buff"));
        EffectBase.ExecuteAll(effects, argument, results);
        return new SpecialBuffSkillResult(this, results);
    }

    EffectModel CreateEffectModel(EffectType boost) => new()
    {
        type = (int)boost,
        count = 1,
        targetType = (int)EffectTargetSide.Friend,
        minRange = PartySize,
        maxRange = PartySize,
        hitRate = 100,
        performanceType = "VFXCure",
        option = FormattableString.Invariant($"{PassiveGrant.WholeBattle}_{PassiveGrant.WholeBattle}_{effectValue}"),
    };
}
