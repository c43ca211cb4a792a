namespace Quillmoor.Protocol;

/// <summary>A number for each of the six stats: a monster's own, its talents, what its bond or a star adds.</summary>
public readonly record struct StatSet(int Hp, int Attack, int Defense, int MagicAttack, int MagicDefense, int Speed)
{
    public const int Count = 6;

    /// <summary>In the order of the members, which is that of every table on screen.</summary>
    public int this[int index] => index switch
    {
        0 => Hp,
        1 => Attack,
        2 => Defense,
        3 => MagicAttack,
        4 => MagicDefense,
        5 => Speed,
        _ => throw new ArgumentOutOfRangeException(nameof(index)),
    };

    public int Sum => Hp + Attack + Defense + MagicAttack + MagicDefense + Speed;
    public int BP => ParameterCalculator.CalculateBp(Hp, Attack, Defense, MagicAttack, MagicDefense, Speed);
    public int Highest => Math.Max(Math.Max(Math.Max(Hp, Speed), Math.Max(Attack, Defense)), Math.Max(MagicAttack, MagicDefense));

    public static StatSet operator +(StatSet a, StatSet b) => Join(a, b, (x, y) => x + y);
    public static StatSet operator -(StatSet a, StatSet b) => Join(a, b, (x, y) => x - y);

    /// <summary>A moment of counting from one to the other.</summary>
    public static StatSet Between(StatSet from, StatSet to, float share) => Join(from, to, (x, y) => (int)(x + share * (y - x)));

    /// <summary>With what its bond adds.</summary>
    public static StatSet Of(UserMonsterModel monster) =>
        new(monster.hp, monster.attack, monster.defense, monster.magicAttack, monster.magicDefense, monster.speed);

    public static StatSet Of(MonsterModel species) =>
        new(species.hp, species.attack, species.defense, species.magicAttack, species.magicDefense, species.speed);

    public static StatSet Of(UserStarModel star) =>
        new(star.hpBuff, star.attackBuff, star.defenseBuff, star.magicAttackBuff, star.magicDefenseBuff, star.speedBuff);

    public static StatSet Of(StarModel kind, int level) => new(
        kind.GetHpByLevel(level), kind.GetAttackByLevel(level), kind.GetDefenseByLevel(level),
        kind.GetMagicAttackByLevel(level), kind.GetMagicDefenseByLevel(level), kind.GetSpeedByLevel(level));

    public static StatSet TalentsOf(UserMonsterModel monster) => new(
        monster.hpUnique, monster.attackUnique, monster.defenseUnique,
        monster.magicAttackUnique, monster.magicDefenseUnique, monster.speedUnique);

    public static StatSet BondOf(UserMonsterModel monster) => new(
        monster.hpCorrectionByKizuna, monster.attackCorrectionByKizuna, monster.defenseCorrectionByKizuna,
        monster.magicAttackCorrectionByKizuna, monster.magicDefenseCorrectionByKizuna, monster.speedCorrectionByKizuna);

    /// <summary>What a monster would have at a level, with what its bond adds.</summary>
    public static StatSet At(int level, UserMonsterModel monster, MonsterModel species, MonsterNatureModel? nature) => new StatSet(
        ParameterCalculator.CalculateHp(species.hp, monster.hpUnique, monster.effort, level, nature),
        ParameterCalculator.CalculateAttack(species.attack, monster.attackUnique, monster.effort, level, nature),
        ParameterCalculator.CalculateDefense(species.defense, monster.defenseUnique, monster.effort, level, nature),
        ParameterCalculator.CalculateMagicAttack(species.magicAttack, monster.magicAttackUnique, monster.effort, level, nature),
        ParameterCalculator.CalculateMagicDefense(species.magicDefense, monster.magicDefenseUnique, monster.effort, level, nature),
        ParameterCalculator.CalculateSpeed(species.speed, monster.speedUnique, monster.effort, level, nature)) + BondOf(monster);

    static StatSet Join(StatSet a, StatSet b, Func<int, int, int> join) => new(
        join(a.Hp, b.Hp), join(a.Attack, b.Attack), join(a.Defense, b.Defense),
        join(a.MagicAttack, b.MagicAttack), join(a.MagicDefense, b.MagicDefense), join(a.Speed, b.Speed));
}
