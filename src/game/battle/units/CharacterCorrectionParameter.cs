namespace Quillmoor.Battle;

/// <summary>The numbers that formations and passive effects can move.</summary>
public enum BattleStat { Attack, Defense, MagicAttack, MagicDefense, Speed, HitRate, CriticalRate, BlockingRate }

/// <summary>What effects have added to a unit's numbers. Limits are applied where these are used, not here.</summary>
public sealed class CharacterCorrectionParameter
{
    readonly int[] magnifications = [100, 100, 100, 100, 100, 100, 100, 100];

    /// <summary>The factor on the chance that a skill delay lands. No effect moves it; a challenge boss starts with 0.</summary>
    public float RegisterSkillDelay { get; set; } = 1f;

    /// <summary>In percent: 100 leaves the stat as it is.</summary>
    public ref int Magnification(BattleStat stat) => ref magnifications[(int)stat];

    public int AttackMagnification => Magnification(BattleStat.Attack);
    public int DefenseMagnification => Magnification(BattleStat.Defense);
    public int MagicAttackMagnification => Magnification(BattleStat.MagicAttack);
    public int MagicDefenseMagnification => Magnification(BattleStat.MagicDefense);
    public int SpeedMagnification => Magnification(BattleStat.Speed);
    public int HitRateMagnification => Magnification(BattleStat.HitRate);
    public int CriticalRateMagnification => Magnification(BattleStat.CriticalRate);
    public int BlockingRateMagnification => Magnification(BattleStat.BlockingRate);

    /// <summary>A formation's bonus counts for the physical and the magic stat alike.</summary>
    public void AddFormationBonus(ParameterType type, int percent)
    {
        if (type is not (ParameterType.Attack or ParameterType.Defense)) return;
        bool isAttack = type == ParameterType.Attack;
        Magnification(isAttack ? BattleStat.Attack : BattleStat.Defense) += percent;
        Magnification(isAttack ? BattleStat.MagicAttack : BattleStat.MagicDefense) += percent;
    }
}
