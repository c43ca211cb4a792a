namespace Quillmoor.Battle;

/// <summary>All that a new passive effect is made of.</summary>
/// <param name="Type">Its kind.</param>
/// <param name="Invoker">The unit that caused it, if any.</param>
/// <param name="Owner">The unit it is meant for.</param>
/// <param name="Turns">How many of its owner's turns it lasts.</param>
/// <param name="Amount">Its strength, in the unit of its kind: percent, a share or turns.</param>
/// <param name="IsByPassiveSkill">It stays when its owner falls.</param>
public readonly record struct PassiveGrant(
    PassiveEffectType Type, BattleCharacter? Invoker, BattleCharacter Owner, int Turns, float Amount = 0f, bool IsByPassiveSkill = false)
{
    /// <summary>As many turns as a battle can have.</summary>
    public const int WholeBattle = QuestModel.MostTurns;
}

/// <summary>An ailment, buff or state that sits on a unit for some of its turns and is told what happens to it.</summary>
/// <remarks>
/// A hook never adds to or removes from a unit's list, which is being walked. It reserves the change instead. Only
/// <see cref="OnEnhance"/> may change the list: it is called when nobody walks it.
/// </remarks>
public abstract class PassiveEffectBase(PassiveGrant grant)
{
    public PassiveEffectType Type { get; } = grant.Type;
    public BattleCharacter? Invoker { get; } = grant.Invoker;
    public BattleCharacter Owner { get; private set; } = grant.Owner;
    public float Amount { get; } = grant.Amount;
    public bool IsByPassiveSkill { get; } = grant.IsByPassiveSkill;
    public bool IsAddEffect { get; internal set; }

    /// <summary>Counts down at each end of a turn of its owner.</summary>
    public int RemainingTurn { get; protected set; } = grant.Turns;
    public bool IsEnd => RemainingTurn <= 0;

    /// <summary>A second one stands beside the first, instead of renewing it.</summary>
    public virtual bool CanDuplicated => false;
    public virtual bool IsDeadRemove => !IsByPassiveSkill;

    /// <summary>A unit with <c>Copy</c> takes it over from its victim.</summary>
    public virtual bool CanBeCopied => !Type.IsAilment;

    public void Enter(BattleContext context)
    {
        Record(context, PassiveResultTiming.Enter, [new(Owner.BattleId, EffectResultType.Status)], IsAddEffect);
        OnEnter(context);
    }

    public void Exit(BattleContext context)
    {
        OnExit();
        Record(context, PassiveResultTiming.Exit, [new(Owner.BattleId, EffectResultType.Status)]);
    }

    public void Enhance(BattleContext context, PassiveEffectBase newcomer)
    {
        context.ResultQueue.Enqueue(new PassiveResult(Owner.BattleId, Type, PassiveResultTiming.Enhance, [], newcomer.IsAddEffect));
        OnEnhance(newcomer);
    }

    public void TurnStart(BattleContext context)
    {
        if (!Owner.IsDead) OnTurnStart(context);
    }

    public void TurnEnd(BattleContext context)
    {
        if (Owner.IsDead) return;
        OnTurnEnd(context);
        RemainingTurn--;
    }

    public BattleMessage Action(BattleContext context, BattleMessage message) => OnAction(context, message);

    public void TakeEffect(in EffectArgument argument, EffectTargetResult hit, List<EffectTargetResult> results) =>
        OnTakeEffect(argument, hit, results);

    public void Kill(BattleContext context, BattleCharacter victim) => OnKill(context, victim);

    public void Dead(BattleContext context) => OnDead(context);

    public void BattleEnd(BattleContext context) => OnBattleEnd(context);

    public virtual PassiveEffectBase CopyFor(BattleCharacter heir) =>
        PassiveEffectFactory.Create(new PassiveGrant(Type, heir, heir, RemainingTurn, Amount));

    /// <summary>For an ailment that is sent back before it has entered.</summary>
    internal void SetOwner(BattleCharacter owner) => Owner = owner;

    protected virtual void OnEnter(BattleContext context) { }

    protected virtual void OnExit() { }

    /// <summary>A second application can make the effect last longer, but never makes it stronger.</summary>
    protected virtual void OnEnhance(PassiveEffectBase newcomer) => RemainingTurn = Math.Max(RemainingTurn, newcomer.RemainingTurn);

    protected virtual void OnTurnStart(BattleContext context) { }

    /// <summary>May change what the owner is about to do.</summary>
    protected virtual BattleMessage OnAction(BattleContext context, BattleMessage message) => message;

    protected virtual void OnTurnEnd(BattleContext context) { }

    /// <summary>A hit is about to reach the owner. The hook may change it, and add hits of its own to the effect's results.</summary>
    protected virtual void OnTakeEffect(in EffectArgument argument, EffectTargetResult hit, List<EffectTargetResult> results) { }

    protected virtual void OnKill(BattleContext context, BattleCharacter victim) { }

    protected virtual void OnDead(BattleContext context) { }

    protected virtual void OnBattleEnd(BattleContext context) { }

    protected void RecordExecute(BattleContext context, EffectResultType type, int value = 0) =>
        Record(context, PassiveResultTiming.Execute, [new(Owner.BattleId, type, value)]);

    /// <summary>Damage from within: it passes no hook, so neither guts nor ice hold it off. A challenge boss doesn't feel it.</summary>
    protected void HurtOwner(BattleContext context, int damage, EffectResultType type = EffectResultType.Damage)
    {
        var hit = new EffectTargetResult(Owner.BattleId, type, Owner.IsUndying ? 0 : damage);
        Owner.Damage(context, Invoker, hit.Value);
        Record(context, PassiveResultTiming.Execute, Owner.IsDead ? [hit, new(Owner.BattleId, EffectResultType.Die)] : [hit]);
    }

    void Record(BattleContext context, PassiveResultTiming timing, IReadOnlyList<EffectTargetResult> hits, bool isAddEffect = false) =>
        context.ResultQueue.Enqueue(new PassiveResult(Owner.BattleId, Type, timing, [new EffectResult(hits)], isAddEffect));
}
