namespace Quillmoor.Server;

/// <summary>Gifts that wait to be taken, and the latest that were.</summary>
sealed class PresentBox(Player player)
{
    const int ReceivedKept = 100;

    public IEnumerable<UserPresentModel> Waiting => player.Presents.Where(IsWaiting).Reverse();

    public IEnumerable<UserPresentModel> Received => player.Presents
        .Where(present => present.receivedAt != "")
        .OrderByDescending(present => present.receivedAt, StringComparer.Ordinal)
        .ThenByDescending(present => present.id);

    /// <param name="keeps">How long it can be taken, also once a clock that is behind has been put right; null for ever.</param>
    public void Send(Reward reward, Bilingual message, TimeSpan? keeps)
    {
        int id = player.Presents.NewId();
        string now = WireTime.Format(player.Now);
        var counted = player.Now > player.Profile.latestSeenAt ? player.Now : player.Profile.latestSeenAt;
        player.Presents.Add(reward.Into(new UserPresentModel
        {
            id = id,
            presentId = id,
            userId = (int)player.Id,
            messageJP = message.Japanese,
            messageEN = message.English,
            iconAssetName = player.Content.IconOf(reward),
            expiredAt = keeps is { } span ? WireTime.Format(counted + span) : "",
            createdAt = now,
            updatedAt = now,
        }));
    }

    /// <summary>Takes what can be taken: a monster that finds no room stays. If nothing can, the player is told why.</summary>
    public (int[] Taken, GachaTicketResultModel[] Draws) Receive(IEnumerable<int> ids)
    {
        var asked = ids.Distinct().Select(id => player.Presents.Find(id)).OfType<UserPresentModel>().Where(IsWaiting).ToList();
        if (asked.Count == 0) throw Refusal.Notify(RefusalCode.PresentExpired, "None of these presents is waiting.");

        List<int> taken = [];
        List<GachaTicketResultModel> draws = [];
        foreach (var present in asked.Where(Fits))
        {
            present.receivedAt = WireTime.Format(player.Now);
            present.updatedAt = present.receivedAt;
            taken.Add(present.id);
            draws.AddRange(Unwrap(Reward.Of(present)));
        }
        if (taken.Count == 0) throw Refusal.Notify(ServerErrorCode.MonsterBoxFull, "The monster box is full.");

        // Those that have expired stay: the clock may only be ahead.
        foreach (var old in Received.Skip(ReceivedKept)) player.Presents.Remove(old);
        return ([.. taken], [.. draws]);
    }

    bool IsWaiting(UserPresentModel present) => present.receivedAt == "" && !(WireTime.Parse(present.expiredAt) <= player.Now);

    // One free place lets a whole present in, as it does with a quest's finds or a trade.
    bool Fits(UserPresentModel present) => !present.NeedsRoom || player.Box.Room > 0;

    List<GachaTicketResultModel> Unwrap(Reward reward)
    {
        if (reward.Kind != GameObjectType.GachaTicket)
        {
            player.Belongings.Give(reward);
            return [];
        }
        var lottery = player.Content.Gachas.Lottery(player.Content.Gachas.Tickets[reward.Id].lottery);
        return
        [
            .. Enumerable.Range(0, reward.Amount).Select(_ => lottery.Draw(player.Chance)).Select(lot => new GachaTicketResultModel
            {
                rarity = lot.Group.rarity,
                gachaTicketContent = lot.ToTicketContent(),
                userMonster = player.Belongings.Give(lot.Reward),
            }),
        ];
    }
}
