using System.Globalization;

namespace Quillmoor.Api;

public enum ServerType { Local, Dev, Stg, Prod }

/// <summary>Where the servers are, the session's token, and the keys under which the game writes to them.</summary>
public sealed class NetworkManager : Singleton<NetworkManager>
{
    string[] secondHostPaths = [];

    public Dictionary<HostType, string> Hosts { get; set; } = new() { [HostType.Application] = GameSettings.Current.ApiUrl };

    /// <summary>The file store, with a closing slash.</summary>
    public string Asset { get; private set; } = GameSettings.Current.AssetUrl;

    /// <summary>The first part of the path, if the file store is a bucket in a cloud; empty for one at home.</summary>
    public string BucketName =>
        Uri.TryCreate(Asset, UriKind.Absolute, out var store) && store.Scheme == Uri.UriSchemeHttps && store.Segments is [_, var bucket, ..]
            ? bucket.TrimEnd('/')
            : "";

    /// <summary>The folder of the file store that holds this app's bundles.</summary>
    public string AssetBundleVersion { get; set; } = "0000";

    public string Token { get; private set; } = "";

    /// <summary>In UTC.</summary>
    public DateTime TokenExpiredAt { get; private set; }

    public bool HasExpiredToken => Token.Length > 0 && Time.UtcNow > TokenExpiredAt;

    /// <summary>For the log lines of calls.</summary>
    public RsaEncryptManager EncryptManager { get; } = new();

    /// <summary>For battle results and other values that only the server may read.</summary>
    public RsaEncryptManager ApiParamEncryptManager { get; } = new();

    public static ServerType GetServer() => ServerType.Prod;

    public void SetApplicationHostUrl(string url) => Hosts[HostType.Application] = url;

    public void SetSecondApplicationHostUrl(string url) => Hosts[HostType.SecondApplication] = url;

    /// <summary>The paths that go to the second host, joined by commas without blanks.</summary>
    public void SetSecondGameServerLaunchApi(string apis) => secondHostPaths = apis.Split(',');

    public bool IsSecondHostLaunchApi(string api) => Hosts.ContainsKey(HostType.SecondApplication) && secondHostPaths.Contains(api);

    public void SetAssetUrl(string url) => Asset = url;

    public void SetToken(string token) => Token = token;

    /// <summary>A time without an offset is local. One that can't be read counts as long past, so the next call logs in first.</summary>
    public void SetTokenExpiredAt(string? text) =>
        TokenExpiredAt = !DateTime.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.AdjustToUniversal, out var time) ? default
            : time.Kind == DateTimeKind.Utc ? time
            : time - Stage.Current.Platform.Clock.LocalTimeZone.GetUtcOffset(time);

    public void SetSession(string token, string expiredAt)
    {
        SetToken(token);
        SetTokenExpiredAt(expiredAt);
    }

    internal string UrlOf(ApiPathAttribute endpoint)
    {
        var host = IsSecondHostLaunchApi(endpoint.Path) ? HostType.SecondApplication : endpoint.HostType;
        return Hosts.TryGetValue(host, out string? url) ? url + endpoint.Path
            : throw new InvalidOperationException($"{endpoint.Path} goes to the host {host}, whose address nobody has set.");
    }
}
