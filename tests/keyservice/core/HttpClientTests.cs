using System.Net.Http;
using HalvikInc.Nimbrel.Sdk.Models;
using HalvikInc.Nimbrel.Sdk.Utils;
using Microsoft.AspNetCore.Http;

namespace Quillmoor.KeyService.Tests;

public class HttpClientTests : SdkTest
{
    DefaultNimbrelHttpClient Client => new(Server.Url, StandInService.ApiKey);

    [Theory]
    [InlineData(" ")]
    [InlineData("/api")]
    [InlineData("http://127.0.0.1")]
    [InlineData("https://wren@a.example")]
    [InlineData("https://@a.example")]
    [InlineData("https://a.example/?b")]
    [InlineData("https://a.example/#b")]
    [InlineData("https://a.example/b%2Fc")]
    [InlineData("https://a.example/%2e%2e")]
    [InlineData("https://a.example/b c")]
    public void A_doubtful_base_is_refused(string url) =>
        Assert.Equal("baseUrl", Assert.Throws<ArgumentException>(() => DefaultNimbrelHttpClient.ValidateBaseUri(url)).ParamName);

    [Theory]
    [InlineData("b/c?d=%2F", "https://a.example/api/b/c?d=%2F")]
    [InlineData("/b", "https://a.example/api/b")]
    [InlineData("b?c=d:e", "https://a.example/api/b?c=d:e")]
    [InlineData("//other.example/b", "must be a relative URI")]
    [InlineData("https://a.example/api/b", "must be a relative URI")]
    [InlineData("/https://other.example", "must be a relative URI")]
    [InlineData(@"b\c", "must be a relative URI")]
    [InlineData("../api-2/b", "must remain within")]
    [InlineData("%2e%2e/b", "must remain within")]
    [InlineData("b/..%2f..%2fc", "must remain within")]
    public void An_endpoint_stays_below_the_base(string endpoint, string outcome)
    {
        foreach (string url in new[] { "https://a.example/api", "https://a.example/api/" })
        {
            var client = new DefaultNimbrelHttpClient(url, "key");
            // The outcome column has two uses: text beginning with "https" is the URI expected,
            // anything else is part of the exception's message.
            if (outcome.StartsWith("https")) Assert.Equal(outcome, client.BuildUri(endpoint).AbsoluteUri);
            else Fails<ArgumentException>(outcome, () => client.BuildUri(endpoint));
        }
    }

    [Fact]
    public async Task A_request_is_sent_as_the_service_expects_it()
    {
        // Two answers are queued, one for each post below, so the order of the calls matters. The
        // second is empty and must come back as null rather than as a parsing error.
        Server.AnswerNextWith("""{"otpId":"7","new":1}""", "");
        var answer = await Client.PostAsync<CompleteOtpLoginRequest, InitOtpLoginResponse>("a", new() { Email = "b" });
        Assert.Null(await new DefaultNimbrelHttpClient(Server.Url, "").PostAsync<InitOtpLoginResponse>("c", Header("User-Agent", "Own/1")));

        var (first, second) = (Server.Calls[0], Server.Calls[1]);
        Assert.Equal("7", answer?.OtpId);
        // The server's URL already carries the path "/tenant", which is why endpoint "a" arrives
        // as "/tenant/a". The unset signup flag is still written out, as false.
        Assert.Equal(("POST /tenant/a", """{"email":"b","signup":false}"""), (first.Target, first.Body));
        Assert.Equal(("application/json", "HalvikInc.Nimbrel.Sdk/1.0.3"), (first.Headers["Content-Type"], first.Headers["User-Agent"]));
        // A caller's own User-Agent replaces the default, and an empty API key leaves its header
        // out altogether.
        Assert.Equal(("", "Own/1", false), (second.Body, second.Headers["User-Agent"], second.Headers.ContainsKey("X-API-KEY")));
    }

    [Theory]
    [InlineData("redirect", "SDK_HTTP_ERROR", "HTTP 302: Found", 302)]
    [InlineData("broken", "SDK_INVALID_RESPONSE", "Failed to parse JSON response: ", 200)]
    [InlineData("number as text", "SDK_INVALID_RESPONSE", "Failed to parse JSON response: ", 200)]
    [InlineData("unknown character set", "SDK_INVALID_RESPONSE", "Failed to parse JSON response: ", 200)]
    [InlineData("oversized", "SDK_NETWORK_ERROR", "Network request failed: ", null)]
    [InlineData("cut off", "SDK_NETWORK_ERROR", "Network request failed: ", null)]
    public async Task A_bad_answer_ends_in_its_code(string mishap, string code, string message, int? status)
    {
        // The handler runs when the request arrives. Redirect, character set and length have to be
        // set before the body is written, because headers can't change once the response has
        // started.
        Server.Mishaps.Enqueue(http =>
        {
            if (mishap == "redirect") http.Response.Redirect($"{Server.Url}/elsewhere");
            if (mishap == "unknown character set") http.Response.ContentType = "text/html; charset=moorish";
            // A hundred bytes are promised and one is written, so the client sees the connection
            // end in the middle of the body.
            if (mishap == "cut off") http.Response.ContentLength = 100;
            // The oversized answer is valid JSON, two characters longer than the limit, so it can
            // fail by its length but not by its content.
            return http.Response.WriteAsync(mishap switch
            {
                "number as text" => """{"accountIndex":"1"}""",
                "oversized" => "{}" + new string(' ', DefaultNimbrelHttpClient.LargestAnswer),
                _ => "{",
            });
        });

        var error = await FailsWith(code, message, () => Client.GetAsync<AccountResponse>("a?b"));
        // An answer that arrived is described in ApiResponse, with its endpoint stripped of the
        // query: "a?b" is reported as "/tenant/a". The two network failures have no status to
        // tell, so ApiResponse gives null for both.
        Assert.Equal((status, status is null ? null : "/tenant/a"), (error.ApiResponse?.HttpStatusCode, error.ApiResponse?.Endpoint));
        // One call in all shows that the redirect was not followed and that a failure is not tried
        // again.
        Assert.Single(Server.Calls);
    }

    [Fact]
    public async Task A_server_with_an_unknown_certificate_hears_nothing()
    {
        await using var impostor = new StandInServer(Service, StandInServer.NewCertificate());
        var client = new DefaultNimbrelHttpClient(impostor.Url, StandInService.ApiKey);
        await FailsWith("SDK_NETWORK_ERROR", "Network request failed: ", () => client.GetAsync<AccountResponse>("a"));
        // The connection must fail during the TLS handshake, before the API key in the request's
        // header could go out.
        Assert.Empty(impostor.Calls);
    }

    [Fact]
    public async Task A_time_out_is_an_error_and_a_cancellation_is_not()
    {
        using var connection = new HttpClient(new Silence()) { Timeout = TimeSpan.FromMilliseconds(20) };
        var client = new DefaultNimbrelHttpClient("https://a.example", "key", connection);
        await FailsWith("SDK_NETWORK_ERROR", "Request timed out: ", () => client.GetAsync<AccountResponse>("a"));
        // The token is cancelled from the start, so the exception has to reach the caller as a
        // cancellation and not be wrapped as a network error.
        await Assert.ThrowsAnyAsync<OperationCanceledException>(() => client.GetAsync<AccountResponse>("a", null, new(canceled: true)));
    }

    [Fact]
    public async Task What_cannot_be_sent_safely_is_not_sent()
    {
        // The line break would start a second header if the value were written out as it is.
        var forged = Header("Authorization", "Bearer secret\r\nX-Admin: 1");
        var error = await FailsWith("SDK_INVALID_ARGUMENT", "Header Authorization", () => Client.GetAsync<AccountResponse>("a", forged));
        await FailsWith(
            "SDK_INVALID_ARGUMENT", "Type Uri is not registered", () => Client.PostAsync<Uri, string>("a", new Uri(Server.Url)));

        // The message may name the header but must not repeat its value, since error texts tend to
        // end up in logs.
        Assert.DoesNotContain("secret", error.Message);
        Assert.Empty(Server.Calls);
    }

    static Dictionary<string, string> Header(string name, string value) => new() { [name] = value };

    /// <summary>
    /// Never answers: the inner task is never completed, so the wait ends when HttpClient's
    /// time-out or the caller cancels the token.
    /// </summary>
    sealed class Silence : HttpMessageHandler
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellation) =>
            new TaskCompletionSource<HttpResponseMessage>().Task.WaitAsync(cancellation);
    }
}
