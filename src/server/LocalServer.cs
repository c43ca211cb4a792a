using Microsoft.AspNetCore.Http;

namespace Quillmoor.Server;

/// <summary>Where a server keeps and finds its files, and the time and chance that it is handed.</summary>
/// <param name="DataFolder">For the database and this installation's keys; made when it is missing.</param>
/// <param name="ReadOnlyFolder">Holds content/ and packed/.</param>
/// <param name="Seed">Of all that is drawn. Null where players share the server: nobody may foretell what they or others will draw.</param>
public sealed record ServerSettings(string DataFolder, string ReadOnlyFolder, TimeProvider Clock, int? Seed)
{
    /// <summary>0 takes any free port.</summary>
    public int Port { get; init; }

    public string PasswordPrefix { get; init; } = WalletPassword.DefaultPrefix;

    /// <summary>
    /// The address of an account that the saved game should have. If it hasn't, but a spare copy has, that takes its place.
    /// </summary>
    public string Wallet { get; init; } = "";

    /// <summary>Opens the endpoints that give things away. Without it, their paths are unknown.</summary>
    public bool IsForDevelopers { get; init; }

    /// <summary>Is told, on any thread, of each request that failed by a fault of the server's own.</summary>
    public Action<string> Report { get; init; } = Console.Error.WriteLine;

    /// <summary>Is told, on any thread, of each request that was refused, but for a login that has run out and for forbidden words.</summary>
    public Action<string> Refused { get; init; } = _ => { };

    /// <summary>Is told, on any thread, of trouble with the saved game that the server has got round.</summary>
    public Action<string> Warn { get; init; } = Console.Error.WriteLine;

    /// <summary>Those of the data folder, if somebody has begun to prepare them: new ones would hold up a first start.</summary>
    public Task<InstallationKeys>? Keys { get; init; }

    /// <summary>
    /// Lets nobody in over the network before <see cref="LocalServer.Open"/>: the game takes the <see cref="InProcessHandler"/>.
    /// </summary>
    public bool OpensLater { get; init; }

    public string ContentFolder => Path.Combine(ReadOnlyFolder, "content");

    public string PackedFolder => Path.Combine(ReadOnlyFolder, "packed");
}

/// <summary>The game server, running in this process on the loopback address until it is disposed.</summary>
public sealed class LocalServer : IDisposable
{
    static readonly TimeSpan LastAnswers = TimeSpan.FromSeconds(1);

    readonly WebHost host;
    readonly World world;
    readonly Dispatcher dispatcher;
    readonly CancellationTokenSource stop = new();
    int answering;

    LocalServer(WebHost host, ServerSettings settings, Task<GameContent> content)
    {
        this.host = host;
        var endpoints = Task.Run(() => Endpoint.FindAll(settings.IsForDevelopers));
        world = new World(settings, host.Address, content);
        dispatcher = new Dispatcher(world, endpoints.GetAwaiter().GetResult());
        host.Serve(new RequestRouter(dispatcher, world.Files, Faults, settings.Clock).Handle);
    }

    /// <summary>The base of all endpoints, such as http://127.0.0.1:50123.</summary>
    public string Address => host.Address;

    /// <summary>The base of all downloads; it ends with a slash.</summary>
    [UnusedByGame] public string StoreAddress => world.StoreAddress;

    public GameContent Content => world.Content;

    /// <summary>When the spare copy was made, if the saved game was damaged and the server has started from that.</summary>
    public DateTime? RestoredFrom => world.RestoredFrom;

    /// <summary>
    /// Whether single rows of the saved game were damaged or its latest changes lost, and mended as far as they could be.
    /// </summary>
    public bool IsIncomplete => world.IsIncomplete;

    public bool HasAccounts => world.InTransaction(transaction => transaction.AllPlayers.Any());

    public Faults Faults { get; } = new();

    /// <summary>Sets and reads what the player owns who logged in last.</summary>
    public Arrange Player => new(world);

    /// <exception cref="TableException">The content can't be read.</exception>
    /// <exception cref="IOException">The port is taken, or the data folder is in use, damaged, too new or out of reach.</exception>
    /// <exception cref="System.Data.Common.DbException">The database can't be written.</exception>
    public static LocalServer Start(ServerSettings settings)
    {
        // While the web server loads, another thread reads the tables.
        var content = GameContent.Prepare(settings);
        var host = new WebHost(settings.Port, opensLater: settings.OpensLater);
        try
        {
            return new LocalServer(host, settings, content);
        }
        catch
        {
            host.Dispose();
            throw;
        }
    }

    /// <summary>The account that owns something of everything; it is made the first time it is asked for.</summary>
    public VeteranLogin Veteran() => world.InTransaction(VeteranAccount.FindOrCreate);

    public bool HasAccount(string address) => world.InTransaction(transaction => transaction.Wallets.FindOwner(address)) is not null;

    [UnusedByGame] public bool Answers(string method, string path) => dispatcher.Answers(method, path);

    /// <summary>Lets browsers, and whoever else is on this machine, in as well.</summary>
    public void Open() => host.Open();

    internal async Task Answer(HttpContext http)
    {
        using var hangUp = CancellationTokenSource.CreateLinkedTokenSource(http.RequestAborted, stop.Token);
        http.RequestAborted = hangUp.Token;
        Interlocked.Increment(ref answering);
        try
        {
            if (stop.IsCancellationRequested) http.Abort();
            else await host.Answer(http);
        }
        finally
        {
            Interlocked.Decrement(ref answering);
        }
    }

    public void Dispose()
    {
        if (stop.IsCancellationRequested) return;
        stop.Cancel();
        host.Dispose();
        SpinWait.SpinUntil(() => Volatile.Read(ref answering) == 0, LastAnswers);
        world.Dispose();
    }
}
