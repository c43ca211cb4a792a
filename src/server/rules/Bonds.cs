namespace Quillmoor.Server;

/// <summary>
/// A token monster's bond gains a level with each whole day that it has been held, as soon as those days are as many as its level asks.
/// Each level adds to one stat, in turn, and is logged.
/// </summary>
sealed class Bonds(Player player)
{
    const string CapSetting = "KIZUNA_LEVEL_MAX";
    const int UsualGain = 1, FifthLevelGain = 2;

    int Cap => WireNumber.Integer(player.Content.OperationConfig.FirstOrDefault(row => row.key == CapSetting)?.value) ?? 0;

    public KizunaLevelLogModel[] LogOf(UserMonsterModel monster) => player.BondLogs.Find(monster.id)?.entries ?? [];

    public void CatchUp()
    {
        foreach (var token in player.Tokens)
            if (player.Monsters.Find(token.userMonsterId) is { } monster) CatchUp(monster);
    }

    void CatchUp(UserMonsterModel monster)
    {
        if (WireTime.Parse(monster.caughtAt) is not { } caughtAt) return;
        var lastRise = WireTime.Parse(LogOf(monster).LastOrDefault()?.datetime) ?? caughtAt;
        while (monster.kizunaLevel < Cap)
        {
            var due = caughtAt.AddDays(Math.Max(NeedDays(monster), (lastRise - caughtAt).Days + 1));
            if (due > player.Now) return;
            Rise(monster, due);
            lastRise = due;
        }
    }

    int NeedDays(UserMonsterModel monster)
    {
        var tables = player.Content.Monsters;
        int group = tables.Species[monster.monsterId].kizunaLevelGroupId;
        return MonsterKizunaLevelModel.NeedDays(tables.BondLevels, group, monster.kizunaLevel);
    }

    void Rise(UserMonsterModel monster, DateTime at)
    {
        int level = ++monster.kizunaLevel;
        int stat = (monster.tokenId + level) % StatSet.Count;
        int gain = level % 5 == 0 ? FifthLevelGain : UsualGain;
        Correction(monster, stat) += gain;
        player.Growth.UpdateStats(monster);

        var log = player.BondLogs.FindOrAdd((long)monster.id, () => new BondLog { userMonsterId = monster.id });
        log.entries = [.. log.entries, new() { level = level, status = stat + 1, upValue = gain, datetime = WireTime.Format(at) }];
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

/// <summary>Every rise of one monster's bond, the oldest first. It is stored under its field names.</summary>
sealed class BondLog
{
    public ulong userMonsterId;
    public KizunaLevelLogModel[] entries = [];
}
