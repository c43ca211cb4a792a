using static Quillmoor.Api.Caches;

namespace Quillmoor.Shell;

/// <summary>The addresses of the pages about the game.</summary>
static class Links
{
    public static string OfficialSite => Master.GetOperationConfigString("OFFICIAL_SITE_URL");

    public static string SocialPage => Master.GetOperationConfigString("X_WEB_URL");

    public static string Blog => GameSettings.Current.BlogUrl ?? OfficialSite;

    public static string Faq => GameSettings.Current.FaqUrl ?? OwnPage("faq");

    public static string AboutTokens => GameSettings.Current.WebSiteUrl is { } site ? site + "/home/" : OwnPage("tokens");

    /// <summary>The contact form, told what the player would otherwise have to type.</summary>
    public static string Contact
    {
        get
        {
            var device = Stage.Current.Platform.Device;
            return Master.GetOperationConfigString(PlayerLanguage.Chosen == LanguageType.Ja ? "contact_url_jp" : "contact_url_en")
                + $"?device={Uri.EscapeDataString(device.Model)}&os={Uri.EscapeDataString(device.System)}"
                + $"&language={Language}"
                + $"&userid={Uri.EscapeDataString(SaveData.Instance.UserData.MainAddress.ToLowerInvariant())}"
                + $"&appversion={device.AppVersion}";
        }
    }

    static string Language => PlayerLanguage.Chosen == LanguageType.Ja ? "Japanese" : "English";

    static string OwnPages => NetworkManager.Instance.Asset + "pages/";

    public static string SocialPageIn(LanguageType language) =>
        (language == LanguageType.En ? GameSettings.Current.EnglishSocialUrl : GameSettings.Current.JapaneseSocialUrl) ?? SocialPage;

    public static string LegalPage(string name) =>
        $"{GameSettings.Current.LegalPagesUrl ?? OwnPages}{PlayerLanguage.AssetVariant(name)}.html";

    public static string Article(int id)
    {
        var network = NetworkManager.Instance;
        string reader = Uri.EscapeDataString(network.ApiParamEncryptManager.ParamEncrypt($"{User.User.id}"));
        var server = new UriBuilder(network.Hosts[HostType.Application]);
        server.Path = $"{server.Path.Replace("/api", "").TrimEnd('/')}/article/show/v2/{id}";
        return $"{server.Uri}?id={reader}";
    }

    /// <summary>For the browser, which is handed only this language.</summary>
    static string OwnPage(string name) => $"{OwnPages}{name}.html?language={Language}";
}
