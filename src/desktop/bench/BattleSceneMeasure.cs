using Quillmoor.Engine;
using Quillmoor.Screens;

namespace Quillmoor.Desktop;

/// <summary>A quest battle with every effect shown: what its frames cost, and what ten of them leave behind.</summary>
sealed class BattleSceneMeasure : IMeasure
{
    // Five against five with a party skill, and evenly matched: long enough for every skill and cut-in to show.
    const int QuestId = 20;
    const int Battles = 10;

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

        long before = GC.GetTotalMemory(forceFullCollection: true);
        for (int i = 0; i < Battles; i++) Fight(game);
        double growth = (double)GC.GetTotalMemory(forceFullCollection: true) / before;
        yield return new Figure($"memory after {Battles} more battles, against before", growth, AtMost: 1.05);
    }

    /// <summary>The seconds that each frame took.</summary>
    static List<double> Fight(TestGame game)
    {
        List<double> frames = [];
        game.Server.Player.SetStamina(99);
        game.StartQuest(QuestId).FightToTheEnd(() => frames.Add(game.TimedStep()));
        return frames;
    }
}
