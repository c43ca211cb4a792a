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
        monster.exp = 0;
        monster.totalExp = LevelsOf(monster).Where(row => row.Level > 1 && row.Level <= monster.level).Sum(row => row.NeedExp);
        UpdateStats(monster);
    }

    /// <summary>
    /// What goes beyond the cap raises no level, but isn't wasted: most of the total goes to whoever is fed with this one. At its cap, a
    /// monster learns nothing more.
    /// </summary>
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
        var stats = StatSet.At(monster.level, monster, tables.Species[monster.monsterId], tables.Natures.Find(monster.nature));
        monster.hp = stats.Hp;
        monster.attack = stats.Attack;
        monster.defense = stats.Defense;
        monster.magicAttack = stats.MagicAttack;
        monster.magicDefense = stats.MagicDefense;
        monster.speed = stats.Speed;
        monster.bp = stats.BP;
    }

    public void UpdateBuffs(UserStarModel star)
    {
        var buffs = StatSet.Of(KindOf(star), star.level);
        star.hpBuff = buffs.Hp;
        star.attackBuff = buffs.Attack;
        star.defenseBuff = buffs.Defense;
        star.magicAttackBuff = buffs.MagicAttack;
        star.magicDefenseBuff = buffs.MagicDefense;
        star.speedBuff = buffs.Speed;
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
