namespace Quillmoor.Protocol;

/// <summary>A monster's six stats and its battle power.</summary>
/// <remarks>Float on purpose, step by step: in double, an attack of 100 with a formation's 15 % gives 114 instead of 115.</remarks>
public static class ParameterCalculator
{
    public static int CalculateHp(int baseHp, int iv, int effort, int level, MonsterNatureModel? nature) =>
        Calculate(baseHp, iv, effort, level, nature?.hp);

    public static int CalculateAttack(int baseValue, int iv, int effort, int level, MonsterNatureModel? nature) =>
        Calculate(baseValue, iv, effort, level, nature?.attack);

    public static int CalculateDefense(int baseValue, int iv, int effort, int level, MonsterNatureModel? nature) =>
        Calculate(baseValue, iv, effort, level, nature?.defense);

    public static int CalculateMagicAttack(int baseValue, int iv, int effort, int level, MonsterNatureModel? nature) =>
        Calculate(baseValue, iv, effort, level, nature?.magicAttack);

    public static int CalculateMagicDefense(int baseValue, int iv, int effort, int level, MonsterNatureModel? nature) =>
        Calculate(baseValue, iv, effort, level, nature?.magicDefense);

    public static int CalculateSpeed(int baseValue, int iv, int effort, int level, MonsterNatureModel? nature) =>
        Calculate(baseValue, iv, effort, level, nature?.speed);

    /// <summary>A stat before its nature and before rounding.</summary>
    public static float CalculateBase(int baseValue, int iv, int effort, int level) =>
        (2f * baseValue + iv + effort * 0.25f) * level / 100f + 10f;

    public static int CalculateBp(int hp, int attack, int defense, int magicAttack, int magicDefense, int speed) =>
        (int)MathF.Floor((float)hp + attack + defense + magicAttack + magicDefense + speed);

    /// <summary>The battle power on one slot of a formation; without a formation, the plain battle power.</summary>
    public static int CalculateBpWithFormationApplied(
        FormationModel? formation, FormationLevelModel? formationLevel, int formationIndex, StatSet stats)
    {
        if (formation is null || formationLevel is null) return stats.BP;

        foreach (var (type, percent) in formationLevel.GetFormationSideEffecs(formation.GetFormationSide(formationIndex)))
        {
            float factor = percent / 100f + 1f;
            stats = type switch
            {
                ParameterType.Attack => stats with { Attack = Raised(stats.Attack), MagicAttack = Raised(stats.MagicAttack) },
                ParameterType.Defense => stats with { Defense = Raised(stats.Defense), MagicDefense = Raised(stats.MagicDefense) },
                _ => stats, // data may be newer than the program
            };

            int Raised(int stat) => (int)(factor * stat);
        }
        return stats.BP;
    }

    /// <summary>Food of a monster's own element gives half as much experience again.</summary>
    public static float ExpElementCompatibilityRate(ElementType own, ElementType opponent) => own == opponent ? 1.5f : 1f;

    /// <summary>The level at which a wild monster of this kind has about that battle power.</summary>
    public static int CalculateLevelByMonsterAndBP(MonsterModel monster, int bp)
    {
        float baseSum = (float)monster.hp + monster.attack + monster.defense + monster.magicAttack + monster.magicDefense + monster.speed;
        return (int)MathF.Round((bp * 50f - 3000f) / baseSum, MidpointRounding.ToEven);
    }

    static int Calculate(int baseValue, int iv, int effort, int level, float? natureFactor) =>
        (int)MathF.Floor(CalculateBase(baseValue, iv, effort, level) * (natureFactor ?? 1f));
}
