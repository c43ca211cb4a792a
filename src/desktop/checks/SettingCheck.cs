using Quillmoor.Api;
using Quillmoor.DataBind;
using Quillmoor.Protocol;

namespace Quillmoor.Desktop;

/// <summary>The values of OperationConfig.csv: its switches, and the pages of advice that it lists.</summary>
sealed class SettingCheck : IContentCheck
{
    static readonly string[] BeginningsOfSwitches = ["enable", "disable", "hide"];
    static readonly string[] Languages = ["_ja", "_en"];

    public string Name => "settings";

    public IEnumerable<string> Mistakes() => MistakesIn(Path.Combine(ContentSource.Folder, "tables"));

    public static IEnumerable<string> MistakesIn(string tableFolder)
    {
        var settings = new TableFolder(tableFolder).Read<OperationConfigModel>("OperationConfig");
        return from row in settings
               from problem in ProblemsOf(row)
               select settings.Mistake(row, problem).Message;
    }

    static IEnumerable<string> ProblemsOf(OperationConfigModel row)
    {
        bool isSwitch = Array.Exists(BeginningsOfSwitches, start => row.key.StartsWith(start, StringComparison.OrdinalIgnoreCase));
        if (isSwitch && !bool.TryParse(row.value, out _)) yield return $"{row.key} is '{row.value}'; it must be True or False.";
        if (!row.key.Contains("_assets_") || row.value == "") yield break;

        foreach (string page in row.value.Split(','))
        {
            if (!TextStringManager.Instance.Has("Tutorial_" + page)) yield return $"there is no text Tutorial_{page}.";
            foreach (string language in Languages)
                if (ViewCheck.MissingPicture($"tutorial/{page}{language}") is { } missing) yield return missing;
        }
    }
}
