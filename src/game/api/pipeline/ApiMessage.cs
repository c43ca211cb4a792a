using System.Text.Json;

namespace Quillmoor.Api;

/// <summary>One attempt of a call as HTTP: address, headers and body.</summary>
sealed class ApiMessage(ApiBase api, byte[] requestJson, bool isRepeat)
{
    // Read once: another call may log in anew while this one is under way, and the answer is sealed for the token that was sent.
    public string Token { get; } = api.Declaration.Authrized ? NetworkManager.Instance.Token : "";

    readonly string deviceId = Stage.Current.Platform.Device.Id;

    public string ContentKey => ApiHeaders.ContentKey(Token, deviceId);

    public WebMessage ToHttp()
    {
        string url = NetworkManager.Instance.UrlOf(api.Declaration);
        return new WebMessage(api.Medhod == HttpMethod.GET ? $"{url}?{Query()}" : url)
        {
            Method = api.Medhod,
            Body = api.Medhod == HttpMethod.POST ? requestJson : [],
            Headers = [.. ApiRequestHeaders.Of(api, Token, deviceId, isRepeat)],
        };
    }

    string Query()
    {
        using var request = JsonDocument.Parse(requestJson);
        return string.Join('&', request.RootElement.EnumerateObject().Select(pair => $"{Escape(pair.Name)}={Escape(TextOf(pair.Value))}"));
    }

    static string TextOf(JsonElement value) => value.ValueKind == JsonValueKind.String ? value.ToString() : value.GetRawText();

    static string Escape(string text) => string.Join(',', text.Split(PackedList.QuerySeparator).Select(Uri.EscapeDataString));
}
