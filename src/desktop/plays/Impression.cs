using System.Text.RegularExpressions;
using Quillmoor.Engine;

namespace Quillmoor.Desktop;

/// <summary>
/// What a player sees of a page: its words and pictures, what is on and what is disabled. A page that is left and opened anew shows the same
/// again: else it was out of date, or has kept something of an earlier visit.
/// </summary>
sealed partial class Impression
{
    const int Patience = 40, FramesBetweenLooks = 3;

    /// <summary>Long enough for a scene to come and its pictures to arrive.</summary>
    static readonly TimeSpan Settling = TimeSpan.FromSeconds(2);

    /// <summary>The pictures that only adorn a page.</summary>
    static readonly string[] scenery = ["effects/", "lands/", "mascots/", "plinths/", "toys/"];

    readonly List<string> noted = Look();

    /// <summary>What is another each time: the time that is left, and the address of a wallet.</summary>
    [GeneratedRegex(@"\d+:\d\d(:\d\d)?(?! UTC)|0x[\da-f.]+")]
    private static partial Regex Passing { get; }

    Impression() { }

    public static Impression Of(TestGame game)
    {
        game.Wait(Settling);
        return new Impression();
    }

    /// <exception cref="PlayFailure">Something else is seen, and goes on to be.</exception>
    public void Compare(TestGame game)
    {
        game.Wait(Settling);
        for (int look = 0; ; look++)
        {
            var now = Look();
            if (now.SequenceEqual(noted)) return;
            if (look == Patience)
                throw new PlayFailure($"It was {string.Join(", ", Without(noted, now))}\n  and is {string.Join(", ", Without(now, noted))}.");
            game.Steps(FramesBetweenLooks);
        }
    }

    /// <summary>All that a thing shows, in the order of its view.</summary>
    public static string ReadOut(SceneObject thing) =>
        string.Join(" · ", Read(thing.SelfAndDescendants().Where(each => each.IsActive).SelectMany(each => each.Components).OfType<Graphic>()));

    /// <summary>In order of the words: what moves may have changed places.</summary>
    static List<string> Look() => [.. Read(Eyes.All<Graphic>()).Order(StringComparer.Ordinal)];

    static IEnumerable<string> Read(IEnumerable<Graphic> graphics) =>
        from graphic in graphics
        where Renderer.Current.Shows(graphic.Object)
        let words = WordsOf(graphic)
        where words is { Length: > 0 }
        select words;

    static string? WordsOf(Graphic graphic) => graphic switch
    {
        ButtonFace face =>
            $"{(face.Text == "" ? face.Icon?.Name : face.Text)}{(face.IsOn ? " (on)" : "")}{(face.IsDisabled ? " (disabled)" : "")}",
        SwitchFace face => face.IsOn ? "a switch on" : "a switch off",
        Gauge gauge => $"a gauge at {gauge.Value:p0}",
        Marks marks => $"{marks.Value} marks",
        Image face when face.Object.Parent?.Get<Image>()?.Sprite?.Name == face.Sprite?.Name => null, // a monster that blinks just now
        Image { Sprite.Name: var name } => Array.Exists(scenery, folder => name.StartsWith(folder, StringComparison.Ordinal)) ? null : name,
        IReadable { PlainText: "!" } => null, // a badge comes and goes
        IReadable text => Passing.Replace(text.PlainText, "…").ReplaceLineEndings(" "),
        _ => null,
    };

    static List<string> Without(List<string> lines, List<string> others)
    {
        List<string> left = [.. lines];
        foreach (string line in others) left.Remove(line);
        return left;
    }
}
