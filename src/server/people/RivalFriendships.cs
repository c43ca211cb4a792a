namespace Quillmoor.Server;

/// <summary>What made-up players do about friendship: they say yes after a few minutes, and now and then one of them asks.</summary>
sealed class RivalFriendships(Player player)
{
    const int LongestAnswerMinutes = 8;
    const int MostWaiting = 3;
    const int EnoughFriends = 15;
    const int NearestInRank = 30;

    static readonly TimeSpan BeforeTheFirstAsks = TimeSpan.FromMinutes(15);

    readonly Friendships friendships = new(player.World.Database);

    public void CatchUp()
    {
        AnswerRequests();
        int today = GameDay.Of(player.Now);
        if (player.Profile.askedOnDay == today || player.Now < player.Profile.joinedAt + BeforeTheFirstAsks) return;

        player.Profile.askedOnDay = today;
        if (player.Friends.Asking.Count < MostWaiting && player.Friends.All.Count < EnoughFriends) LetOneAsk();
    }

    /// <summary>A stranger of about the player's rank, who has just been here.</summary>
    /// <param name="ago">How long the request has waited already.</param>
    /// <returns>Null if the player knows them all.</returns>
    public IPerson? LetOneAsk(TimeSpan ago = default)
    {
        HashSet<long> known =
        [
            .. friendships.FriendsOf(player.Id),
            .. friendships.Asking(player.Id),
            .. friendships.AskedBy(player.Id).Select(request => request.Id),
        ];
        var asker = player.Transaction.People.MadeUp
            .Where(person => !known.Contains(person.Id))
            .OrderBy(person => Math.Abs(person.Rank - player.Ranks.Current))
            .Take(NearestInRank)
            .MaxBy(person => person.SeenAt);
        if (asker is not null) friendships.Ask(asker.Id, player.Id, player.Now - ago);
        return asker;
    }

    void AnswerRequests()
    {
        foreach (var (id, since) in friendships.AskedBy(player.Id))
        {
            if (player.Transaction.People.Find(id) is not { IsMadeUp: true } rival) continue;

            // A request from the future was made by a clock that has been put right since.
            var answersAt = since.AddMinutes(double.Lerp(1, LongestAnswerMinutes, FixedChance.Of("answering", id, since.Ticks)));
            if (answersAt <= player.Now || since > player.Now) player.Friends.Join(player.AsPerson, rival);
        }
    }
}
