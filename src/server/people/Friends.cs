namespace Quillmoor.Server;

/// <summary>A player's friends and requests. What can't be done is answered with false, for which the game has its own words.</summary>
sealed class Friends(Player player)
{
    public const int Most = 50;
    public const int MostRequests = 20;

    readonly Friendships friendships = new(player.World.Database);

    public List<IPerson> All => People(friendships.FriendsOf(player.Id));

    public List<IPerson> Asking => People(friendships.Asking(player.Id));

    /// <summary>Whoever has asked, or said yes, was here to do so.</summary>
    public DateTime LastSeen(IPerson other) =>
        friendships.HeardOf(player.Id, other.Id) is { } heard && heard > other.SeenAt ? heard : other.SeenAt;

    public bool Includes(IPerson other) => friendships.FriendsOf(player.Id).Contains(other.Id);

    public bool IsAskedBy(IPerson other) => friendships.Asking(player.Id).Contains(other.Id);

    public bool HasAsked(IPerson other) => friendships.AskedBy(player.Id).Exists(request => request.Id == other.Id);

    /// <summary>Whether a limit keeps the player from asking them.</summary>
    public bool IsFullFor(IPerson other) =>
        !HasRoom(player.AsPerson) || !other.IsMadeUp && People(friendships.Asking(other.Id)).Count >= MostRequests;

    /// <summary>Asking someone who has asked first is saying yes.</summary>
    public bool Ask(IPerson other)
    {
        if (IsAskedBy(other)) return Accept(other);
        if (HasAsked(other)) return true;
        if (other.Id == player.Id || Includes(other) || IsFullFor(other)) return false;
        friendships.Ask(player.Id, other.Id, player.Now);
        return true;
    }

    /// <summary>True also for a friend: the player may have said yes on another device.</summary>
    public bool Accept(IPerson asker) => Includes(asker) || IsAskedBy(asker) && Join(asker, player.AsPerson);

    /// <summary>False only for a friend: the player has said yes on another device.</summary>
    public bool Reject(IPerson asker) => IsAskedBy(asker) ? EndWith(asker) : !Includes(asker);

    public bool Remove(IPerson friend) => Includes(friend) && EndWith(friend);

    /// <summary>Grants a request that has been made, if both have room, and tells the one who made it.</summary>
    public bool Join(IPerson asker, IPerson asked)
    {
        if (!HasRoom(asker) || !HasRoom(asked)) return false;
        friendships.Accept(asker.Id, asked.Id);
        var people = player.Transaction.People;
        people.FindAccount(asker.Id)?.News.Notify(player.Texts.Get("NOTICE_FRIEND", new Bilingual(asked.NameJP, asked.NameEN)));
        foreach (var one in new[] { asker, asked }) people.FindAccount(one.Id)?.Missions.CountFriends();
        return true;
    }

    bool EndWith(IPerson other)
    {
        friendships.End(player.Id, other.Id);
        return true;
    }

    // A made-up player is there for every account on the server.
    bool HasRoom(IPerson person) => person.IsMadeUp || People(friendships.FriendsOf(person.Id)).Count < Most;

    List<IPerson> People(List<long> ids) => [.. ids.Select(player.Transaction.People.Find).OfType<IPerson>()];
}
