namespace Quillmoor.Screens;

/// <summary>One unit on the field: who it is, what it is doing, and its plate.</summary>
public sealed partial class MonsterViewContext : Context
{
    public int BattleId { get; private set; }
    public int FormationIndex { get; private set; }

    [PropertyName] public partial MonsterStatusContext StatusContext { get; set; } = new();
    [PropertyName] public partial string AssetPath { get; set; } = "";
    [PropertyName] public partial string AnimatorTrigger { get; set; } = "";
    [PropertyName] public partial bool IsOpponent { get; set; }
    [PropertyName] public partial bool IsDead { get; set; }

    /// <summary>The unit is about to use its skill, or using it.</summary>
    [PropertyName] public partial bool IsSkillAction { get; set; }

    /// <summary>What it calls out meanwhile, if no cut-in has done so.</summary>
    [PropertyName] public partial string SkillName { get; set; } = "";

    public void Introduce(BattleCharacter unit)
    {
        (BattleId, FormationIndex) = (unit.BattleId, unit.FormationIndex);
        IsOpponent = unit.BattleSide == BattleSide.Enemy;
        AssetPath = unit.MonsterModel.iconAssetName;
        AnimatorTrigger = "trgBattle";
        UpdateStatus(unit);
    }

    public void UpdateBpStatus(BattleCharacter unit, int formationId, int formationLevel)
    {
        var stats = unit.OriginalParameter;
        StatusContext.BattlePower = ParameterCalculator.CalculateBpWithFormationApplied(
            new UserBattleFormationModel { formationId = formationId, level = formationLevel }, unit.FormationIndex,
            stats.Hp, stats.Attack, stats.Defense, stats.MagicAttack, stats.MagicDefense, stats.Speed);
    }

    public void UpdateStatus(BattleCharacter unit)
    {
        StatusContext.Show(unit);
        IsDead = unit.IsDead;
    }
}
