using System.Globalization;
using Quillmoor.Engine;
using Quillmoor.Screens;
using Quillmoor.Shell;

namespace Quillmoor.Desktop;

/// <summary>What the game holds at the veteran's home, server and libraries included, started as a player starts it.</summary>
sealed class MemoryMeasure : IMeasure
{
    const int FramesAtHome = 10 * Time.UsualFrameRate, MostFrames = 90 * Time.UsualFrameRate;

    /// <summary>Quests of many lands and enemies, each with pictures of its own. After twice as many the home holds little more.</summary>
    static readonly int[] Evening = [1, 3, 5, 8, 10, 12, 15, 18, 20, 22, 24, 28];
    const int RoadBeyond = 30;

    public string Name => "memory";

    /// <summary>The measured process: it taps its way home, stays a while, and prints the resident bytes of each frame there.</summary>
    public static int Probe(CommandLine line)
    {
        int lastTap = 0;
        List<long> atHome = [];
        return RunCommand.Run(line, afterFrame: _ =>
        {
            if (Time.FrameCount % ProbeHand.FramesBetweenTaps == 0 && ProbeHand.TapOnHome()) lastTap = Time.FrameCount;
            bool hasRested = Time.FrameCount > lastTap + FramesAtHome && SceneLoader.Current is MainMenuScene;
            if (SceneLoader.Current is MainMenuScene) atHome.Add(Environment.WorkingSet);
            if (hasRested) atHome.ForEach(Console.WriteLine);
            if (hasRested || Time.FrameCount > MostFrames) Stage.Current.Quit();
        });
    }

    /// <summary>The same after an evening of battles, which pass as fast as they can be drawn.</summary>
    public static int EveningProbe()
    {
        using var game = new TestGame(new PlaySetup { Account = Account.Veteran }, Showing.InWindowAtFullSpeed);
        game.GoHome();
        game.Server.Player.ClearRoadBefore(RoadBeyond);
        foreach (int quest in Evening) game.FightAndLeave(quest);
        SystemManager.Instance.BackToHome();
        game.WaitUntil("the home", () => SceneLoader.Current is MainMenuScene && !SystemManager.Instance.FadeController.IsCovering);
        for (int frame = 0; frame < FramesAtHome; frame++)
        {
            game.Steps();
            Console.WriteLine(Environment.WorkingSet);
        }
        return 0;
    }

    public IEnumerable<Figure> Take()
    {
        var data = Directory.CreateTempSubdirectory("quillmoor-");
        try
        {
            foreach (string start in (string[])["the very first start", "a later start"])
            {
                foreach (var figure in AtHomeAfter(start, "--home", "--account", "veteran", "--data", data.FullName)) yield return figure;
            }
            foreach (var figure in AtHomeAfter($"{Evening.Length} battles", "--evening")) yield return figure;
        }
        finally
        {
            data.Delete(recursive: true);
        }
    }

    static IEnumerable<Figure> AtHomeAfter(string what, params string[] probe)
    {
        double[] frames = Megabytes(probe);
        yield return new Figure($"resident at home after {what}", frames[^1], "MB", AtMost: 220);
        yield return new Figure("  the most in any frame there", frames.Max(), "MB", AtMost: 220);
    }

    static double[] Megabytes(string[] probe)
    {
        var start = ThisProgram.With(["probe", .. probe]);
        start.RedirectStandardOutput = true;
        using var process = ThisProgram.Start(start);
        string[] printed = process.StandardOutput.ReadToEnd().Split(Environment.NewLine, StringSplitOptions.RemoveEmptyEntries);
        process.WaitForExit();
        return printed.Length > 0
            ? [.. printed.Select(bytes => long.Parse(bytes, CultureInfo.InvariantCulture) / 1e6)]
            : throw new WindowException("The game did not get to its home.");
    }
}
