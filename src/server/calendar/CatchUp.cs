namespace Quillmoor.Server;

/// <summary>
/// Does for a player what the passing of time has left undone. Nothing runs between requests, so this comes before each of theirs,
/// and it makes no difference whether they were away for a minute or for a year.
/// </summary>
sealed class CatchUp(Player player)
{
    /// <summary>Nothing in the game begins or ends within a minute, so within one there is nothing to do, and nothing to save.</summary>
    static DateTime MinuteOf(DateTime time) => time.AddTicks(-(time.Ticks % TimeSpan.TicksPerMinute));

    public void Run()
    {
        if (player.Profile.seenAt == MinuteOf(player.Now)) return;
        foreach (var seen in new[] { player.Profile.seenAt, MinuteOf(player.Now) })
            if (player.Profile.latestSeenAt < seen) player.Profile.latestSeenAt = seen;
        player.Profile.seenAt = MinuteOf(player.Now);
        if (player.Profile.joinedAt == default || player.Profile.joinedAt > player.Now) player.Profile.joinedAt = player.Now;
        new Bonds(player).CatchUp();
        new PrizeGiving(player).PayWhatIsDue();
        player.Missions.SendUncollected();
        new RivalFriendships(player).CatchUp();
        Arena.Of(player).Admission.RemoveBarred();
    }
}
