namespace Quillmoor.Screens;

/// <summary>The pages that explain ranked matches. The settings may bring newer ones than those built in.</summary>
static class PvpTips
{
    const string SeenKey = "PvPTutorial";

    static int Version => TipVersions.GetCurrent("pvp_tutorial_version_info");

    public static Context? Open() => Open(Version);

    /// <summary>Each version opens by itself once on a device.</summary>
    public static Context? OpenIfNew()
    {
        int version = Version;
        if (Preferences.GetInt(SeenKey) >= version) return null;

        Preferences.SaveInt(SeenKey, version);
        return Open(version);
    }

    static Context? Open(int version)
    {
        string pages = Caches.Master.GetOperationConfigString($"pvp_tutorial_assets_v{version}");
        return Hub.OpenTutorialDialog(pages == "" ? Enum.GetNames<PvPTutorialContent>() : pages.Split(','));
    }
}
