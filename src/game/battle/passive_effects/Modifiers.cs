namespace Quillmoor.Battle;

enum Direction { Down = -1, Up = 1 }

/// <summary>Moves a stat by a percentage while it lasts.</summary>
class PassiveEffectMagnification(PassiveGrant grant, BattleStat stat, Direction direction) : PassiveEffectBase(grant)
{
    public override bool CanDuplicated => true;

    int Shift => (int)direction * (int)Amount;

    protected override void OnEnter(BattleContext context) => Owner.CorrectionParameter.Magnification(stat) += Shift;

    protected override void OnExit() => Owner.CorrectionParameter.Magnification(stat) -= Shift;
}

/// <summary>Adds to or takes from a rate while it lasts.</summary>
sealed class PassiveEffectOffset(PassiveGrant grant, BattleStat rate, Direction direction) : PassiveEffectBase(grant)
{
    public override bool CanDuplicated => true;
    public override bool CanBeCopied => false;

    protected override void OnEnter(BattleContext context) => Owner.CorrectionParameter.Offset(rate) += (int)direction * Amount;

    protected override void OnExit() => Owner.CorrectionParameter.Offset(rate) -= (int)direction * Amount;
}

/// <summary>Raises a stat, and again after each turn that it has seen from the start. It takes all of that away when it leaves.</summary>
sealed class PassiveEffectBoost(PassiveGrant grant, BattleStat stat, int? start = null) : PassiveEffectBase(grant)
{
    int sum;
    bool isGrowing;

    public override bool CanDuplicated => true;

    public override void TurnStart(BattleContext context) => isGrowing = true;

    public override void TurnEnd(BattleContext context)
    {
        base.TurnEnd(context);
        if (!isGrowing) return;
        Raise((int)Amount);
        context.Announce(Owner, Type);
    }

    public override PassiveEffectBase CopyFor(BattleCharacter heir) => new PassiveEffectBoost(Bequest(heir), stat, start: sum);

    protected override void OnEnter(BattleContext context) => Raise(start ?? (int)Amount);

    protected override void OnExit() => Raise(-sum);

    void Raise(int percent)
    {
        sum += percent;
        Owner.CorrectionParameter.Magnification(stat) += percent;
    }
}

/// <summary>Changes the charge that all skills of the owner need. It is spent as soon as one of them is used.</summary>
sealed class PassiveEffectCastTurn(PassiveGrant grant, Direction direction) : PassiveEffectBase(grant)
{
    public override bool CanDuplicated => true;

    protected override void OnEnter(BattleContext context) => Shift((int)Amount);

    protected override void OnExit() => Shift(-(int)Amount);

    void Shift(int turns)
    {
        foreach (var skill in Owner.Skills) skill.CastTurnMagnification += (int)direction * turns;
    }
}
