using System.Diagnostics;
using Quillmoor.Engine;
using Quillmoor.Screens;
using Quillmoor.Shell;

namespace Quillmoor.Desktop;

/// <summary>How long the player waits after starting the program. Each start is a process of its own, timed from outside.</summary>
sealed class StartMeasure : IMeasure
{
    const int Rounds = 8;
    const string Picture = "picture";
    const string StartButton = "start button";

    public string Name => "start";

    /// <summary>The side of the process that is timed: it prints each stage as it is reached, and quits after the last.</summary>
    public static int Probe(CommandLine line)
    {
        if (line.Flag("--empty")) return ShowEmptyWindow();
        if (line.Flag("--evening")) return MemoryMeasure.EveningProbe();
        if (line.Option("--rest") is { } place) return RestMeasure.Probe(line, place);
        if (line.Flag("--home")) return MemoryMeasure.Probe(line);

        bool hasPicture = false;
        return RunCommand.Run(line, afterFrame: _ =>
        {
            if (!hasPicture) Console.WriteLine(Picture);
            hasPicture = true;
            if (SceneLoader.Current is not TitleScene { IsStarted: true }) return;
            Console.WriteLine(StartButton);
            Stage.Current.Quit();
        });
    }

    public IEnumerable<Figure> Take()
    {
        var data = Directory.CreateTempSubdirectory("quillmoor-");
        try
        {
            // In turn, so that all of them meet the same quiet moments.
            var rounds = Enumerable.Range(0, Rounds)
                .Select(player => (Empty: Time("--empty"), First: StartOf(player), Later: StartOf(player)))
                .ToList();
            double empty = rounds.Min(round => round.Empty[Picture]);
            double picture = rounds.Min(round => round.Later[Picture]);
            double button = rounds.Min(round => round.Later[StartButton]);
            double firstPicture = rounds.Min(round => round.First[Picture]);
            double firstButton = rounds.Min(round => round.First[StartButton]);

            yield return new Figure("start to an empty window of the same libraries", empty, "s");
            yield return new Figure("start to the title picture", picture, "s", AtMost: 1);
            yield return new Figure("  against the empty window", picture / empty, AtMost: 1.5);
            yield return new Figure("start until the start button stands behind the note", button, "s");
            yield return new Figure("  against the empty window", button / empty, AtMost: 4);
            yield return new Figure("very first start, with no files yet, to the title picture", firstPicture, "s", AtMost: 1);
            yield return new Figure("very first start to the start button", firstButton, "s");
            yield return new Figure("  against the empty window", firstButton / empty, AtMost: 4);
        }
        finally
        {
            data.Delete(recursive: true);
        }

        Dictionary<string, double> StartOf(int player) => Time("--data", Path.Combine(data.FullName, $"{player}"));
    }

    static int ShowEmptyWindow()
    {
        using var sandbox = new Sandbox();
        using var window = new GameWindow(Stage.Current, Launch.Title);
        window.Frame(Stage.Current.Step);
        Console.WriteLine(Picture);
        return 0;
    }

    /// <summary>The seconds to each stage of one start.</summary>
    static Dictionary<string, double> Time(params string[] options)
    {
        var start = ThisProgram.With(["probe", .. options]);
        start.RedirectStandardOutput = true;
        var watch = Stopwatch.StartNew();
        using var process = ThisProgram.Start(start);
        Dictionary<string, double> stages = [];
        while (process.StandardOutput.ReadLine() is { } stage) stages.TryAdd(stage, watch.Elapsed.TotalSeconds);
        process.WaitForExit();
        return process.ExitCode == 0 ? stages : throw new WindowException("The game did not get to its title.");
    }
}
