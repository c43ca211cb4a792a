namespace Quillmoor.Tests;

/// <summary>
/// A hero against a foe, alike but for speed: 100 HP, attack 100, defence 50, so that a plain blow does 30. The hero acts first.
/// Every roll comes out at 0.5 and every draw at its lowest, unless the test says otherwise.
/// </summary>
public abstract class BattleTest
{
    protected static readonly CharacterParameter Plain = new()
    {
        Hp = 100,
        Attack = 100,
        Defense = 50,
        MagicAttack = 200,
        MagicDefense = 100,
        Speed = 10,
        ElementType = ElementType.Fire,
    };

    protected BattleTest()
    {
        Context = new BattleContext(new Rulebook(Masters, Problems.Add), Luck);
        Logic = new BattleLogic(Context);
        Hero = Add(BattleSide.Player, Plain with { Speed = 20 });
        Foe = Add(BattleSide.Enemy);
    }

    private protected TestMasters Masters { get; } = new();
    private protected LoadedDice Luck { get; } = new();
    protected List<string> Problems { get; } = [];
    protected BattleContext Context { get; }
    protected BattleLogic Logic { get; }
    protected BattleCharacter Hero { get; }
    protected BattleCharacter Foe { get; }

    protected BattleCharacter Add(BattleSide side, CharacterParameter? parameter = null) => Context.AddCharacter(
        new BattleCharacter(new Seat(side, 0, Context.GetFriendCharacters(side).Count()), Masters.AddMonster(), parameter ?? Plain));

    protected Skill NewSkill(int castTime, params EffectModel[] effects)
    {
        var row = Masters.AddSkill(effects);
        row.castTime = castTime;
        return SkillFactory.Create(Context.Rules, row.id)!;
    }

    /// <summary>How far passive effects have moved a stat: 1 is not at all.</summary>
    public static float FactorOn(BattleCharacter unit, BattleStat stat) => stat switch
    {
        BattleStat.HitRate => unit.ChanceToHit(1f),
        BattleStat.CriticalRate => unit.ChanceOfCritical(1f - unit.CurrentParameter.CriticalRate),
        BattleStat.BlockingRate => (1f + unit.AddParameter.BlockingRateOffset) * unit.CorrectionParameter.BlockingRateMagnification / 100f,
        _ => unit.CorrectionParameter.Magnification(stat) / 100f,
    };

    protected Skill Teach(BattleCharacter unit, int castTime, params EffectModel[] effects)
    {
        unit.Skills.Add(NewSkill(castTime, effects));
        return unit.Skills[^1];
    }

    protected PassiveEffectBase Give(BattleCharacter unit, PassiveEffectType type, float amount = 0, int turns = 9, bool isInnate = false)
    {
        var effect = PassiveEffectFactory.Create(new PassiveGrant(type, Invoker: null, unit, turns, amount, isInnate));
        unit.TakePassiveEffect(Context, effect);
        Logic.ProcessPassiveEffectReserve();
        Context.ResultQueue.Clear();
        return effect;
    }

    /// <summary>The unit has its turn with a skill made of these effects.</summary>
    protected string Cast(BattleCharacter unit, params EffectModel[] effects) =>
        Turn(unit, new BattleMessage(BattleMessageType.ActiveSkill, Masters.AddSkill(effects).id));

    protected string Rest(BattleCharacter unit) => Turn(unit, BattleMessage.None);

    /// <summary>Gives the unit a turn in a team turn of its own, and tells what happened.</summary>
    protected string Turn(BattleCharacter unit, BattleMessage? message = null)
    {
        Logic.BattleStart();
        Context.ResetIsTeamTurnAdvanced();
        foreach (var skill in unit.Skills) skill.ResetAdvancedFlag();
        while (Context.GetOrderCharacter() != unit) Context.NextOrder();
        Logic.ExecuteTurn(message);
        Logic.ExecuteTurnEnd();
        return Events();
    }

    /// <summary>Empties the result queue into one line, such as "0 acts: Damage 30 on 100; Poison Enter on 100".</summary>
    protected string Events()
    {
        string told = string.Join("; ", Context.ResultQueue.Select(Tell));
        Context.ResultQueue.Clear();
        return told;
    }

    static string Tell(IResult result)
    {
        var hits = result.EffectResults.SelectMany(effect => effect.TargetResults).Where(hit => hit.ResultType != EffectResultType.Status);
        string outcome =
            string.Join(", ", hits.Select(hit => $"{hit.ResultType}{(hit.Value != 0 ? $" {hit.Value}" : "")} on {hit.TargetBattleId}"));
        string head = result switch
        {
            SkillResult skill => $"{skill.OwnerBattleId} acts",
            PassiveResult passive =>
                $"{passive.PassiveEffectType} {passive.Timing}{(passive.IsAddEffect ? " by a star" : "")} on {passive.OwnerBattleId}",
            _ => result.Type.ToString(),
        };
        return outcome == "" ? head : $"{head}: {outcome}";
    }

    private protected sealed class LoadedDice : IBattleChance
    {
        public bool DrawsHighest { get; set; }

        public float Fraction() => 0.5f;

        public int Range(int min, int max) => DrawsHighest ? Math.Max(min, max - 1) : min;
    }
}
