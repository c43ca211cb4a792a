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

        ExecuteOutOfTurn(new BattleCommandSkill(skill, unit, IsByPassiveSkill: true));
        unit.IsPassiveActivated = true;
        return true;
    }

    public void BattleStart() => context.CalcurateOrder();

    public void ExecutePartySkill(int skillId)
    {
        if (PartySkillFactory.Create(context.Rules, skillId) is { } skill) ExecuteOutOfTurn(new BattleCommandPartySkill(skill));
    }

    public void ExecuteSpecialBuffSkill(float effectValue) =>
        ExecuteOutOfTurn(new BattleCommandSpecialBuffSkill(SpecialBuffSkillFactory.Create(context.Rules, effectValue)));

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
        foreach (var unit in context.Field)
            foreach (var effect in unit.PassiveEffects) effect.BattleEnd(context);
        ProcessPassiveEffectReserve();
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

        BeforeDeadCheck();
        foreach (var effect in unit.PassiveEffects) effect.TurnStart(context);
        context.IsSkillConfirmYes = false;
        context.IsSkillManual = false;
        context.AskedSkill = null;
        return unit;
    }

    void FinishTurn(BattleCharacter unit, BattleMessage? message)
    {
        var decision = message ?? BattleAIFactory.Create(unit.AIType).Think(context, unit);
        foreach (var effect in unit.PassiveEffects) decision = effect.Action(context, decision);
        var choice = CreateCommand(unit, decision);
        bool usesOwnSkill = false;
        if (choice is { } command && !unit.IsDead)
        {
            BeforeKillCheck();
            command.Execute(context);
            AfterKillCheck(unit);
            usesOwnSkill = unit.Skills.Contains(command.Skill);
        }

        foreach (var effect in unit.PassiveEffects) effect.TurnEnd(context);
        if (usesOwnSkill) unit.RemoveCastTurnPassiveEffect(context);
        unit.CleanUpPassiveEffect(context);
        AfterDeadCheck();

        // The choice counts, not the deed: a unit that fell before it could act, and is up again by now, charges as usual.
        if (choice is { Skill: var skill }) charging.AfterAction(unit, skill);
        ExecutedProperly = true;
        PassTheTurn();
    }

    /// <summary>Null for a unit that does nothing.</summary>
    BattleCommandSkill? CreateCommand(BattleCharacter unit, BattleMessage message)
    {
        var skill = message.MessageType switch
        {
            BattleMessageType.Skill when !SkillFactory.IsCommonAttack(message.SkillId) => unit.FindSkill(message.SkillId),
            BattleMessageType.Skill or BattleMessageType.ActiveSkill => SkillFactory.Create(context.Rules, message.SkillId),
            BattleMessageType.PassiveSkill => unit.PassiveSkill,
            BattleMessageType.None => null,
        };
        return skill is null ? null : new(skill, unit, IsByPassiveSkill: message.MessageType == BattleMessageType.PassiveSkill);
    }

    void ExecuteOutOfTurn<TCommand>(TCommand command) where TCommand : struct, IBattleCommand
    {
        BeforeDeadCheck();
        command.Execute(context);
        AfterDeadCheck();
    }

    void BeforeKillCheck() => kills.Start();

    void AfterKillCheck(BattleCharacter killer)
    {
        if (killer.IsDead) return;
        foreach (var victim in kills.Fallen()) killer.ExecOnKillPassiveEffect(context, victim);
    }

    void BeforeDeadCheck() => deaths.Start();

    /// <summary>Lets reserved effects come and go, and then those of the newly fallen have their last word.</summary>
    void AfterDeadCheck()
    {
        ProcessPassiveEffectReserve();
        foreach (var unit in deaths.Fallen()) unit.ExecOnDeadPassiveEffect(context);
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
