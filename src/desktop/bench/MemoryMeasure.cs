using System.Globalization;
using Quillmoor.Engine;
using Quillmoor.Screens;
using Quillmoor.Shell;

namespace Quillmoor.Desktop;

/// <summary>What the game holds at the veteran's home, server and libraries included, started as a player starts it.</summary>
sealed class MemoryMeasure : IMeasure
{
    const int FramesBetweenTaps = 15, FramesAtHome = 10 * Time.UsualFrameRate, MostFrames = 90 * Time.UsualFrameRate;

    static readonly string[] WayHome = ["Greeting", "Start", "Splash"];

    public string Name => "memory";

    /// <summary>The measured process: it taps its way home, stays a while, and prints the resident bytes of each frame there.</summary>
    public static int Probe(CommandLine line)
    {
        int lastTap = 0;
        List<long> atHome = [];
        return RunCommand.Run(line, afterFrame: () =>
        {
            if (Time.FrameCount % FramesBetweenTaps == 0 && TapOn()) lastTap = Time.FrameCount;
            bool hasRested = Time.FrameCount > lastTap + FramesAtHome && SceneLoader.Current is MainMenuScene;
            if (SceneLoader.Current is MainMenuScene) atHome.Add(Environment.WorkingSet);
            if (hasRested) atHome.ForEach(Console.WriteLine);
            if (hasRested || Time.FrameCount > MostFrames) Stage.Current.Quit();
        });
    }

    public IEnumerable<Figure> Take()
    {
        var data = Directory.CreateTempSubdirectory("quillmoor-");
        try
        {
            foreach (string start in (string[])["the very first start", "a later start"])
            {
                double[] frames = Megabytes(data);
                yield return new Figure($"resident at home after {start}", frames[^1], "MB", AtMost: 250);
                yield return new Figure("  the most in any frame there", frames.Max(), "MB", AtMost: 250);
            }
        }
        finally
        {
            data.Delete(recursive: true);
        }
    }

    static bool TapOn()
    {
        var things = WayHome.SelectMany(name => Eyes.Candidates(new Target(TargetKind.Name, name)));
        if (things.Select(Hand.Reach).FirstOrDefault(point => point is not null) is not { } point) return false;
        Stage.Service<Pointer>().Press(point);
        Stage.Service<Pointer>().Release(point);
        return true;
    }

    static double[] Megabytes(DirectoryInfo data)
    {
        var start = ThisProgram.With(["probe", "--home", "--account", "veteran", "--data", data.FullName]);
        start.RedirectStandardOutput = true;
        using var process = ThisProgram.Start(start);
        string[] printed = process.StandardOutput.ReadToEnd().Split(Environment.NewLine, StringSplitOptions.RemoveEmptyEntries);
        process.WaitForExit();
        return printed.Length > 0
            ? [.. printed.Select(bytes => long.Parse(bytes, CultureInfo.InvariantCulture) / 1e6)]
            : throw new WindowException("The game did not get to its home.");
    }
}
