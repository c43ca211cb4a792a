namespace Quillmoor.Api;

/// <summary>Writes the two encrypted lines of each attempt, away from the game's thread.</summary>
static class ApiLog
{
    public static void Request(string path) => Write(IapLogRedactor.FormatRequest(path));

    public static void Response(string path, WebExchange exchange) =>
        Write(IapLogRedactor.FormatResponse(path, exchange.ResponseCode, exchange.Body, exchange.Elapsed));

    static void Write(string line)
    {
        var encryptor = NetworkManager.Instance.EncryptManager;
        // No job: nothing in the game waits for a log line.
        if (encryptor.IsInited) Task.Run(() => Log.Info(encryptor.Encrypt(line)));
    }
}

/// <summary>The log's lines about calls. They name the path, and never a query, a body or a token.</summary>
public static class IapLogRedactor
{
    public static string SanitizePath(string? path) => path?.Split('?', '#')[0] ?? "";

    public static string FormatRequest(string path) => $"[HTTP] Request path={SanitizePath(path)}";

    public static string FormatResponse(string path, long statusCode, byte[]? responseData, TimeSpan elapsed) =>
        $"[HTTP][{elapsed.TotalSeconds:F2}s][{responseData?.Length ?? 0}byte] Response path={SanitizePath(path)} status={statusCode}";

    public static string FormatRefusal(string path, ApiResponse refusal) =>
        $"[HTTP] ERROR {(StatusCode)refusal.status} path={SanitizePath(path)} {(ErrorType)refusal.type} {refusal.code}: {refusal.message}";

    public static string FormatTransportFailure(string path, WebExchange exchange) =>
        $"[HTTP] {exchange.Result} path={SanitizePath(path)}: {exchange.Error}";

    public static string FormatParseError(string path) => $"[HTTP] Parse error path={SanitizePath(path)}";

    public static string FormatDataProcessingError(string path) => $"[HTTP] Data processing error path={SanitizePath(path)}";
}
