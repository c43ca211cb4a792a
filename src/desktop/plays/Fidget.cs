using System.Numerics;
using Quillmoor.Engine;
using Quillmoor.Protocol;
using Quillmoor.Server;

namespace Quillmoor.Desktop;

/// <summary>
/// An impatient player who taps whatever can be tapped, often before the last tap has been answered, and likes what is new.
/// It finds what no script thinks of: the game must never throw, and never leave nothing to tap.
/// </summary>
/// <param name="door">The name of one of the home's buttons, to keep to what lies behind it.</param>
sealed class Fidget(TestGame game, bool onBadLine, string? door = null)
{
    const int MostLettersNoted = 400;
    static readonly int[] Pauses = [0, 0, 1, 2, 4, 8, 15, 30];

    static readonly Fault[] Faults =
    [
        new Fault.Cut(), new Fault.Garbage(), new Fault.Refused(), new Fault.Slow(TimeSpan.FromSeconds(2)), new Fault.Late(TimeSpan.FromSeconds(3)),
        new Fault.Error(ErrorType.Notify), new Fault.Error(ErrorType.Auth),
        new Fault.Error(ErrorType.BackToHome), new Fault.Error(ErrorType.OutedAppVersion),
    ];

    // Its own chance: what the game draws must not depend on who plays it.
    readonly Chance chance = new(Stage.Current.Platform.Seed);
    readonly Dictionary<string, int> tapsOn = [];

    public void Play(int taps)
    {
        for (int i = 0; i < taps; i++)
        {
            if (onBadLine && chance.Value < 0.06f) game.Server.Faults.Set("*", Faults[chance.Range(0, Faults.Length)]);
            if (chance.Value < 0.005f)
            {
                // A call that is under way would reach the server hours later.
                game.Wait(TimeSpan.FromSeconds(1));
                game.Skip(TimeSpan.FromMinutes(chance.Range(1, 600)));
            }
            Touch(Choose());
            if (Stage.Service<Keyboard>().Focus is not null) game.Hand.Type("りゅう");
            game.Steps(Pauses[chance.Range(0, Pauses.Length)]);
        }

        if (onBadLine) game.Server.Faults.Clear();
    }

    Vector2 Choose()
    {
        List<(string Path, Vector2 Point)> reachable = [];
        game.WaitUntil("anything that can be tapped", () => (reachable = [.. Reachable().Where(each => IsAllowed(each.Path))]).Count > 0);
        var (path, point) = reachable.MinBy(each => (1 + tapsOn.GetValueOrDefault(each.Path)) * (0.2f + chance.Value));
        tapsOn[path] = tapsOn.GetValueOrDefault(path) + 1;
        Log.Info($"Fidget: {path}");
        return point;
    }

    // The header's menu and the rest of the home lead everywhere else. The windows of the home's scene are other views than the home.
    bool IsAllowed(string path) => door is null || path.Split('/', ' ') switch
    {
        ["HeaderLayer", ..] => false,
        // An error may have led to the title, whose menu deletes the login that the rest of the play needs.
        ["Title", .., "TitleMenu", _] => false,
        ["MainMenu", "MainMenu", .. var names] => names.Contains(door),
        _ => true,
    };

    static IEnumerable<(string Path, Vector2 Point)> Reachable() =>
        from thing in Canvas.Current.Layers.SelectMany(root => root.SelfAndDescendants())
        where thing.IsActive && thing.Get<IPressHandler>() is not null
        let point = thing.CanvasRect.Center
        where Stage.Service<Pointer>().TargetAt(point) == thing
        select ($"{thing} {Beginning(thing.Get<IReadable>()?.PlainText ?? "")}", point);

    /// <summary>What has been typed into a field may be a book by now, and each tap on it notes the words again.</summary>
    static string Beginning(string words) => words[..Math.Min(words.Length, MostLettersNoted)];

    void Touch(Vector2 point)
    {
        if (chance.Value < 0.08f) game.Hand.HoldAt(point, TimeSpan.FromSeconds(0.7));
        else game.Hand.TapAt(point);
        if (chance.Value < 0.2f) game.Hand.TapAt(point);
    }
}
