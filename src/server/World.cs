using static Quillmoor.Server.DatabaseCondition;

namespace Quillmoor.Server;

/// <summary>All that lasts as long as the server runs. One <see cref="Transaction"/> uses it at a time.</summary>
sealed class World : IDisposable
{
    readonly IDisposable onlyServer;
    readonly DatabaseFile databaseFile;

    /// <summary>Guards all of the world that a request can change: the database and its copies, the calendar and chance.</summary>
    readonly Lock oneAtATime = new();
    bool mustRenumber;

    public World(ServerSettings settings, string address, Task<GameContent> content)
    {
        Settings = settings;
        Address = address;
        Files = new FileStore(settings, address);
        Texts = new ServerTexts(settings);
        Chance = settings.Seed is { } seed ? new Random(seed) : new SecretChance();
        Secret = settings.Seed is null ? Chance.NextInt64() : 0;
        databaseFile = new DatabaseFile(settings);
        onlyServer = FolderLock.Take(settings.DataFolder);
        // Side by side, as the player waits for all three.
        var keys = settings.Keys ?? InstallationKeys.Prepare(settings.DataFolder);
        var database = Task.Run(databaseFile.Open);
        try
        {
            // It waits for all even when one has failed: nothing may go on writing into a folder that is given up.
            Task.WhenAll(keys, database, content).GetAwaiter().GetResult();
            Keys = keys.Result;
            Database = database.Result;
            Content = content.Result;
            RewardItems = new RewardItems(Content);
            MasterData = AskAgain(() => Database.InTransaction(() => new MasterData(this)));
        }
        catch
        {
            if (database.IsCompletedSuccessfully) database.Result.Dispose();
            databaseFile.Dispose();
            onlyServer.Dispose();
            throw;
        }
    }

    public ServerSettings Settings { get; }
    public string Address { get; }
    public FileStore Files { get; }
    public ServerTexts Texts { get; }
    public Random Chance { get; }

    /// <summary>Belongs into a <see cref="FixedChance"/> that decides for or against a player, who could reckon it out otherwise.</summary>
    public long Secret { get; }

    public InstallationKeys Keys { get; }
    public GameContent Content { get; }
    public RewardItems RewardItems { get; }
    public RivalTeams RivalTeams => field ??= new RivalTeams(Content.Monsters);
    public RivalTokens RivalTokens => field ??= new RivalTokens(Content);
    public Database Database { get; }
    public MasterData MasterData { get; }

    public string StoreAddress => Address + FileStore.Root;

    public DateTime? RestoredFrom => databaseFile.RestoredFrom;

    public bool IsIncomplete => databaseFile.IsIncomplete;

    /// <summary>
    /// Runs the work in one transaction and saves what it changed of any player. If the disk fails, all is rolled back and the work runs again.
    /// </summary>
    public T InTransaction<T>(Func<Transaction, T> work)
    {
        lock (oneAtATime) return AskAgain(() => Try(work));
    }

    /// <summary>Content can't know the port, so it writes {server} and {store}.</summary>
    public string FillAddresses(string text) => text.Replace("{server}", Address).Replace("{store}", StoreAddress);

    public void Dispose()
    {
        lock (oneAtATime) databaseFile.Close(Database);
        onlyServer.Dispose();
    }

    T Try<T>(Func<Transaction, T> work)
    {
        var transaction = new Transaction(this);

        // A transaction of its own, which a refused request can't take back. If it fails, the next request makes up for it.
        mustRenumber |= Content.Calendar.TurnTo(transaction.Now);
        if (mustRenumber) Database.InTransaction(() => MasterData.Renumber(Database));
        mustRenumber = false;

        long writtenBefore = Database.RowsWritten;
        int saves = 0;
        var result = Database.InTransaction(() =>
        {
            var answer = work(transaction);
            transaction.Save();
            if (Database.RowsWritten != writtenBefore) saves = databaseFile.CountSave(Database, transaction);
            return answer;
        });
        if (saves > 0) databaseFile.Protect(Database, transaction, saves);
        return result;
    }
}
