namespace Quillmoor.Screens;

/// <summary>The ailments that change how a unit is drawn.</summary>
public enum UnitCondition { Well, Petrified, Frozen, Dazed, Poisoned, Burning }

/// <summary>One unit on the field: who it is, what it is doing, and its plate.</summary>
public sealed partial class MonsterViewContext : Context
{
    public int BattleId { get; private set; }
    public int FormationIndex { get; private set; }
    public MonsterBuild Build { get; private set; }
    public SceneObject? EffectAnchor { get; set; }

    [PropertyName] public partial MonsterStatusContext StatusContext { get; set; } = new();
    [PropertyName] public partial string AssetPath { get; set; } = "";
    [PropertyName] public partial string AnimatorTrigger { get; set; } = "";
    [PropertyName] public partial bool IsOpponent { get; set; }
    [PropertyName] public partial bool IsDead { get; set; }
    [PropertyName] public partial bool IsBoss { get; set; }

    /// <summary>A number over it says how hard it was hit.</summary>
    [PropertyName] public partial bool IsHurt { get; set; }

    /// <summary>It has won, or is helping its own side.</summary>
    [PropertyName] public partial bool IsGlad { get; set; }

    /// <summary>It is harming somebody.</summary>
    [PropertyName] public partial bool IsFierce { get; set; }

    [PropertyName] public partial UnitCondition Condition { get; set; }
    [PropertyName] public partial int DamageValue { get; set; }

    /// <summary>The unit is about to use its skill, or using it.</summary>
    [PropertyName] public partial bool IsSkillAction { get; set; }

    /// <summary>What it calls out meanwhile, if no cut-in has done so.</summary>
    [PropertyName] public partial string SkillName { get; set; } = "";

    /// <summary>It fills the screen at the moment, and is not at its place.</summary>
    [PropertyName] public partial bool IsInCutin { get; set; }

    /// <summary>The skill that the player is asked about will most likely hit it.</summary>
    [PropertyName] public partial bool IsLikelyTarget { get; set; }

    public void Introduce(BattleCharacter unit)
    {
        BattleId = unit.BattleId;
        FormationIndex = unit.FormationIndex;
        IsOpponent = unit.BattleSide == BattleSide.Enemy;
        Build = (MonsterBuild)unit.MonsterModel.raceType;
        AssetPath = unit.MonsterModel.iconAssetName;
        AnimatorTrigger = "trgBattle";
        UpdateStatus(unit);
    }

    public void UpdateBpStatus(BattleCharacter unit, int formationId, int formationLevel) =>
        StatusContext.BattlePower = ParameterCalculator.CalculateBpWithFormationApplied(
            new UserBattleFormationModel { formationId = formationId, level = formationLevel },
            unit.FormationIndex, unit.OriginalParameter.Stats);

    public void UpdateStatus(BattleCharacter unit)
    {
        StatusContext.Show(unit);
        Condition = ConditionOf(unit);
        IsDead = unit.IsDead;
    }

    /// <summary>Of several ailments the one that keeps it from acting.</summary>
    static UnitCondition ConditionOf(BattleCharacter unit) =>
        unit.Has(PassiveEffectType.Mineralization) ? UnitCondition.Petrified
        : unit.Has(PassiveEffectType.Freezing) ? UnitCondition.Frozen
        : unit.Has(PassiveEffectType.Stun) ? UnitCondition.Dazed
        : unit.Has(PassiveEffectType.Poison) ? UnitCondition.Poisoned
        : unit.Has(PassiveEffectType.Burn) ? UnitCondition.Burning
        : UnitCondition.Well;
}
