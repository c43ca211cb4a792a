using System.Net.Http;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Extensions;
using Quillmoor.Server;

namespace Quillmoor.Tests;

/// <summary>Game and server as two processes, each killed at the worst moment: a call is saved, and its answer has not arrived.</summary>
[Collection("Processes"), Trait("Pace", "Slow")]
public sealed class KillTests : IDisposable
{
    const string SavingPath = "/presentBox/receivePresent";

    readonly TemporaryFolder home = new();
    readonly Relay relay = new();
    ProgramProcess? server;
    string address = "";

    public void Dispose()
    {
        relay.Dispose();
        server?.Dispose();
        home.Dispose();
    }

    [Fact]
    public async Task Game_and_server_agree_after_each_was_killed_in_the_middle_of_a_call()
    {
        await PlayToTheEnd("two-presents");
        StartServer(port: 0);

        using (var game = Start("take-the-first", "--server", address))
        {
            relay.Interrupt(SavingPath, game.Kill);
            var (_, output) = await game.Outcome();
            Assert.True(relay.Interruptions == 1, output);
        }

        relay.Interrupt(SavingPath, () => StartServer(new Uri(address).Port));
        await PlayToTheEnd("take-the-second", "--server", address);
        Assert.Equal(2, relay.Interruptions);

        server?.Kill();
        await PlayToTheEnd("both-taken");
    }

    /// <summary>A server that is running is killed first.</summary>
    void StartServer(int port)
    {
        server?.Dispose();
        server = ProgramProcess.Serve(Path.Combine(home.Path, "data", "server"), port, out address);
    }

    ProgramProcess Start(string play, params string[] options)
    {
        string file = Path.Combine(AppContext.BaseDirectory, "plays", "killed", play + ".play");
        return new ProgramProcess(["play", file, "--data", home.Path, .. options], proxy: relay.Address);
    }

    async Task PlayToTheEnd(string play, params string[] options)
    {
        using var game = Start(play, options);
        var (code, output) = await game.Outcome();
        Assert.True(code == 0, output);
    }

    /// <summary>A proxy between the two, which knows when the server has answered and the game has not heard it yet.</summary>
    sealed class Relay : IDisposable
    {
        readonly WebHost host = new(port: 0);
        readonly HttpClient onward = new(new SocketsHttpHandler { UseProxy = false });
        (string Path, Action Meanwhile)? order;

        public Relay() => host.Serve(Pass);

        public string Address => host.Address;

        public int Interruptions { get; private set; }

        /// <summary>The next answer to that path is lost, and this happens in its place.</summary>
        public void Interrupt(string path, Action meanwhile) => order = (path, meanwhile);

        public void Dispose()
        {
            host.Dispose();
            onward.Dispose();
        }

        async Task Pass(HttpContext http)
        {
            using var answer = await Forward(http.Request);
            if (order is var (path, meanwhile) && http.Request.Path == path)
            {
                order = null;
                Interruptions++;
                meanwhile();
                http.Abort();
                return;
            }

            http.Response.StatusCode = (int)answer.StatusCode;
            await answer.Content.CopyToAsync(http.Response.Body);
        }

        async Task<HttpResponseMessage> Forward(HttpRequest request)
        {
            using var copy = new HttpRequestMessage(System.Net.Http.HttpMethod.Parse(request.Method), request.GetEncodedUrl());
            copy.Content = new StreamContent(request.Body);
            foreach (var (name, value) in request.Headers) copy.Headers.TryAddWithoutValidation(name, $"{value}");
            return await onward.SendAsync(copy);
        }
    }
}
