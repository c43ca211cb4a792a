namespace Quillmoor.Battle;

/// <summary>Takes a battle forward one step at a time. After each step, the caller shows what is in the context's result queue.</summary>
/// <remarks><see cref="AutoBattle"/> shows the order of the calls.</remarks>
public sealed class BattleLogic(BattleContext context)
{
    readonly DeathWatch deaths = new(context);
    readonly DeathWatch kills = new(context);
    readonly SkillCharging charging = new(context);

    public BattleContext Context => context;

    /// <summary>Whether a unit had the last turn: not so when it had fallen before, or the battle was already decided.</summary>
    public bool ExecutedProperly { get; private set; }

    /// <summary>Ask this first: a side that wins in the very last turn has also reached the limit.</summary>
    public bool IsWin() => !context.HasSurvivor(BattleSide.Enemy) && context.HasSurvivor(BattleSide.Player);

    public bool IsLose() => !context.HasSurvivor(BattleSide.Player) || context.IsLimitTeamTurn;

    public bool IsGameEnd() => IsWin() || IsLose();

    public void StartPassiveSkill() => context.CalcurateOrder();

    /// <summary>Lets the next unit cast its passive skill, once in its life. False if it had none to cast.</summary>
    public bool ExecutePassiveSkill()
    {
        var unit = context.GetOrderCharacter();
        context.NextOrder();
        if (unit is not { PassiveSkill: { } skill, IsPassiveActivated: false, IsDead: false }) return false;

        deaths.Start();
        context.ResultQueue.Enqueue(skill.Execute(context, unit, isByPassiveSkill: true));
        unit.IsPassiveActivated = true;
        Settle();
        return true;
    }

    public void BattleStart() => context.CalcurateOrder();

    public void ExecutePartySkill(int skillId)
    {
        if (PartySkill.Create(context.Rules, skillId) is not { } skill) return;
        deaths.Start();
        context.ResultQueue.Enqueue(skill.Execute(context));
        Settle();
    }

    public void ExecuteSpecialBuffSkill(float effectValue)
    {
        deaths.Start();
        context.ResultQueue.Enqueue(new SpecialBuffSkill(effectValue).Execute(context));
        Settle();
    }

    /// <summary>The next unit's turn, at once and without asking the player. A message replaces the unit's own decision.</summary>
    public bool ExecuteTurn(BattleMessage? message = null)
    {
        if (OpenTurn() is { } unit) FinishTurn(unit, message);
        return ExecutedProperly;
    }

    /// <summary>The next unit's turn as a routine, which waits once, for the confirmation.</summary>
    public IEnumerator ExecuteTurn(ISkillConfirmation confirmation)
    {
        if (OpenTurn() is not { } unit) yield break;
        if (!unit.IsDead) yield return confirmation.SkillConfirm(unit);
        FinishTurn(unit, message: null);
    }

    /// <summary>What follows every step. True if there is something to show.</summary>
    public bool ExecuteTurnEnd()
    {
        if (IsGameEnd()) return false;
        bool happened = false;
        foreach (var unit in context.Field)
            if (!unit.IsDead) happened |= PassiveEffectUntiPoison.QueueEffect(context, unit);
        ProcessPassiveEffectReserve();
        return happened;
    }

    /// <summary>The end of a wave, or of a pairing of two parties.</summary>
    public void BattleEnd()
    {
        if (!context.IsSkillRecastByTurn)
            foreach (var unit in context.Field) unit.CurePassiveEffects(context, static effect => effect.Type == PassiveEffectType.Death);
        charging.EndTeamTurn();
        context.NextTeamTurn();
    }

    public void ProcessPassiveEffectReserve()
    {
        while (context.PassiveEffectReserveQueue.TryDequeue(out var reserve)) reserve.Redeem(context);
    }

    /// <summary>Runs a turn up to the decision. Without a unit to decide, the turn is over.</summary>
    BattleCharacter? OpenTurn()
    {
        ExecutedProperly = false;
        if (IsGameEnd()) return null;
        if (context.IsFirstTeamTurn())
        {
            context.ResetIsTeamTurnAdvanced();
            charging.StartTeamTurn();
        }
        if (context.GetOrderCharacter() is not { IsDead: false } unit)
        {
            PassTheTurn();
            return null;
        }

        deaths.Start();
        foreach (var effect in unit.PassiveEffects)
            if (!unit.IsDead) effect.TurnStart(context);
        context.IsSkillManual = context.IsSkillConfirmYes = false;
        return unit;
    }

    void FinishTurn(BattleCharacter unit, BattleMessage? message)
    {
        var decision = message ?? BattleAI.Think(context, unit);
        foreach (var effect in unit.PassiveEffects) decision = effect.Action(context, decision);
        var skill = SkillFor(unit, decision);
        bool usesOwnSkill = false;
        if (skill is not null && !unit.IsDead)
        {
            Use(unit, skill, isByPassiveSkill: decision.MessageType == BattleMessageType.PassiveSkill);
            usesOwnSkill = unit.Skills.Contains(skill);
        }

        foreach (var effect in unit.PassiveEffects)
            if (!unit.IsDead) effect.TurnEnd(context);
        if (usesOwnSkill) unit.CurePassiveEffects(context, static effect => effect is PassiveEffectCastTurn);
        unit.CurePassiveEffects(context, static effect => effect.IsEnd);
        Settle();

        // The choice counts, not the deed: a unit that fell before it could act, and is up again by now, charges as usual.
        if (skill is not null) charging.AfterAction(unit, skill);
        ExecutedProperly = true;
        PassTheTurn();
    }

    void Use(BattleCharacter unit, Skill skill, bool isByPassiveSkill)
    {
        kills.Start();
        context.ResultQueue.Enqueue(skill.Execute(context, unit, isByPassiveSkill));
        if (unit.IsDead) return;
        foreach (var victim in kills.Fallen())
            foreach (var effect in unit.PassiveEffects) effect.Kill(context, victim);
    }

    Skill? SkillFor(BattleCharacter unit, BattleMessage message) => message.MessageType switch
    {
        BattleMessageType.Skill when !SkillFactory.IsCommonAttack(message.SkillId) => unit.FindSkill(message.SkillId),
        BattleMessageType.Skill or BattleMessageType.ActiveSkill => SkillFactory.Create(context.Rules, message.SkillId),
        BattleMessageType.PassiveSkill => unit.PassiveSkill,
        _ => null,
    };

    /// <summary>Lets reserved effects come and go, and then those of the newly fallen have their last word.</summary>
    void Settle()
    {
        ProcessPassiveEffectReserve();
        foreach (var unit in deaths.Fallen())
            foreach (var effect in unit.PassiveEffects) effect.Dead(context);
        ProcessPassiveEffectReserve();
    }

    void PassTheTurn()
    {
        context.NextOrder();
        if (!context.IsEndTeamTurn()) return;
        charging.EndTeamTurn();
        context.NextTeamTurn();
    }
}
