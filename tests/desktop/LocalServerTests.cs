using System.Net.Http;
using System.Reflection;
using Quillmoor.Server;

namespace Quillmoor.Tests;

/// <summary>The server as the program carries it: beside the game's endpoints, and as a process of its own.</summary>
[Collection("Processes"), Trait("Pace", "Slow")]
public sealed class LocalServerTests : IDisposable
{
    const byte NewObject = 0x73;
    const BindingFlags Declared =
        BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static;

    static readonly Type[] ToolsThatCall =
        [typeof(DebugOptions), typeof(OriginalDebugOptions), typeof(ApiTest), typeof(ApiCollectionComponent), typeof(BPSimulationCommon)];

    readonly TemporaryFolder data = new();

    public void Dispose() => data.Dispose();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Every_endpoint_that_the_game_calls_is_answered(bool isForDevelopers)
    {
        using var server = LocalServer.Start(
            new ServerSettings(data.Path, AppContext.BaseDirectory, TimeProvider.System, Seed: 1) { IsForDevelopers = isForDevelopers });

        var unanswered = CallsOfTheGame().Where(call => !server.Answers($"{call.Endpoint.Method}", call.Endpoint.Path)).ToList();

        // A player's server leaves out what only the tools call, and nothing else.
        Type[] tools = isForDevelopers ? [] : ToolsThatCall;
        Assert.Empty(unanswered.Where(call => !tools.Contains(call.Caller)).Select(call => $"{call.Caller.Name}: {call.Endpoint.Path}"));
        Assert.Equal(!isForDevelopers, unanswered.Exists(call => call.Endpoint.Path == "/debug/addGold"));
    }

    [Fact]
    public async Task A_server_that_is_killed_while_saving_neither_loses_nor_doubles_a_draw()
    {
        const int Rounds = 3, DrawsBeforeTheKill = 20, Price = 100;
        using var client = new PlainClient("");
        string key;
        int gemsAtFirst, monstersAtFirst, answered = 0;
        using (var server = LocalServer.Start(new ServerSettings(data.Path, AppContext.BaseDirectory, TimeProvider.System, Seed: 1)))
        {
            key = server.Veteran().PrivateKey;
            server.Player.Give("Gem 1000000");
            (gemsAtFirst, monstersAtFirst) = (server.Player.Count("Gem"), server.Player.Monsters.Length);
        }

        // A draw keeps its hash until it is answered, so the one that the kill cuts off is sent again in the next round.
        var request = new GachaExecuteRequest { gachaId = 1, gachaPriceId = 1, executeCount = 1 };
        int monstersSeen = 0;
        void Draw()
        {
            var drawn = client.Post<GacheExecuteResponse>("/gacha/execute", request, hash: $"{answered:x32}");
            monstersSeen += drawn.changedUserDataList?.userMonsters.Length ?? 0;
            answered++;
        }
        void DrawUntilCutOff()
        {
            while (true) Draw();
        }

        for (int round = 1; round <= Rounds; round++)
        {
            using var server = ProgramProcess.Serve(data.Path, port: 0, out string address);
            client.Address = address;
            client.LogIn(key);
            int enough = answered + DrawsBeforeTheKill;
            var drawing = Task.Run(DrawUntilCutOff, TestContext.Current.CancellationToken);
            SpinWait.SpinUntil(() => Volatile.Read(ref answered) >= enough || drawing.IsCompleted);
            server.Kill();
            await Assert.ThrowsAsync<HttpRequestException>(() => drawing);
        }

        using var last = ProgramProcess.Serve(data.Path, port: 0, out string lastAddress);
        client.Address = lastAddress;
        Draw();
        Assert.Equal(gemsAtFirst - answered * Price, client.Post<UserGetInfoResponse>("/user/getInfo").user?.gem.GetTotalGemCount());
        Assert.Equal(monstersAtFirst + monstersSeen, client.Get<GetAllUserMonsterResponse>("/user/getAllUserMonster").userMonsters?.Length);
    }

    // An endpoint is called wherever the game's compiled code creates its class.
    static IEnumerable<(Type Caller, ApiPathAttribute Endpoint)> CallsOfTheGame()
    {
        var types = typeof(ApiPathAttribute).Assembly.GetTypes();
        var endpoints = types.Where(type => type.IsDefined(typeof(ApiPathAttribute))).ToList();
        return
            from type in types
            let code = CodeOf(type)
            from endpoint in endpoints
            where endpoint.GetConstructors().Any(constructor => Creates(code, constructor))
            from path in endpoint.GetCustomAttributes<ApiPathAttribute>()
            select (Outermost(type), path);
    }

    static byte[] CodeOf(Type type) =>
        [.. type.GetMembers(Declared).OfType<MethodBase>().SelectMany(method => method.GetMethodBody()?.GetILAsByteArray() ?? [])];

    static bool Creates(byte[] code, ConstructorInfo constructor) =>
        code.AsSpan().IndexOf([NewObject, .. BitConverter.GetBytes(constructor.MetadataToken)]) >= 0;

    // Routines and lambdas are compiled into classes inside the one that has them.
    static Type Outermost(Type type) => type.DeclaringType is { } outer ? Outermost(outer) : type;
}
