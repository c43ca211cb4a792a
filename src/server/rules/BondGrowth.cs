namespace Quillmoor.Server;

/// <summary>
/// A token monster's bond gains a level with each whole day that it has been held, as soon as those days are as many as its level asks.
/// Each level adds to one stat, in turn.
/// </summary>
sealed class BondGrowth(GameContent content)
{
    const string CapSetting = "KIZUNA_LEVEL_MAX";
    const int UsualGain = 1, FifthLevelGain = 2;

    readonly int cap = WireNumber.Integer(content.OperationConfig.FirstOrDefault(row => row.key == CapSetting)?.value) ?? 0;
    readonly Growth growth = new(content.Monsters);

    /// <summary>Resets the bond, for a monster that has a new holder.</summary>
    public void Begin(UserMonsterModel monster)
    {
        monster.kizunaLevel = 1;
        for (int stat = 0; stat < StatSet.Count; stat++) Correction(monster, stat) = 0;
        growth.UpdateStats(monster);
    }

    /// <returns>The rises that have fallen due since the last one, if there has been one.</returns>
    public List<KizunaLevelLogModel> Grow(UserMonsterModel monster, DateTime? lastRise, DateTime now)
    {
        List<KizunaLevelLogModel> rises = [];
        if (WireTime.Parse(monster.caughtAt) is not { } caughtAt) return rises;

        int day = ((lastRise ?? caughtAt) - caughtAt).Days;
        while (monster.kizunaLevel < cap)
        {
            day = Math.Max(NeedDays(monster), day + 1);
            if (caughtAt.AddDays(day) > now) break;
            rises.Add(Rise(monster, caughtAt.AddDays(day)));
        }
        if (rises.Count > 0) growth.UpdateStats(monster);
        return rises;
    }

    int NeedDays(UserMonsterModel monster)
    {
        int group = content.Monsters.Species[monster.monsterId].kizunaLevelGroupId;
        return MonsterKizunaLevelModel.NeedDays(content.Monsters.BondLevels, group, monster.kizunaLevel);
    }

    static KizunaLevelLogModel Rise(UserMonsterModel monster, DateTime at)
    {
        int level = ++monster.kizunaLevel;
        int stat = (monster.tokenId + level) % StatSet.Count;
        int gain = level % 5 == 0 ? FifthLevelGain : UsualGain;
        Correction(monster, stat) += gain;
        return new() { level = level, status = stat + 1, upValue = gain, datetime = WireTime.Format(at) };
    }

    static ref int Correction(UserMonsterModel monster, int stat)
    {
        switch (stat)
        {
            case 0: return ref monster.hpCorrectionByKizuna;
            case 1: return ref monster.attackCorrectionByKizuna;
            case 2: return ref monster.defenseCorrectionByKizuna;
            case 3: return ref monster.magicAttackCorrectionByKizuna;
            case 4: return ref monster.magicDefenseCorrectionByKizuna;
            default: return ref monster.speedCorrectionByKizuna;
        }
    }
}
