using Quillmoor.Core;
using Quillmoor.DataBind;
using Quillmoor.Engine;
using Quillmoor.Screens;
using Quillmoor.Shell;

namespace Quillmoor.Desktop;

/// <summary>What the frames of a ten-draw cost, from the tap on the acorn, through every hatching, to the result.</summary>
sealed class GachaMeasure : IMeasure
{
    const int Draws = 3;

    public string Name => "gacha";

    public IEnumerable<Figure> Take()
    {
        using var game = new TestGame(new PlaySetup { Account = Account.Veteran, Page = Boot.EmptyPage });
        game.LogInQuickly();
        Renderer.Current.AttachOwnPixels();
        SystemManager.Instance.GoTo(SceneType.Gacha);
        game.Do("tap 2nd Detail");

        // The first draw warms the compiler. Each later one still meets monsters whose pictures it has to fetch.
        Watch(game);
        game.Do("tap Back", "tap 2nd Detail");
        List<double> frames = [.. Enumerable.Range(0, Draws).SelectMany(_ => Watch(game)).Order()];
        const double Percent = 100.0 * Time.UsualFrameRate;
        yield return new Figure("a frame of a ten-draw's show, share of its time: on average", Percent * frames.Average(), "%", AtMost: 50);
        yield return new Figure("the slowest of a hundred", Percent * frames[frames.Count * 99 / 100], "%", AtMost: 100);
    }

    /// <summary>The seconds that each frame took.</summary>
    static List<double> Watch(TestGame game)
    {
        List<double> frames = [];
        game.Do("tap DrawTen", "tap Yes", "tap Start");
        while (Shown<GachaResultContext>() is null)
        {
            if (Shown<HatchedMonsterContext>() is { IsAfterAnimation: true } hatched) hatched.SelectOK.SafeInvoke();
            frames.Add(game.TimedStep());
        }

        frames.AddRange(Enumerable.Range(0, Time.UsualFrameRate).Select(_ => game.TimedStep()));
        return frames;
    }

    static T? Shown<T>() where T : class =>
        SceneLoader.Current?.Object.Children.Concat(SystemManager.Instance.OverContentParent.Children)
            .Select(view => view.Get<ContextBehaviour>()?.BindContext).OfType<T>().LastOrDefault();
}
