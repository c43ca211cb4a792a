using System.Net.Http;
using System.Net.Sockets;
using Microsoft.AspNetCore.Http;

namespace Quillmoor.Server.Tests;

public sealed class ConnectionTests
{
    const int Most = 24;

    [Fact]
    public async Task A_newcomer_takes_the_place_of_whoever_has_asked_for_nothing_the_longest()
    {
        using var host = new WebHost(port: 0, Most);
        host.Serve(http => http.Response.WriteAsync("hello"));
        using var regular = new HttpClient();
        await regular.GetStringAsync(host.Address);

        // Each has been let in before the next comes: a busy machine might admit them all at once, and call the regular silent.
        List<HttpClient> silent = [];
        for (int i = 0; i < Most * 3; i++)
        {
            silent.Add(new HttpClient());
            Assert.Equal("hello", await silent[^1].GetStringAsync(host.Address));
            Assert.Equal("hello", await regular.GetStringAsync(host.Address));
        }
        using var newcomer = new HttpClient();
        Assert.Equal("hello", await newcomer.GetStringAsync(host.Address));
        foreach (var one in silent) one.Dispose();
    }

    [Fact]
    public async Task Whoever_is_amid_a_request_keeps_the_place()
    {
        var (begun, end) = (new TaskCompletionSource(), new TaskCompletionSource());
        using var host = new WebHost(port: 0, Most);
        host.Serve(async http =>
        {
            begun.SetResult();
            await end.Task;
            await http.Response.WriteAsync("hello");
        });
        using var slow = new HttpClient();
        var answer = slow.GetStringAsync(host.Address);
        await begun.Task;

        List<TcpClient> silent = [];
        for (int i = 0; i < Most; i++) silent.Add(new TcpClient("127.0.0.1", new Uri(host.Address).Port));
        // There is one too many. The first that was let in has to go, and not whoever was there before.
        var cut = await Task.WhenAny(silent.Select(one => one.GetStream().ReadExactlyAsync(new byte[1]).AsTask()));
        await Assert.ThrowsAnyAsync<IOException>(() => cut);
        end.SetResult();
        Assert.Equal("hello", await answer);
        foreach (var one in silent) one.Dispose();
    }

    [Fact]
    public void Of_two_who_took_a_port_at_once_the_later_is_told_that_it_is_taken()
    {
        using var first = new WebHost(port: 0, opensLater: true);
        Assert.Throws<IOException>(() =>
        {
            using var second = new WebHost(new Uri(first.Address).Port, opensLater: true);
            first.Open();
            second.Open();
        });
    }
}
