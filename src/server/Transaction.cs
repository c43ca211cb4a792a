namespace Quillmoor.Server;

/// <summary>One transaction's view of the world: a single moment, and the players that it has opened.</summary>
sealed class Transaction(World world)
{
    readonly Dictionary<long, Player> opened = [];

    public World World => world;

    /// <summary>In whole seconds, as the wire writes times: client and server must count from the same moment.</summary>
    public DateTime Now { get; } = DateTimeOffset.FromUnixTimeSeconds(world.Settings.Clock.GetUtcNow().ToUnixTimeSeconds()).UtcDateTime;

    /// <summary>The device that asks. An account may be open on several.</summary>
    public string Device { get; set; } = "";

    /// <summary>Whether an account has been made.</summary>
    public bool HasNewPlayer { get; private set; }

    /// <summary>The wallets of the accounts that have been deleted. Under their numbers, another saved game has somebody else.</summary>
    public List<string> DeletedPlayers { get; } = [];

    public Sessions Sessions => new(world.Database, Now);

    public Wallets Wallets => new(world.Database);

    public People People => new(this);

    public IEnumerable<Player> AllPlayers => PlayersIn("SELECT id FROM players");

    /// <summary>The few who have a token monster: to open everybody's account would keep all others waiting.</summary>
    public IEnumerable<Player> TokenHolders => PlayersIn(
        "SELECT id FROM players WHERE EXISTS (SELECT 1 FROM holdings WHERE player = players.id AND kind = 'token')");

    public Player Player(long id) => opened.GetValueOrDefault(id) ?? (opened[id] = new Player(this, id));

    /// <summary>The player as one who is here now: what fell due since they last were has been done.</summary>
    public Player Admit(long id)
    {
        new CatchUp(Player(id)).Run();
        return Player(id);
    }

    public Player AddPlayer()
    {
        HasNewPlayer = true;
        return Player(world.Database.Number("INSERT INTO players DEFAULT VALUES RETURNING id").GetValueOrDefault());
    }

    /// <summary>Everything that the player owns goes too.</summary>
    public void DeletePlayer(Player player)
    {
        opened.Remove(player.Id);
        DeletedPlayers.AddRange(Wallets.Of(player.Id).Take(1));
        world.Database.Write("DELETE FROM players WHERE id = ?1", player.Id);
    }

    /// <summary>Writes what has changed; a player who is asked for afterwards is read anew.</summary>
    public void Save()
    {
        foreach (var player in opened.Values) player.Save();
        opened.Clear();
    }

    IEnumerable<Player> PlayersIn(string query) => world.Database.Rows(row => row.GetInt64(0), query).Select(Player);
}
