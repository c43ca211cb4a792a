namespace Quillmoor.Battle;

/// <summary>One monster on the field. A fallen one stays there with its skills, until it is revived or the field is cleared.</summary>
public sealed class BattleCharacter(Seat seat, MonsterModel monster, CharacterParameter parameter)
{
    public int BattleId { get; } = seat.BattleId;
    public BattleSide BattleSide => seat.Side;
    public int FormationIndex => seat.FormationIndex;
    public MonsterModel MonsterModel => monster;
    public int LimitOverCount { get; init; }
    public int LimitOverMaxCount { get; init; }

    /// <summary>As the unit entered the battle; this HP is its maximum.</summary>
    public CharacterParameter OriginalParameter { get; } = parameter;
    public CharacterParameter CurrentParameter { get; } = parameter with { };
    public CharacterCorrectionParameter CorrectionParameter { get; } = new();
    public CharacterAddParameter AddParameter { get; } = new();

    public BattleAIType AIType { get; set; }

    /// <summary>The boss of a damage challenge loses no HP; the damage is summed up instead.</summary>
    public bool IsChallengeBoss { get; set; }

    /// <summary>The unit's place in its wave, from 1: the key of its turn skills.</summary>
    public int EnemyIdIndex { get; set; }

    public List<Skill> Skills { get; } = [];
    public Skill? PassiveSkill { get; set; }
    public Skill? LastSkill { get; internal set; }
    public bool IsPassiveActivated { get; internal set; }

    /// <summary>In the order of their arrival, which is the order in which they act.</summary>
    public List<PassiveEffectBase> PassiveEffects { get; } = [];

    public int Hp => CurrentParameter.Hp;
    public int MaxHp => OriginalParameter.Hp;
    public bool IsDead => CurrentParameter.IsDead;

    internal bool IsUndying => IsChallengeBoss && BattleSide == BattleSide.Enemy;
    internal bool AttacksPhysically => monster.commonAttackType == CommonAttackType.Physical;
    internal int OrderSpeed => CurrentParameter.Speed * CorrectionParameter.SpeedMagnification / 100;
    internal OrderType TargetOrderType => Has(PassiveEffectType.BackwardAttack) ? OrderType.Asc : OrderType.Desc;

    public float ChanceToBlock =>
        (CurrentParameter.BlockingRate + AddParameter.BlockingRateOffset) * CorrectionParameter.BlockingRateMagnification / 100f;

    public float ChanceToHit(float hitRate) => (hitRate + AddParameter.HitRateOffset) * CorrectionParameter.HitRateMagnification / 100f;

    public float ChanceOfCritical(float bonus) =>
        (bonus + (CurrentParameter.CriticalRate + AddParameter.CriticalRateOffset)) * CorrectionParameter.CriticalRateMagnification / 100f;

    /// <summary>A challenge boss follows its script, which no skill delay can hold up.</summary>
    public void BecomeChallengeBoss(int enemyIdIndex)
    {
        IsChallengeBoss = true;
        EnemyIdIndex = enemyIdIndex;
        AIType = BattleAIType.DamageChallengeBoss;
        CorrectionParameter.RegisterSkillDelay = 0f;
    }

    public bool Has(PassiveEffectType type) => Find(type) is not null;

    public PassiveEffectBase? Find(PassiveEffectType type)
    {
        foreach (var effect in PassiveEffects)
            if (effect.Type == type) return effect;
        return null;
    }

    public bool HasAny(ReadOnlySpan<PassiveEffectType> types)
    {
        foreach (var type in types)
            if (Has(type)) return true;
        return false;
    }

    public Skill? FindSkill(int skillId)
    {
        foreach (var skill in Skills)
            if (skill.SkillId == skillId) return skill;
        return null;
    }

    /// <summary>The factor that a resistance, such as <c>RegisterStun</c>, puts on the chance of being hit: 1 without it.</summary>
    public float Register(PassiveEffectType resistance) => 1f - (Find(resistance)?.Amount ?? 0f);

    /// <summary>The factor on the chance that a passive effect lands on this unit.</summary>
    public float GetRegisterPassive(PassiveEffectType type) =>
        type == PassiveEffectType.SkillDelay ? CorrectionParameter.RegisterSkillDelay
        : type.ResistedBy is { } resistance ? Register(resistance)
        : 1f;

    public bool CanReflectionPassiveEffect(PassiveEffectType type) => type.IsAilment && Has(PassiveEffectType.StateReflection);

    public void TakePassiveEffect(BattleContext context, PassiveEffectBase passiveEffect)
    {
        if (IsDead) return;
        if (!passiveEffect.CanDuplicated && Find(passiveEffect.Type) is { } present)
        {
            present.Enhance(context, passiveEffect);
            return;
        }
        passiveEffect.Enter(context);
        PassiveEffects.Add(passiveEffect);
    }

    public void CurePassiveEffect(BattleContext context, PassiveEffectBase passiveEffect)
    {
        if (PassiveEffects.Remove(passiveEffect)) passiveEffect.Exit(context);
    }

    public void CurePassiveEffects(BattleContext context, Predicate<PassiveEffectBase> leaves)
    {
        foreach (var effect in PassiveEffects)
            if (leaves(effect)) effect.Exit(context);
        PassiveEffects.RemoveAll(leaves);
    }

    public void CleanUpPassiveEffect(BattleContext context) => CurePassiveEffects(context, static effect => effect.IsEnd);

    public void RemoveCastTurnPassiveEffect(BattleContext context) =>
        CurePassiveEffects(context, static effect => effect is PassiveEffectCastTurn);

    public void ExecOnKillPassiveEffect(BattleContext context, BattleCharacter victim)
    {
        foreach (var effect in PassiveEffects) effect.Kill(context, victim);
    }

    public void ExecOnDeadPassiveEffect(BattleContext context)
    {
        foreach (var effect in PassiveEffects) effect.Dead(context);
    }

    public void Damage(BattleContext context, BattleCharacter? owner, int damage)
    {
        if (IsUndying)
        {
            context.SumDamage += damage;
            if (owner?.BattleSide == BattleSide.Player)
                context.DamageDic[owner.BattleId] = context.DamageDic.GetValueOrDefault(owner.BattleId) + damage;
            return;
        }
        if (IsDead) return;

        if (BattleSide == BattleSide.Enemy) context.MaxDamage = Math.Max(context.MaxDamage, damage);
        CurrentParameter.Hp = Math.Max(0, Hp - damage);
        if (IsDead) DeadRemovePassveEffect(context);
    }

    /// <summary>No cap here: an over-heal goes past the maximum, so each kind of healing brings its own.</summary>
    public void Heal(int heal)
    {
        if (!IsDead) CurrentParameter.Hp += heal;
    }

    public void Revive(int hp) => CurrentParameter.Hp = Math.Min(MaxHp, Hp + hp);

    void DeadRemovePassveEffect(BattleContext context)
    {
        foreach (var effect in PassiveEffects)
            if (effect.IsDeadRemove) context.ReserveExit(effect);
    }
}
