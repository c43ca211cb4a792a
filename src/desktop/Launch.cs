using System.Net.NetworkInformation;
using Quillmoor.Api;
using Quillmoor.Engine;
using Quillmoor.Protocol;
using Quillmoor.Screens;
using Quillmoor.Server;

namespace Quillmoor.Desktop;

/// <summary>The two starting accounts: a first play, and one that owns something of everything.</summary>
enum Account { New, Veteran }

/// <summary>How server and game are started and introduced to each other, the same in a window and in a play.</summary>
static class Launch
{
    public const string Title = "Quillmoor";

    public static readonly string[] Languages = ["en", "ja"];

    /// <summary>The server lives on the game's clock and keeps its files beside the game's.</summary>
    public static ServerSettings ServerSettingsFor(Platform platform) =>
        new(ServerFolderOf(platform.Folders), platform.Folders.ReadOnly, platform.Clock, platform.Seed)
        {
            Report = Log.Error,
            Warn = Log.Warning,
            OpensLater = true,
        };

    public static string ServerFolderOf(Folders profile) => Path.Combine(profile.Data, "server");

    /// <summary>Follows <see cref="Boot.Prepare"/>, which doesn't need the address.</summary>
    public static void Game(GameSettings settings, string serverAddress, string? page)
    {
        if (page is not null) InsistOnPage(page, settings.IsForDevelopers);
        string address = serverAddress.TrimEnd('/');
        Stage.Provide(settings with
        {
            ApiUrl = address,
            AssetUrl = $"{address}/store/",
            IsOnline = () => new Uri(address).IsLoopback || NetworkInterface.GetIsNetworkAvailable(),
        });
        KeyServiceHost.Start();
        Boot.Start(page);
    }

    /// <summary>Gives a device without an account the veteran's key, so that it logs in as any returning player does.</summary>
    public static void HandOverVeteran(LocalServer server)
    {
        var account = SaveData.Instance.UserData;
        if (account.PrivateKeys.Length > 0) return;
        var veteran = server.Veteran();
        account.UserName = veteran.Name;
        account.MainAddress = veteran.Address;
        account.PrivateKeys = [veteran.PrivateKey];
        account.UserId = (int)veteran.UserId;
        SaveData.Instance.SaveNow();
        FirstPlay.PutBehind();
    }

    public static LanguageType LanguageOf(string code) => code == "ja" ? LanguageType.Ja : LanguageType.En;

    static void InsistOnPage(string page, bool isForDevelopers)
    {
        string[] pages = [.. Boot.Pages.Keys, .. DeveloperTools.Pages.Keys];
        if (!pages.Contains(page)) throw new UsageException($"There is no page '{page}'. There are: {string.Join(", ", pages)}.");
        if (DeveloperTools.Pages.ContainsKey(page) && !isForDevelopers) throw new UsageException($"The page '{page}' needs --dev.");
    }
}
