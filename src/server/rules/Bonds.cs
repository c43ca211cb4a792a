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
        var rises = new BondGrowth(player.Content).Grow(monster, WireTime.Parse(LogOf(monster).LastOrDefault()?.datetime), player.Now);
        if (rises.Count == 0) return;

        var log = player.BondLogs.FindOrAdd((long)monster.id, () => new BondLog { userMonsterId = monster.id });
        log.entries = [.. log.entries, .. rises];
    }
}

/// <summary>Every rise of one monster's bond, the oldest first. It is stored under its field names.</summary>
sealed class BondLog
{
    public ulong userMonsterId;
    public KizunaLevelLogModel[] entries = [];
}
