using System.Diagnostics;
using System.Globalization;
using Quillmoor.Engine;
using Quillmoor.Screens;
using Quillmoor.Shell;

namespace Quillmoor.Desktop;

/// <summary>
/// What the game takes from a laptop's battery while nobody touches it, beside the barest window in the same seconds. Its music plays on,
/// into SDL's dummy of a sound card; a real one wakes up more threads each time. Only Linux tells both.
/// </summary>
sealed class RestMeasure : IMeasure
{
    const string Resting = "resting", LeftAlone = "list left alone";
    const int FramesToSettle = 15 * Time.UsualFrameRate, FramesOfLongRest = 80 * Time.UsualFrameRate;
    static readonly TimeSpan Measured = TimeSpan.FromSeconds(10), LongestProbe = TimeSpan.FromMinutes(10);

    /// <summary>Where it rests, with its bounds: percent of a core, and processor time and wake-ups against the bare window.</summary>
    static readonly (string Place, double? Core, double? Processor, double? Wakes)[] Places =
    [
        ("title", null, null, null),
        // Its monsters never rest. It once took 14 % of a core, and half of that is allowed.
        ("home", 7, null, null),
        ("list", null, 2.5, 1.5),
        (LeftAlone, null, 3, 1.2),
        ("hidden", null, 2, 0.7),
    ];

    public string Name => "rest";

    /// <summary>The measured process: it goes to that place, says so, and stays until it is ended.</summary>
    public static int Probe(CommandLine line, string place)
    {
        if (place == "bare")
        {
            Console.WriteLine(Resting);
            BareWindow.Run(Launch.Title, LongestProbe);
            return 0;
        }

        int arrival = 0, settling = place == LeftAlone ? FramesOfLongRest : FramesToSettle;
        bool isHidden = false, isResting = false;
        return RunCommand.Run(line, afterFrame: window =>
        {
            if (Time.UnscaledElapsed > LongestProbe.TotalSeconds) Stage.Current.Quit();
            if (isResting) return;
            if (Time.FrameCount % ProbeHand.FramesBetweenTaps == 0 && !IsAt(place)) arrival = Time.FrameCount;
            if (Time.FrameCount < arrival + settling) return;
            if (place == "hidden" && !isHidden)
            {
                // It settles as long out of sight as the others do in it.
                window.Hide();
                isHidden = true;
                arrival = Time.FrameCount;
                return;
            }
            Console.WriteLine(Resting);
            isResting = true;
        });
    }

    public IEnumerable<Figure> Take()
    {
        if (!OperatingSystem.IsLinux()) yield break;
        var data = Directory.CreateTempSubdirectory("quillmoor-");
        try
        {
            using var bare = new RestingProcess("bare");
            foreach (var (place, core, processor, wakes) in Places)
            {
                var (floor, cost) = Compare(bare, place, data.FullName);
                yield return new Figure($"{place}: processor", 100 * cost.Seconds / Measured.TotalSeconds, "%", AtMost: core);
                yield return new Figure("  against the bare window", cost.Seconds / floor.Seconds, AtMost: processor);
                yield return new Figure("  wake-ups", cost.Wakes / Measured.TotalSeconds, "a second");
                yield return new Figure("  against the bare window", cost.Wakes / floor.Wakes, AtMost: wakes);
            }
        }
        finally
        {
            data.Delete(recursive: true);
        }
    }

    /// <summary>What both take in the same seconds.</summary>
    static (Usage Floor, Usage Cost) Compare(RestingProcess bare, string place, string data)
    {
        using var game = new RestingProcess(place, "--account", "veteran", "--data", data);
        var (bareBefore, gameBefore) = (bare.Usage, game.Usage);
        game.RestOn(Measured);
        return (Usage.Between(bareBefore, bare.Usage), Usage.Between(gameBefore, game.Usage));
    }

    /// <summary>Whether it is there, with nothing left to tap away. Otherwise it goes on.</summary>
    static bool IsAt(string place)
    {
        if (place == "title") return SceneLoader.Current is TitleScene { IsStarted: true };
        bool isForList = place is "list" or LeftAlone;
        if (isForList && SceneLoader.Current is MonsterBoxScene) return true;
        bool isHome = !ProbeHand.TapOnHome() && SceneLoader.Current is MainMenuScene;
        if (isHome && isForList) ProbeHand.Tap("MonsterBox");
        return isHome && !isForList;
    }

    /// <summary>Rests at that place until it is disposed, also when its measure fails.</summary>
    sealed class RestingProcess : IDisposable
    {
        readonly Process process;

        public RestingProcess(string place, params string[] options)
        {
            var start = ThisProgram.With(["probe", "--rest", place, .. options]);
            start.RedirectStandardOutput = true;
            start.Environment["SDL_AUDIO_DRIVER"] = "dummy";
            process = ThisProgram.Start(start);
            if (process.StandardOutput.ReadLine() == Resting) return;
            Dispose();
            throw new WindowException($"The game did not come to rest at the {place}.");
        }

        public Dictionary<string, Usage> Usage => RestMeasure.Usage.Of(process);

        public void RestOn(TimeSpan time) => process.WaitForExit(time);

        public void Dispose()
        {
            process.Kill();
            process.WaitForExit();
            process.Dispose();
        }
    }

    /// <summary>What a thread has taken since its start.</summary>
    readonly record struct Usage(double Seconds, double Wakes)
    {
        const string Sleeps = "voluntary_ctxt_switches:";

        /// <summary>By thread, as some end while others are measured.</summary>
        public static Dictionary<string, Usage> Of(Process process)
        {
            Dictionary<string, Usage> threads = [];
            foreach (string thread in Directory.GetDirectories($"/proc/{process.Id}/task"))
            {
                try
                {
                    string nanoseconds = File.ReadAllText(Path.Combine(thread, "schedstat")).Split(' ')[0];
                    string sleeps = File.ReadLines(Path.Combine(thread, "status"))
                        .First(line => line.StartsWith(Sleeps, StringComparison.Ordinal));
                    threads[thread] = new Usage(Number(nanoseconds) / 1e9, Number(sleeps[Sleeps.Length..]));
                }
                catch (IOException)
                {
                    // It has just ended.
                }
            }
            return threads;
        }

        public static Usage Between(Dictionary<string, Usage> before, Dictionary<string, Usage> after) => new(
            after.Sum(thread => thread.Value.Seconds - before.GetValueOrDefault(thread.Key).Seconds),
            after.Sum(thread => thread.Value.Wakes - before.GetValueOrDefault(thread.Key).Wakes));

        static double Number(string text) => double.Parse(text, CultureInfo.InvariantCulture);
    }
}
