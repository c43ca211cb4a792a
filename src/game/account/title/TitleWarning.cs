/*
 * Show returns null, and opens nothing, unless the settings are international and the present
 * moment lies within the configured period, both ends included.
 */
namespace Quillmoor.Screens;

/// <summary>A notice for players outside Japan, which the operation config gives as "start,end,text".</summary>
static class TitleWarning
{
    const string Key = "TITLE_WARNING_MESSAGE";

    public static IWait? Show() => GameSettings.Current.IsInternational && TextOf(Caches.Master.GetOperationConfigString(Key)) is { } text
        ? ShellServices.Open(new CommonDialogParameter { text = text })
        : null;

    static string? TextOf(string setting)
    {
        // At most three parts, so the text may hold commas: "a,b,Hello, you" gives "Hello, you".
        // With fewer parts there is no notice and no log entry.
        if (setting.Split(',', 3) is not [var from, var until, var text]) return null;
        if (WireTime.Parse(from) is { } start && WireTime.Parse(until) is { } end)
            return start <= Time.UtcNow && Time.UtcNow <= end ? text.Replace("<NewLine>", "\n") : null;

        Log.Warning($"{Key} has a date that can't be read: {from},{until}");
        return null;
    }
}
