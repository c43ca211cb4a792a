namespace Quillmoor.Shell;

/// <summary>Pages of advice that the settings list by version. Each version shows once on a device.</summary>
/// <param name="VersionsKey">The setting that says which version follows which quest, and from when on.</param>
/// <param name="PagesKey">With the version behind it, the setting that names the pages.</param>
/// <param name="SeenKey">The preference that holds the highest version seen.</param>
public sealed record TipPages(string VersionsKey, string PagesKey, string SeenKey)
{
    /// <summary>On keeping the account safe.</summary>
    public static readonly TipPages Password = new("password_tips_version_info", "password_tips_assets_v", "PasswordTips");

    /// <summary>On event dungeons.</summary>
    public static readonly TipPages Events = new("quest_event_tutorial_version_info", "quest_event_tutorial_assets_v", "QuestEventTutorial");

    /// <summary>The pages that are due after that quest, or after any if none is named. From now on they count as seen.</summary>
    public string[] TakeUnseen(int? questId = null)
    {
        var versions = TipVersions.GetCurrentById(VersionsKey).Where(entry => questId is null || entry.Key == questId);
        return Take(versions.Select(entry => entry.Value).DefaultIfEmpty().Max(), countsWithoutPages: false);
    }

    /// <summary>For versions that follow no quest: the pages of the present one, which then counts as seen even if it has none.</summary>
    public string[] TakeCurrent() => Take(TipVersions.GetCurrent(VersionsKey), countsWithoutPages: true);

    string[] Take(int version, bool countsWithoutPages)
    {
        if (version <= Preferences.GetInt(SeenKey)) return [];

        string pages = Caches.Master.GetOperationConfigString($"{PagesKey}{version}");
        if (pages != "" || countsWithoutPages) Preferences.SaveInt(SeenKey, version);
        return pages == "" ? [] : pages.Split(',');
    }
}
