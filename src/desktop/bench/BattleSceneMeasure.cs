using System.Runtime;
using Quillmoor.Engine;
using Quillmoor.Screens;

namespace Quillmoor.Desktop;

/// <summary>A quest battle with every effect shown: what its frames cost, and what ten of them leave behind.</summary>
sealed class BattleSceneMeasure : IMeasure
{
    // Five against five with a party skill, and evenly matched: long enough for every skill and cut-in to show.
    const int QuestId = 15;
    const int WonQuestId = 10, WinsBefore = 3, Battles = 10;
    const float SpectacleSeconds = 1.8f;

    public string Name => "fight";

    public IEnumerable<Figure> Take()
    {
        using var game = new TestGame(new PlaySetup { Account = Account.Veteran, Page = Boot.EmptyPage });
        game.LogInQuickly();
        for (int earlier = 1; earlier < QuestId; earlier++) game.Server.Player.ClearQuest(earlier);
        Renderer.Current.AttachOwnPixels();

        // The first battle downloads the pictures and warms the compiler.
        Fight(game);
        var frames = Fight(game);
        frames.Sort();
        double percent = 100.0 * IngameStateBattle.FrameRate;
        yield return new Figure("a frame of a battle, share of its time: on average", percent * frames.Average(), "%", AtMost: 50);
        yield return new Figure("the slowest of a hundred", percent * frames[frames.Count * 99 / 100], "%", AtMost: 50);

        var largest = ShowLargestEffects(game).OrderBy(frame => frame.Seconds).ToList();
        var slow = largest[largest.Count * 99 / 100];
        yield return new Figure("the same under the largest effects", percent * slow.Seconds, "%", AtMost: 50);
        yield return new Figure("  of that, collecting garbage", percent * slow.Collecting, "%");
        yield return new Figure("  of that, compiling", percent * slow.Compiling, "%");

        // The first wins bring monsters that have not been seen yet, and their pictures.
        for (int i = 0; i < WinsBefore; i++) game.FightAndLeave(WonQuestId);
        long before = GC.GetTotalMemory(forceFullCollection: true);
        for (int i = 0; i < Battles; i++) game.FightAndLeave(WonQuestId);
        double growth = (double)GC.GetTotalMemory(forceFullCollection: true) / before;
        yield return new Figure($"memory after {Battles} more battles and their results, against before", growth, AtMost: 1.05);
    }

    /// <summary>The seconds that each frame took.</summary>
    static List<double> Fight(TestGame game)
    {
        List<double> frames = [];
        game.Server.Player.SetStamina(99);
        game.StartQuest(QuestId).FightToTheEnd(() => frames.Add(game.TimedStep()));
        return frames;
    }

    /// <summary>Each spectacle on both sides at once, over a darkened land that shakes: more than any skill asks for.</summary>
    static List<FrameTime> ShowLargestEffects(TestGame game)
    {
        game.Server.Player.SetStamina(99);
        var scene = game.StartQuest(QuestId);
        var field = scene.Battle.Controller.Context;
        game.Do("wait for #INGAME_WAVE", "tap Auto", "wait for #INGAME_TAP");

        List<FrameTime> frames = [];
        var sequence = new BattlePlayableSequence(scene.Battle.Controller, field.MonsterViews[0], []);
        foreach (string kind in Spectacle.Kinds)
        {
            sequence.Shade(SpectacleSeconds);
            sequence.Shake(SpectacleSeconds, strength: 14, vibrate: 22);
            foreach (var side in field.MonsterViews.GroupBy(view => view.Context.IsOpponent))
                new Spectacle(kind, [.. side]).Show(field.Holder);
            for (int frame = 0; frame < IngameStateBattle.FrameRate; frame++) frames.Add(FrameTime.OfNext(game));
        }

        game.Do("tap Auto");
        scene.FightToTheEnd(() => game.Steps());
        return frames;
    }

    /// <summary>A frame's seconds, and how many of them the runtime took for itself.</summary>
    readonly record struct FrameTime(double Seconds, double Collecting, double Compiling)
    {
        public static FrameTime OfNext(TestGame game)
        {
            var collecting = GC.GetTotalPauseDuration();
            var compiling = JitInfo.GetCompilationTime(currentThread: true);
            double seconds = game.TimedStep();
            return new FrameTime(
                seconds,
                (GC.GetTotalPauseDuration() - collecting).TotalSeconds,
                (JitInfo.GetCompilationTime(currentThread: true) - compiling).TotalSeconds);
        }
    }
}
