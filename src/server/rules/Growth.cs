using static Quillmoor.Protocol.ParameterCalculator;

namespace Quillmoor.Server;

/// <summary>Experience, levels and the stats that follow from them, of monsters and of stars.</summary>
sealed class Growth(MonsterTables tables)
{
    public int CapOf(UserMonsterModel monster) => tables.LevelCap(monster.monsterId, monster.limitOverMonsterCount);

    public int CapOf(UserStarModel star) =>
        KindOf(star).GetMaxLevel(tables.LimitOverOf(KindOf(star).beforeMonsterId), star.limitOverMonsterCount);

    public void StartAt(UserMonsterModel monster, int level)
    {
        monster.level = Math.Min(level, CapOf(monster));
        monster.totalExp = LevelsOf(monster).Where(row => row.Level > 1 && row.Level <= monster.level).Sum(row => row.NeedExp);
        UpdateStats(monster);
    }

    public void Gain(UserMonsterModel monster, int exp)
    {
        if (monster.level >= CapOf(monster)) return;
        monster.totalExp += exp;
        (monster.level, monster.exp) = Walk(new(monster.level, monster.exp), exp, CapOf(monster), LevelsOf(monster));
        UpdateStats(monster);
    }

    public void Gain(UserStarModel star, int exp)
    {
        if (star.level >= CapOf(star)) return;
        star.totalExp += exp;
        var levels = tables.StarLevels.Where(row => row.growType == KindOf(star).growType);
        (star.level, star.exp) = Walk(new(star.level, star.exp), exp, CapOf(star), levels);
        UpdateBuffs(star);
    }

    /// <summary>Rows keep their stats. Those of an older build would stay behind whoever is born by today's tables.</summary>
    public void Renew(IEnumerable<UserMonsterModel> monsters, IEnumerable<UserStarModel> stars)
    {
        foreach (var monster in monsters) UpdateStats(monster);
        foreach (var star in stars) UpdateBuffs(star);
    }

    public void UpdateStats(UserMonsterModel monster)
    {
        var species = tables.Species[monster.monsterId];
        var nature = tables.Natures.Find(monster.nature);
        var (effort, level) = (monster.effort, monster.level);
        monster.hp = monster.hpCorrectionByKizuna
            + CalculateHp(species.hp, monster.hpUnique, effort, level, nature);
        monster.attack = monster.attackCorrectionByKizuna
            + CalculateAttack(species.attack, monster.attackUnique, effort, level, nature);
        monster.defense = monster.defenseCorrectionByKizuna
            + CalculateDefense(species.defense, monster.defenseUnique, effort, level, nature);
        monster.magicAttack = monster.magicAttackCorrectionByKizuna
            + CalculateMagicAttack(species.magicAttack, monster.magicAttackUnique, effort, level, nature);
        monster.magicDefense = monster.magicDefenseCorrectionByKizuna
            + CalculateMagicDefense(species.magicDefense, monster.magicDefenseUnique, effort, level, nature);
        monster.speed = monster.speedCorrectionByKizuna
            + CalculateSpeed(species.speed, monster.speedUnique, effort, level, nature);
        monster.bp = CalculateBp(monster.hp, monster.attack, monster.defense, monster.magicAttack, monster.magicDefense, monster.speed);
    }

    public void UpdateBuffs(UserStarModel star)
    {
        var kind = KindOf(star);
        star.hpBuff = kind.GetHpByLevel(star.level);
        star.attackBuff = kind.GetAttackByLevel(star.level);
        star.defenseBuff = kind.GetDefenseByLevel(star.level);
        star.magicAttackBuff = kind.GetMagicAttackByLevel(star.level);
        star.magicDefenseBuff = kind.GetMagicDefenseByLevel(star.level);
        star.speedBuff = kind.GetSpeedByLevel(star.level);
    }

    StarModel KindOf(UserStarModel star) => tables.Stars[star.starEvolutionMonsterId];

    IEnumerable<ILevelModel> LevelsOf(UserMonsterModel monster)
    {
        int growType = tables.Species[monster.monsterId].growType;
        return tables.Levels.Where(row => row.growType == growType);
    }

    static LevelProgress Walk(LevelProgress from, int exp, int cap, IEnumerable<ILevelModel> levels) =>
        from.Gain(exp, cap, level => levels.FirstOrDefault(row => row.Level == level));
}
