/*
 * Runs the game's API calls against a real LocalServer with its own data folder. The two derived
 * classes repeat every test, one over HTTP and one with the handler joined directly to the server.
 * The constructor starts the server, points the game's settings at it and registers the user
 * "Ann", so each test begins with a valid session. Tests then disturb the server through Faults or
 * move the shared clock, and check what the game and the server have kept.
 */
using Quillmoor.Server;
using Quillmoor.Storage;

namespace Quillmoor.Tests;

[Trait("Pace", "Slow")]
public sealed class NetworkCallTests() : LocalServerCallTests(isShort: false);

[Trait("Pace", "Slow")]
public sealed class InProcessCallTests() : LocalServerCallTests(isShort: true);

/// <summary>The pipeline and the local server, over real HTTP or by the game's own way: the game can't tell which.</summary>
public abstract class LocalServerCallTests : IDisposable
{
    const string Rename = "/user/changeProfile";

    // Making a key pair takes longer than most of these tests.
    static readonly Lazy<string> SharedKey = new(() => RsaKeyPair.Generate().PrivatePem);

    /// <summary>
    /// The platform needs its handler before the server exists, so the server is attached later,
    /// and only for the in-process variant.
    /// </summary>
    readonly InProcessHandler way = new();
    readonly TestStage game;
    readonly RecordingShell shell;
    readonly LocalServer server;

    protected LocalServerCallTests(bool isShort)
    {
        game = new TestStage(platform => platform with { Http = way });
        shell = new RecordingShell();
        string data = Path.Combine(game.Folders.Data, "server");
        // The keys must lie in the folder before the server starts. Both files share one key pair,
        // made once for all tests here.
        foreach (string file in (string[])["parameters.pem", "log.pem"]) SafeFile.Write(Path.Combine(data, "keys", file), SharedKey.Value);
        server = LocalServer.Start(new ServerSettings(data, game.Folders.ReadOnly, game.Clock, Seed: 7) { OpensLater = isShort });
        if (isShort) way.Server = server;
        Stage.Provide(new GameSettings { ApiUrl = server.Address, AssetUrl = server.StoreAddress });
        Register();
    }

    public void Dispose()
    {
        // The server goes first, as it works in the stage's folders and on its clock. One test has
        // already stopped it by then, so a second Dispose must do no harm.
        server.Dispose();
        game.Dispose();
    }

    /// <summary>
    /// Whatever happens on the way, the server must count a single change of name, even where the
    /// first attempt was saved and only its answer lost. Five seconds of delay pass unnoticed,
    /// while 90 exceed the one-minute limit and open a dialog, whose button sends the call again.
    /// </summary>
    [Theory]
    [InlineData("refused", null)]
    [InlineData("cut after saving", null)]
    [InlineData("slow", null)]
    [InlineData("logged out", null)]
    [InlineData("too slow", "Connect timed out")]
    [InlineData("garbage", "Failed to communicate with server")]
    public void However_a_saving_call_is_disturbed_it_counts_once(string fault, string? dialog)
    {
        server.Faults.Set(Rename, fault switch
        {
            "refused" => new Fault.Refused(),
            "cut after saving" => new Fault.Cut(),
            "slow" => new Fault.Slow(TimeSpan.FromSeconds(5)),
            "too slow" => new Fault.Slow(TimeSpan.FromSeconds(90)),
            "logged out" => new Fault.Error(ErrorType.Auth),
            _ => new Fault.Garbage(),
        });
        var call = game.Start(new UserChangeProfileApi { Request = { userName = "Bo", langType = 1 } }.SendRequest());
        game.StepUntil(() => call.IsDone || shell.OpenDialog is not null);
        Assert.Equal(dialog, shell.OpenDialog?.text);
        if (dialog is not null) shell.Press();
        game.StepUntil(() => call.IsDone);

        Assert.Equal("Bo", Caches.User.User.name);
        Assert.Equal(1, Call(new UserChangeNameCountApi()).userNameChangeLogCount);
    }

    [Fact]
    public void A_session_that_has_run_out_is_renewed_without_the_player()
    {
        string first = NetworkManager.Instance.Token;
        // Two days outlast the session. The call must still succeed, with a new token and no
        // dialog.
        game.Clock.Advance(TimeSpan.FromDays(2));

        Assert.Equal("Ann", Call(new UserGetInfoApi()).user?.name);
        Assert.NotEqual(first, NetworkManager.Instance.Token);
        Assert.Empty(shell.Dialogs);
    }

    [Fact]
    public void Texts_and_pictures_come_from_the_file_store()
    {
        bool hasTexts = false;
        game.Run(TextStringManager.Instance.Load(() => hasTexts = true));
        game.Run(AssetBundleManagerWrapper.Setup(Setting.Current));
        // Set only after the texts and the bundle setup are done, so it can strike only the
        // picture's load, which must deliver the sprite all the same.
        server.Faults.Set("/store/*", new Fault.Cut());
        Sprite? gold = null;
        game.Run(AssetBundleManagerWrapper.Load<Sprite>("sprites/presents/gold", "gold", (_, asset) => gold = asset?.CastedData));

        Assert.True(hasTexts);
        Assert.NotNull(gold);
    }

    [Fact]
    public void A_file_that_the_server_cannot_read_is_an_answer_and_no_lost_connection()
    {
        string name = Path.GetRandomFileName();
        string file = Path.Combine(game.Folders.ReadOnly, "packed/web", name);
        // The exclusive lock keeps the server from reading a file that does exist. The file
        // vanishes when the stream is closed.
        using var locked = new FileStream(file, FileMode.CreateNew, FileAccess.Write, FileShare.None, bufferSize: 0, FileOptions.DeleteOnClose);
        using var exchange = new WebExchange(server.StoreAddress + name);
        game.StepUntil(() => !exchange.KeepWaiting);

        Assert.Equal((WebResult.ProtocolError, 500), (exchange.Result, exchange.ResponseCode));
    }

    [Fact]
    public void A_server_that_stops_hangs_up_on_whoever_still_waits()
    {
        server.Faults.Set("/system/serverTime", new Fault.Slow(TimeSpan.FromSeconds(20)));
        using var exchange = new WebExchange(server.Address + "/system/serverTime");
        game.Steps();
        server.Dispose();
        game.StepUntil(() => !exchange.KeepWaiting);

        Assert.Equal(WebResult.ConnectionError, exchange.Result);
        // The fault would hold the answer for 20 seconds, so an end within one second can come
        // only from the server's stopping.
        Assert.True(exchange.Elapsed < TimeSpan.FromSeconds(1));
    }

    /// <summary>
    /// The order matters: the configuration table supplies the client key, which is set before
    /// registering, and the request is signed with the same wallet key that is put into the save
    /// data.
    /// </summary>
    void Register()
    {
        Call(new GetOperationConfigTableApi());
        ClientInfo.Instance.SetClientKey(Caches.Master.GetOperationConfigString("CLIENT_KEY"));
        var wallet = new QuillmoorWallet();
        SaveData.Instance.UserData.PrivateKeys = [wallet.PrivateKey];
        var register = new UserRegisterApi { Request = { userName = "Ann" } };
        register.Request.Sign(wallet.PrivateKey, wallet.GetPublicAddress());
        Call(register);
    }

    /// <summary>
    /// Runs a call to its end and fails the test with the path and the server's message if it
    /// didn't succeed, so callers can use the answer without checking.
    /// </summary>
    TResponse Call<TRequest, TResponse>(ApiBase<TRequest, TResponse> api)
        where TRequest : ApiRequest, new()
        where TResponse : class, new()
    {
        game.Run(api.SendRequest());
        Assert.True(api.Succeeded, $"{api.Path}: {api.Response.message}");
        return api.Answer;
    }
}
