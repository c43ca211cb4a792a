using Quillmoor.Protocol;
using Quillmoor.Server;

namespace Quillmoor.Desktop;

/// <summary>How many requests the local server saves, one after the other over HTTP, each written through to the disk.</summary>
sealed class ServerMeasure : IMeasure
{
    public string Name => "server";

    public IEnumerable<Figure> Take()
    {
        var data = Directory.CreateTempSubdirectory("quillmoor-");
        try
        {
            using var server = LocalServer.Start(new ServerSettings(data.FullName, AppContext.BaseDirectory, TimeProvider.System, Seed: 1));
            using var client = new PlainClient(server.Address);
            client.LogIn(server.Veteran().PrivateKey);

            var request = new MonsterChangeLockStatusRequest { userMonsterId = server.Player.Monsters[0].id };
            double seconds = Timing.Seconds(() => client.Post<MonsterChangeLockStatusResponse>("/monster/changeLockStatus", request));
            yield return new Figure("saving requests on the local server", 1 / seconds, "a second", AtLeast: 1000);
        }
        finally
        {
            data.Delete(recursive: true);
        }
    }
}
