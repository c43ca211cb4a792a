using System.Diagnostics;
using Quillmoor.Art;
using Quillmoor.Protocol;

namespace Quillmoor.Desktop;

/// <summary>The commands that draw: one for the build, one for the designer's eye.</summary>
static class ArtCommands
{
    const string CacheVariable = "QUILLMOOR_ART_CACHE";

    public static int Pack(CommandLine line)
    {
        if (line.Rest() is not [{ Length: > 0 } folder]) throw new UsageException("pack needs a folder.");
        var watch = Stopwatch.StartNew();
        return InStudio(studio =>
        {
            var report = studio.Pack(folder, Environment.GetEnvironmentVariable(CacheVariable));
            ProgramIcon.Write(Path.Combine(folder, "icon.ico"), File.ReadAllBytes(Path.Combine(folder, "builtin", "title", "icon.png")));
            double seconds = watch.Elapsed.TotalSeconds;
            Console.WriteLine($"Packed {report.Files} files in {seconds:F1} s: {report.Written} new, {report.Removed} gone.");
        });
    }

    public static int Sheets(CommandLine line)
    {
        string folder = line.Option("--out") ?? Path.Combine("artifacts", "sheets");
        var beginnings = line.Rest();
        return InStudio(studio =>
        {
            var files = studio.WriteSheets(folder, beginnings);
            if (files.Count == 0) throw new UsageException($"No picture's name begins with {string.Join(" or ", beginnings)}.");
            foreach (string file in files) Console.WriteLine(file);
        });
    }

    static int InStudio(Action<Studio> work)
    {
        try
        {
            work(new Studio(ContentSource.Folder));
            return 0;
        }
        catch (Exception mistake) when (mistake is TableException or InvalidDataException)
        {
            // In this form the build shows it as an error of its own.
            Console.Error.WriteLine($"error: {mistake.Message}");
            return 1;
        }
    }
}
