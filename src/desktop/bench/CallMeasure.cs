/*
 * Times API calls through the game's client pipeline against a bare HTTP GET of the same JSON, and
 * bounds the ratio. Take supplies a small answer and one of 100 monsters. For each, Measure starts
 * a local server, points the game's settings and session at it, and times two local functions. The
 * server chooses by path: BarePath gets the plain JSON, other paths get it sealed in an envelope.
 */
using System.Net.Http;
using System.Text.Json;
using Microsoft.AspNetCore.Http;
using Quillmoor.Api;
using Quillmoor.Core;
using Quillmoor.Engine;
using Quillmoor.Protocol;
using Quillmoor.Server;

namespace Quillmoor.Desktop;

/// <summary>What the pipeline adds to a call. The server has both answers ready, so that its own work does not flatter the ratio.</summary>
sealed class CallMeasure : IMeasure
{
    const string Token = "measured", BarePath = "/bare";

    public string Name => "call";

    public IEnumerable<Figure> Take()
    {
        UserMonsterModel[] box = [.. Enumerable.Range(1, 100).Select(id => new UserMonsterModel { id = (ulong)id, monsterId = id })];
        yield return Measure("a call for the player's record", () => new UserGetInfoApi(), new() { user = new() { id = 1, gold = 1200 } });
        yield return Measure("a call for 100 monsters", () => new GetAllUserMonsterApi(), new() { userMonsters = box });
    }

    static Figure Measure<TRequest, TResponse>(string what, Func<ApiBase<TRequest, TResponse>> endpoint, TResponse answer)
        where TRequest : ApiRequest, new()
        where TResponse : class, new()
    {
        using var server = Serve(WireJson.WriteBytes(answer));
        using var sandbox = new Sandbox();
        Stage.Provide(new GameSettings { ApiUrl = server.Address });
        // Serve seals the content with this same token, so the session and the envelope have to
        // agree.
        NetworkManager.Instance.SetSession(Token, "9999-01-01T00:00:00Z");
        NetworkManager.Instance.EncryptManager.Init(RsaKeyPair.Generate().PublicPem);

        using var client = new HttpClient();
        // System.Text.Json skips public fields unless told otherwise, which would leave the bare
        // side with less to do.
        var options = new JsonSerializerOptions { IncludeFields = true };
        return new Figure($"{what}, to bare HTTP with the same JSON", Timing.Ratio(ThroughPipeline, Bare), AtMost: 3);

        void ThroughPipeline()
        {
            var api = endpoint();
            var call = GlobalCoroutine.Instance.StartCoroutine(api.SendRequest());
            while (!call.IsDone) sandbox.Steps();
            // A call that fails early could look fast, so it ends the measure instead of entering
            // the ratio.
            if (!api.Succeeded) throw new InvalidOperationException($"{api.Path} has failed.");
        }

        void Bare() => JsonSerializer.Deserialize<TResponse>(client.GetByteArrayAsync(server.Address + BarePath).Result, options);
    }

    static WebHost Serve(byte[] json)
    {
        byte[] envelope = new ApiResponse { status = (int)StatusCode.Success, content = ResponseContent.Seal(json, Token) }.ToUtf8();
        // Port 0 lets the system pick a free one, so callers take the address from the server.
        var server = new WebHost(port: 0);
        server.Serve(http => Answer(http.Response, http.Request.Path == BarePath ? json : envelope));
        return server;
    }

    static Task Answer(HttpResponse response, byte[] body)
    {
        response.ContentLength = body.Length;
        return response.Body.WriteAsync(body).AsTask();
    }
}
