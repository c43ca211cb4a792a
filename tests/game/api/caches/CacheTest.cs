using System.Text;

namespace Quillmoor.Tests;

/// <summary>A running game with empty caches, at 08:00 UTC on the first day of 2030.</summary>
public abstract class CacheTest : IDisposable
{
    protected TestStage Game { get; } = new();

    public void Dispose()
    {
        Game.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>Hands an endpoint an answer as if the server had sent it.</summary>
    protected static void Receive<TApi>(string json) where TApi : ApiBase, new()
    {
        var api = new TApi();
        api.ReadAnswer(Encoding.UTF8.GetBytes(json.Replace('\'', '"')));
        api.AcceptAnswer();
    }
}
