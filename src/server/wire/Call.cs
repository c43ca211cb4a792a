/*
 * Gives the Dispatcher a request's method, path, headers and record. Receive buffers the whole
 * body first, so ReadRecord can parse it without waiting for the network. Input that does not
 * parse becomes a Refusal, which the Dispatcher turns into an error answer.
 */
using System.Globalization;
using System.Text.Json;
using Microsoft.AspNetCore.Http;

namespace Quillmoor.Server;

/// <summary>One request to the game server, wholly received.</summary>
sealed class Call(HttpRequest request, MemoryStream body)
{
    const int LongestStored = 64;

    public string Method => request.Method;

    public string Path => request.Path.Value ?? "";

    public string Token { get; } = ApiHeaders.BearerToken(request.Headers.Authorization);

    /// <summary>
    /// Empty if missing or too long, and then the Dispatcher keeps no answer for a repeated
    /// request.
    /// </summary>
    public string Hash => Stored(ApiHeaders.Hash);

    public string Device => Stored(ApiHeaders.DeviceUniqueId);

    public string ContentKey => ApiHeaders.ContentKey(Token, Device);

    public static async Task<Call> Receive(HttpRequest request)
    {
        var body = new MemoryStream();
        await request.Body.CopyToAsync(body);
        // Copying leaves the position at the end, where the JSON reader would find nothing.
        body.Position = 0;
        return new Call(request, body);
    }

    public object ReadRecord(Type type)
    {
        try
        {
            // A body of the JSON literal null gets this refusal; one without any bytes throws a
            // JsonException instead.
            return (HttpMethods.IsGet(Method) ? ReadQuery(type) : JsonSerializer.Deserialize(body, type, WireJson.Options))
                ?? throw Refusal.Invalid("The request is empty.");
        }
        catch (Exception mistake) when (mistake is JsonException or FormatException or OverflowException)
        {
            throw Refusal.Invalid($"This is no {type.Name}.");
        }
    }

    /// <summary>A header that the server stores. One that is longer than any client's counts as none.</summary>
    string Stored(string header) => request.Headers[header].ToString() is { Length: <= LongestStored } text ? text : "";

    object? ReadQuery(Type type)
    {
        object? record = Activator.CreateInstance(type);
        foreach (var field in type.GetFields())
        {
            // A field that is absent or given twice, as in a=1&a=2, keeps its default.
            if (request.Query[field.Name] is not [string text]) continue;
            // ChangeType cannot turn text into an enum, so enums are read as numbers; a name
            // throws a FormatException.
            field.SetValue(record, field.FieldType.IsEnum
                ? Enum.ToObject(field.FieldType, int.Parse(text, CultureInfo.InvariantCulture))
                : Convert.ChangeType(text, field.FieldType, CultureInfo.InvariantCulture));
        }
        return record;
    }
}
