using Quillmoor.Protocol;
using Quillmoor.Shell;

namespace Quillmoor.Desktop;

/// <summary>
/// What the lines of a play insist on, to be asked before their time: whatever is so beforehand would also be so if the tap did nothing.
/// </summary>
static class Expectations
{
    static readonly (string Pattern, Func<TestGame, Sentence, bool> IsSo)[] looks =
    [
        ("see TARGET", (_, line) => Eyes.See(line.Target())),
        ("see TARGET on", (_, line) => Eyes.SeeOn(line.Target()) == true),
        ("see TARGET off", (_, line) => Eyes.SeeOn(line.Target()) == false),
        ("wait for TARGET", (_, line) => Eyes.See(line.Target())),
        ("wait TIME for TARGET", (_, line) => Eyes.See(line.Target())),
        ("wait for scene WORD", (_, line) => SceneLoader.Current?.SceneType == line.Choice<SceneType>()),
        ("don't see TARGET", (_, line) => !Eyes.See(line.Target())),
        ("wait until TARGET is gone", (_, line) => !Eyes.See(line.Target())),
        ("can't tap TARGET", (_, line) => !Hand.IsWithinReach(line.Target())),
        ("the browser shows TEXT", (game, line) => game.BrowserAddress.Contains(line.Word())),
        ("own NUMBER TEXT", (game, line) => game.Server.Player.Count(line.Word()) == line.Number()),
        ("own NUMBER monsters", (game, line) => game.Server.Player.Monsters.Length == line.Number()),
    ];

    /// <summary>Whoever touches something insists that it is there.</summary>
    static readonly (string Pattern, Func<TestGame, Sentence, bool> IsSo)[] touches =
    [
        ("tap TARGET", (_, line) => Hand.IsWithinReach(line.Target())),
        ("tap TARGET until TARGET", (_, line) => Hand.IsWithinReach(line.Target())),
        ("hold TARGET", (_, line) => Hand.IsWithinReach(line.Target())),
        ("drag TARGET by NUMBER NUMBER", (_, line) => Eyes.See(line.Target())),
        ("drag TARGET to TARGET", (_, line) => Eyes.See(line.Target())),
    ];

    /// <summary>These say themselves what is to come of their taps.</summary>
    static readonly (string Pattern, Func<TestGame, Sentence, bool> IsSo)[] repeatedTouches =
    [
        ("tap TARGET until TARGET", (_, line) => Eyes.See(line.Target(1))),
        ("tap TARGET until it is gone", (_, line) => !Eyes.See(line.Target())),
    ];

    /// <summary>Lines that may stand between a tap and what is expected of it.</summary>
    static readonly string[] pauses =
    [
        "picture WORD", "wait TIME", "wait NUMBER frames", "fail WORD with WORD", "read TARGET as TEXT", "note the page", "the page is as noted",
    ];

    /// <summary>What the play insists on between a touch in the first of these lines and the next touch.</summary>
    public static IEnumerable<Func<TestGame, bool>> Of(IEnumerable<PlayStep> steps)
    {
        if (steps.FirstOrDefault() is { } present && Find(repeatedTouches, present) is { } end) yield return end;
        foreach (var step in steps.Skip(1))
        {
            if (Array.Exists(pauses, pause => Sentence.Match(step.Text, pause) is not null)) continue;
            if (Find(looks, step) is { } look)
            {
                yield return look;
                continue;
            }
            if (Find(touches, step) is { } next) yield return next;
            yield break;
        }
    }

    static Func<TestGame, bool>? Find((string Pattern, Func<TestGame, Sentence, bool> IsSo)[] lines, PlayStep step)
    {
        foreach (var (pattern, isSo) in lines)
            if (Sentence.Match(step.Text, pattern) is { } sentence) return game => isSo(game, sentence);
        return null;
    }
}
