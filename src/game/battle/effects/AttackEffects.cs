namespace Quillmoor.Battle;

public enum EffectDamageType { Physical = 1, Magic }

/// <summary>Physical or magic damage. Option: the multiplier on the attack.</summary>
class EffectCommonAttack(EffectModel row, ArgumentReader option) : EffectBase(row)
{
    readonly float magnification = option.ReadAmount();

    EffectDamageType DamageType { get; } =
        row.attackType == (int)EffectDamageType.Physical ? EffectDamageType.Physical : EffectDamageType.Magic;
    bool IsPhysical => DamageType == EffectDamageType.Physical;

    protected virtual float AddCriticalRate => 0f;

    protected override PassiveEffectType? ResistedBy =>
        IsPhysical ? PassiveEffectType.RegisterPhysicalDamage : PassiveEffectType.RegisterMagicDamage;

    protected virtual bool CanBeCaught => true;

    public override IReadOnlyList<BattleCharacter> FindLikelyTargets(in EffectArgument argument) =>
        CanBeCaught && CandidatesByHate(argument) is { Count: > 1 } targets && targets.FirstWith(PassiveEffectType.Substitute) is { } substitute
            ? [substitute]
            : base.FindLikelyTargets(argument);

    public override List<EffectTargetResult> Execute(in EffectArgument argument)
    {
        if (argument.Invoker is not { } invoker)
        {
            argument.Context.Rules.ReportOnce($"A party skill can't hold a {Type}: there is nobody whose attack would count.");
            return [];
        }

        var results = new List<EffectTargetResult>(RangeMax * HitCount);
        List<BattleCharacter>? announced = null;
        for (int hit = 0; hit < HitCount; hit++) StrikeAll(argument, invoker, results, ref announced);
        return results;
    }

    protected override EffectTargetResult OnExecute(in EffectArgument argument, BattleCharacter target)
    {
        var invoker = argument.Invoker!; // Execute has turned away attacks without one.
        var (own, other) = (CombatStats.Of(invoker), CombatStats.Of(target));
        int damage = BattleCalculator.Damage(
            attack: (IsPhysical ? own.Attack : own.MagicAttack) * magnification,
            defense: IsPhysical ? other.Defense : other.MagicDefense,
            BattleCalculator.ElementMagnification(invoker.CurrentParameter.ElementType, target.CurrentParameter.ElementType));

        bool isCritical = CheckCritical(argument, invoker);
        bool isBlocked = CheckBlocking(argument, target);
        var type = Pierces(invoker) ? EffectResultType.PierceDamage : EffectResultType.Damage;
        return new EffectTargetResult(target.BattleId, type, BattleCalculator.ApplyLuck(damage, isCritical, isBlocked));
    }

    protected virtual bool Pierces(BattleCharacter invoker) => invoker.Has(PassiveEffectType.PiercingState);

    /// <summary>The unit that steps in front of the one about to be struck, if any.</summary>
    protected virtual BattleCharacter? FindSubstitute(in EffectArgument argument, BattleCharacter invoker, BattleCharacter target)
    {
        var volunteers = Shuffled(argument, argument.Context.Lists.Candidates);
        if (!volunteers.TrySortByElement(invoker, argument.Chance)) volunteers.SortByHate(OrderOf(invoker));
        return volunteers.FirstWith(PassiveEffectType.Substitute);
    }

    bool CheckCritical(in EffectArgument argument, BattleCharacter invoker) =>
        argument.Chance.CheckProbability01(invoker.ChanceOfCritical(AddCriticalRate));

    static bool CheckBlocking(in EffectArgument argument, BattleCharacter target) =>
        argument.Chance.CheckProbability01(target.ChanceToBlock);

    /// <summary>One strike for each target. A substitute takes them while it stands; the rest go to the first targets.</summary>
    void StrikeAll(
        in EffectArgument argument, BattleCharacter invoker, List<EffectTargetResult> results, ref List<BattleCharacter>? announced)
    {
        var targets = SelectTargets(argument);
        bool isGuarded = CanBeCaught && argument.Context.Field.Exists(static unit => unit.Has(PassiveEffectType.Substitute));
        for (int strike = 0, next = 0; strike < targets.Count; strike++)
        {
            var substitute = isGuarded ? FindSubstitute(argument, invoker, targets[next]) : null;
            if (substitute is null || substitute == targets[next])
            {
                Strike(argument, targets[next++], results);
                continue;
            }
            if (!(announced ??= []).Contains(substitute))
            {
                announced.Add(substitute);
                argument.Context.Announce(substitute, PassiveEffectType.Substitute);
            }
            Strike(argument, substitute, results, isSubstitute: true);
        }
    }
}

/// <summary>An attack that no substitute can catch. Option: the multiplier, then the added critical rate.</summary>
sealed class EffectCriticalAttack : EffectCommonAttack
{
    // Not a primary constructor: that would read the added rate before the base has read its multiplier.
    public EffectCriticalAttack(EffectModel row, ArgumentReader option) : base(row, option) => AddCriticalRate = option.ReadAmount();

    protected override float AddCriticalRate { get; }

    protected override bool CanBeCaught => false;
}

/// <summary>An attack that goes for those with the least hate: the rearguard.</summary>
sealed class EffectBackwardAttack(EffectModel row, ArgumentReader option) : EffectCommonAttack(row, option)
{
    protected override OrderType OrderOf(BattleCharacter invoker) => OrderType.Asc;
}

/// <summary>An attack that guts can't hold out against.</summary>
sealed class EffectPiercingAttack(EffectModel row, ArgumentReader option) : EffectCommonAttack(row, option)
{
    protected override bool Pierces(BattleCharacter invoker) => true;
}

/// <summary>The attack of a confused unit: at anybody, itself included. Among opponents it still knows whom to hit first.</summary>
sealed class EffectConfusedAttack(EffectModel row, ArgumentReader option) : EffectCommonAttack(row, option)
{
    private protected override UnitList SelectTargets(in EffectArgument argument)
    {
        var lists = argument.Context.Lists;
        var chance = argument.Chance;
        int range = DrawRange(chance);
        var crowd = lists.Crowd.Gather(argument, EffectTargetSide.All).KeepOpenTo(this);
        var opponents = lists.Candidates.Gather(argument, EffectTargetSide.Opponent).KeepOpenTo(this).Shuffle(chance);
        opponents.SortByHate(OrderOf(argument.Invoker!)).HideStealthy(); // Execute has turned away attacks without an invoker.

        var targets = lists.Targets.Clear();
        for (int position = 0, nextOpponent = 0; position < Math.Min(range, crowd.Count); position++)
        {
            // A new shuffle for each position, so the same friend can be hit twice.
            var drawn = crowd.Shuffle(chance)[position];
            if (drawn.BattleSide == argument.Side) targets.Add(drawn);
            else if (nextOpponent < opponents.Count) targets.Add(opponents[nextOpponent++]);
        }
        return targets;
    }

    protected override BattleCharacter? FindSubstitute(in EffectArgument argument, BattleCharacter invoker, BattleCharacter target)
    {
        var volunteers = argument.Context.Lists.Candidates.Clear().AddSide(argument.Context, target.BattleSide).KeepOpenTo(this);
        if (target.BattleSide == argument.Side) volunteers.Shuffle(argument.Chance);
        else volunteers.SortByHate(OrderType.Desc);
        return volunteers.FirstWith(PassiveEffectType.Substitute);
    }
}
