/*
 * Runs a StandInService on a real HTTPS port, so that the client's own network code is tested too.
 * The constructor starts the host and returns once it listens. Take then records each request in
 * Calls and answers it from Mishaps if one is queued, or else from the service, turning refusals
 * and malformed input into HTTP errors.
 */
using System.Net;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using System.Text.Json;
using System.Text.Json.Nodes;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;

namespace Quillmoor.KeyService.Tests.StandIn;

/// <summary>A <see cref="StandInService"/> behind HTTPS on the loopback address.</summary>
sealed class StandInServer : IAsyncDisposable
{
    /// <summary>The one that the tests' client trusts.</summary>
    public static readonly X509Certificate2 Certificate = NewCertificate();

    readonly StandInService service;
    readonly WebApplication host;

    public StandInServer(StandInService service, X509Certificate2? certificate = null)
    {
        this.service = service;
        var builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions());
        // Port 0 lets the system pick a free one, so several servers can run side by side.
        builder.WebHost.UseKestrelCore()
            .ConfigureKestrel(kestrel => kestrel.Listen(IPAddress.Loopback, 0, port => port.UseHttps(certificate ?? Certificate)));
        builder.WebHost.UseKestrelHttpsConfiguration();
        host = builder.Build();
        host.Run(Take);
        // A constructor cannot await, and Url knows the chosen port only after the start.
        host.StartAsync().GetAwaiter().GetResult();
    }

    public sealed record Call(string Target, Dictionary<string, string> Headers, string Body);

    public string Url => host.Urls.Single() + StandInService.Prefix;

    public List<Call> Calls { get; } = [];

    /// <summary>What answers the next calls in the service's place.</summary>
    public Queue<RequestDelegate> Mishaps { get; } = [];

    /// <summary>
    /// Makes a new key at each call, so a certificate from here other than the shared one is one
    /// that the client does not trust.
    /// </summary>
    public static X509Certificate2 NewCertificate()
    {
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        var request = new CertificateRequest("CN=stand-in", key, HashAlgorithmName.SHA256);
        var names = new SubjectAlternativeNameBuilder();
        // The client connects by IP address, so the certificate has to name that address.
        names.AddIpAddress(IPAddress.Loopback);
        request.CertificateExtensions.Add(names.Build());

        // TLS goes by the real time.
        var now = TimeProvider.System.GetUtcNow();
        using var certificate = request.CreateSelfSigned(now.AddDays(-1), now.AddDays(1));
        // Windows serves only a key that has been through a file.
        return X509CertificateLoader.LoadPkcs12(certificate.Export(X509ContentType.Pkcs12), password: null);
    }

    /// <summary>
    /// Each body answers one call, in order and with status 200, and the service never sees those
    /// calls.
    /// </summary>
    public void AnswerNextWith(params string[] bodies)
    {
        foreach (string body in bodies) Mishaps.Enqueue(http => http.Response.WriteAsync(body));
    }

    public ValueTask DisposeAsync() => host.DisposeAsync();

    async Task Take(HttpContext http)
    {
        var request = http.Request;
        string body = await new StreamReader(request.Body).ReadToEndAsync();
        // Header names ignore case in HTTP, so look-ups in the record must as well.
        var headers =
            request.Headers.ToDictionary(header => header.Key, header => header.Value.ToString(), StringComparer.OrdinalIgnoreCase);
        // Recorded before anything can fail, so Calls also holds the refused ones.
        Calls.Add(new Call($"{request.Method} {request.Path}{request.QueryString}", headers, body));
        if (Mishaps.TryDequeue(out var mishap))
        {
            await mishap(http);
            return;
        }

        try
        {
            // An empty body, as in a GET, and a literal null both become an empty object. The
            // answer is complete before writing starts, so a refusal can still set the status.
            await http.Response.WriteAsJsonAsync(service.Answer(request, JsonNode.Parse(body is "" ? "{}" : body) ?? new JsonObject()));
        }
        catch (Exception error) when (error is Refusal or JsonException or FormatException or CryptographicException)
        {
            // Only a Refusal brings its own status; unreadable JSON, hex or cryptographic input
            // counts as the caller's mistake, 400.
            http.Response.StatusCode = (error as Refusal)?.Status ?? 400;
            await http.Response.WriteAsJsonAsync(new { message = error.Message });
        }
    }
}
