namespace Quillmoor.Server;

/// <summary>The bonds of a player's token monsters, and the log of how they have grown.</summary>
sealed class Bonds(Player player)
{
    public KizunaLevelLogModel[] LogOf(UserMonsterModel monster) => player.BondLogs.Find(monster.id)?.entries ?? [];

    public void CatchUp()
    {
        foreach (var token in player.Tokens)
            if (player.Monsters.Find(token.userMonsterId) is { } monster) CatchUp(monster);
    }

    void CatchUp(UserMonsterModel monster)
    {
        if (WireTime.Parse(monster.caughtAt) > player.Now) MoveBack(monster);
        var rises = new BondGrowth(player.Content).Grow(monster, WireTime.Parse(LogOf(monster).LastOrDefault()?.datetime), player.Now);
        if (rises.Count == 0) return;

        var log = player.BondLogs.FindOrAdd((long)monster.id, () => new BondLog { userMonsterId = monster.id });
        log.entries = [.. log.entries, .. rises];
    }

    /// <summary>For a monster that came while the clock was ahead: until that day its bond would stand still, and its lock last.</summary>
    void MoveBack(UserMonsterModel monster)
    {
        var ahead = WireTime.Parse(LogOf(monster).LastOrDefault()?.datetime ?? monster.caughtAt) - player.Now;
        if (WireTime.Parse(monster.bornAt) > player.Now) monster.bornAt = Earlier(monster.bornAt);
        if (monster.tradeLockedUntil != "") monster.tradeLockedUntil = Earlier(monster.tradeLockedUntil);
        monster.caughtAt = Earlier(monster.caughtAt);
        foreach (var rise in LogOf(monster)) rise.datetime = Earlier(rise.datetime);

        string Earlier(string time) => WireTime.Format(WireTime.Parse(time) - ahead ?? player.Now);
    }
}

/// <summary>Every rise of one monster's bond, the oldest first. It is stored under its field names.</summary>
sealed class BondLog
{
    public ulong userMonsterId;
    public KizunaLevelLogModel[] entries = [];
}
