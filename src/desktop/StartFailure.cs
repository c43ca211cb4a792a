using System.Data.Common;
using Quillmoor.Api;
using Quillmoor.Engine;
using Quillmoor.Protocol;
using Quillmoor.Server;
using Quillmoor.Shell;
using Quillmoor.Storage;

namespace Quillmoor.Desktop;

/// <summary>Says in a window why the game can't start: whoever starts it from a desktop has no console.</summary>
static class StartFailure
{
    // The file of all other texts may be what is missing.
    const string Incomplete = "Some of the game's own files are missing or damaged. Please install it again.";
    const string IncompleteInJapanese = "ゲームのファイルが足りないか、壊れています。インストールし直してください。";

    public static bool IsOfFiles(Exception trouble) => trouble is IOException or UnauthorizedAccessException or TableException or DbException;

    /// <summary>Returns when the player has read it.</summary>
    public static void Show(Exception trouble, string dataFolder, string language)
    {
        string incomplete = language == "ja" ? IncompleteInJapanese : Incomplete;
        if (trouble is MissingFilesException)
        {
            // Without them, the game's own dialog may have no words, and not even know it.
            SystemMessage.Show(Launch.Title, incomplete);
            return;
        }

        // The player's folder is what can't be used.
        string scratch = Path.Combine(Path.GetTempPath(), $"quillmoor-{Guid.NewGuid():N}");
        var platform = new Platform { Clock = TimeProvider.System, Folders = Folders.Under(scratch) };
        try
        {
            using var stage = new Stage(platform with { Device = platform.Device with { Language = language } });
            using var window = new GameWindow(stage, Launch.Title);
            using var signals = new StopSignals(stage.Quit);
            Explain(trouble, dataFolder);
            window.Run();
        }
        catch (Exception obstacle) when (obstacle is not WindowException)
        {
            // The dialog is made of views and texts like any other.
            SystemMessage.Show(Launch.Title, IsOfFiles(obstacle) ? obstacle.Message : incomplete);
        }
        if (Directory.Exists(scratch)) Directory.Delete(scratch, recursive: true);
    }

    /// <summary>Fills an empty stage, and ends it with the button.</summary>
    public static void Explain(Exception trouble, string dataFolder)
    {
        Boot.ShowFirstPicture();
        Boot.Prepare();
        SystemManager.Instance.OpenCommonDialog(new()
        {
            title = Texts.Get("NO_START_TITLE"),
            text = Reason(trouble, dataFolder),
            ok = Texts.Get("CLOSE"),
            selectOk = Stage.Current.Quit,
            isTrouble = true,
        });
    }

    static string Reason(Exception trouble, string dataFolder) => trouble switch
    {
        FolderInUseException => Texts.Get("NO_START_RUNNING"),
        NewerSaveException => Texts.Get("NO_START_NEWER"),
        DamagedSaveException => $"{Texts.Get("NO_START_DAMAGED")}\n{dataFolder}",
        TableException or SettingsException => $"{Texts.Get("NO_START_CONTENT")}\n{trouble.Message}",
        _ when DiskTroubles.Of(trouble) is DiskTrouble.Failing => $"{Texts.Get("NO_START_FAILING")}\n{dataFolder}",
        _ when DiskTroubles.Of(trouble) is DiskTrouble.Locked || SafeFile.IsHeld(trouble) => $"{Texts.Get("NO_START_LOCKED")}\n{dataFolder}",
        _ when IsOfFiles(trouble) => $"{Texts.Get("NO_START_DISK")}\n{dataFolder}",
        _ => $"{Texts.Get("NO_START_UNFORESEEN")}\n{Path.Combine(dataFolder, LogFile.Name)}",
    };
}
