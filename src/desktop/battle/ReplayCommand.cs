using System.Data.Common;
using System.Globalization;
using Quillmoor.Battle;
using Quillmoor.Engine;
using Quillmoor.Server;

namespace Quillmoor.Desktop;

/// <summary>Tells a replay as text: one from a file, or one that a server has kept.</summary>
static class ReplayCommand
{
    public const string Usage = "--replay FILE | --replay list|latest|NUMBER [--data SERVER-DIR]";

    public static int Run(string which, CommandLine line, TextWriter output)
    {
        string folder = line.Option("--data") ?? Launch.ServerFolderOf(Folders.OfSystem(Launch.Title).Sub("new"));
        line.End();
        try
        {
            if (which == "list") List(Replays.In(folder), output);
            else output.Write(ReplayReader.Read(TextOf(which, folder)));
            return 0;
        }
        catch (Exception trouble) when (trouble is InvalidDataException or IOException or UnauthorizedAccessException or DbException)
        {
            Console.Error.WriteLine($"{which}: {trouble.Message}");
            return 1;
        }
    }

    static void List(List<StoredReplay> replays, TextWriter output)
    {
        if (replays.Count == 0) output.WriteLine("The server has no replays yet.");
        foreach (var replay in replays)
            output.WriteLine($"{replay.Id,6}  {replay.ReceivedAt:yyyy-MM-dd HH:mm} UTC  player {replay.PlayerId}  {replay.Kind}");
    }

    static string TextOf(string which, string folder)
    {
        bool isNumber = long.TryParse(which, CultureInfo.InvariantCulture, out long id);
        if (!isNumber && which != "latest") return File.ReadAllText(which);
        return Replays.In(folder).Find(replay => !isNumber || replay.Id == id)?.Text
            ?? throw new InvalidDataException("The server has no such replay.");
    }
}
