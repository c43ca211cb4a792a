using System.Text.RegularExpressions;
using Quillmoor.Api;
using Quillmoor.DataBind;
using Quillmoor.Engine;

namespace Quillmoor.Desktop;

/// <summary>Finds on the screen what a player would.</summary>
static partial class Eyes
{
    /// <summary>
    /// Not in the middle of a word, or of a number and its unit: "2/50" is no part of "52/50", nor "5%" of "0.5%", nor "72" of "72h". But
    /// "50%" is one of "HP50%", as Japanese has no space there.
    /// </summary>
    const string Border = @"(?!(?<=[A-Za-z])[A-Za-z]|(?<=\d)[A-Za-z0-9]|(?<=\d[.,])\d|(?<=\d)[.,]\d)";

    [GeneratedRegex(@"\{\d+[^}]*\}|<Message>")]
    private static partial Regex Placeholder { get; }

    [GeneratedRegex(@"<[^>]*>")]
    private static partial Regex Tag { get; }

    /// <summary>Beside anything but Latin letters, figures and signs. Japanese breaks its lines without one.</summary>
    [GeneratedRegex("(?<![!-~]) | (?![!-~])")]
    private static partial Regex IdleSpace { get; }

    /// <summary>What the target may mean, the likeliest first. Covered things and those scrolled away are among them.</summary>
    public static List<SceneObject> Candidates(Target target)
    {
        var found = Matching(target);
        if (target.Beside is { } neighbour) found = Nearest(found, Candidates(neighbour));
        return found;
    }

    /// <summary>The target's choice among the things that will do.</summary>
    public static SceneObject? Choose(Target target, Func<SceneObject, bool> willDo)
    {
        var fitting = Candidates(target).Where(willDo);
        if (target.Ordinal is not { } ordinal) return fitting.FirstOrDefault();
        var inReadingOrder = fitting.OrderBy(thing => MathF.Round(thing.CanvasRect.Center.Y / 20))
            .ThenBy(thing => thing.CanvasRect.Center.X);
        return ordinal == Target.Last ? inReadingOrder.LastOrDefault() : inReadingOrder.ElementAtOrDefault(ordinal - 1);
    }

    /// <summary>The view models of all that is on the screen.</summary>
    public static IEnumerable<Context> Models => ModelsOf(Everything());

    /// <summary>Those of that kind that no window keeps from being tapped.</summary>
    public static IEnumerable<T> ModelsInReach<T>() where T : Context =>
        ModelsOf(Everything().Where(thing => thing.Get<ContextBehaviour>()?.BindContext is T && Hand.Reach(thing) is not null)).Cast<T>();

    /// <summary>All texts that are open, also those that are covered or scrolled away.</summary>
    public static IEnumerable<string> Words => Everything().Select(WordsOf).Where(words => words.Length > 0);

    /// <summary>The components of that kind that are open, wherever they are.</summary>
    public static IEnumerable<T> All<T>() where T : Component => Everything().SelectMany(thing => thing.Components).OfType<T>();

    public static bool See(Target target) => Choose(target, Renderer.Current.Shows) is not null;

    /// <summary>Whether the button, tab or switch looks as if it were on; null if it can't be seen, or never is.</summary>
    public static bool? SeeOn(Target target)
    {
        var thing = Choose(target, Renderer.Current.Shows);
        return thing?.GetInParents<ButtonFace>()?.IsOn ?? thing?.GetInParents<SwitchFace>()?.IsOn;
    }

    /// <summary>For the report of a failure: the words that can be read, and the names of what can be tapped.</summary>
    public static string Describe()
    {
        var words = Everything().Where(thing => WordsOf(thing).Length > 0 && Renderer.Current.Shows(thing))
            .Select(thing => $"\"{WordsOf(thing)}\"");
        var names = Everything().Where(thing => thing.Name.Length > 0 && Hand.Reach(thing) is not null).Select(thing => thing.Name);
        return $"  words: {string.Join(' ', words.Distinct()).ReplaceLineEndings(" ")}\n  names: {string.Join(' ', names.Distinct())}";
    }

    static IEnumerable<Context> ModelsOf(IEnumerable<SceneObject> things) =>
        things.Select(thing => thing.Get<ContextBehaviour>()?.BindContext).OfType<Context>();

    static IEnumerable<SceneObject> Everything() => Canvas.Current.Layers.Reverse().SelectMany(Shown);

    static IEnumerable<SceneObject> Shown(SceneObject thing) => thing.SelfAndDescendants().Where(each => each.IsActive);

    static string WordsOf(SceneObject thing) => thing.Get<IReadable>()?.PlainText ?? "";

    static List<SceneObject> Matching(Target target)
    {
        if (target.Kind == TargetKind.Name) return [.. Everything().Where(thing => thing.Name == target.Value)];

        // Words that are all of a text come before those that are a part of one.
        string pattern = PatternOf(target);
        var (whole, part) = (new Regex($"^{pattern}$"), new Regex($"{Border}{pattern}{Border}"));
        var readable = Everything().Select(thing => (Thing: thing, Words: Plain(WordsOf(thing)))).ToList();
        var exact = readable.Where(each => whole.IsMatch(each.Words));
        var loose = target.Kind == TargetKind.Words && target.Ordinal is null ? readable.Where(each => part.IsMatch(each.Words)) : [];
        return [.. exact.Union(loose).Select(each => each.Thing)];
    }

    static string PatternOf(Target target)
    {
        if (target.Kind == TargetKind.Words) return $"({string.Join('|', target.Value.Split('|').Select(Literal))})";
        if (!TextStringManager.Instance.Has(target.Value)) throw new PlayFailure($"There is no text with the key {target.Value}.");
        return string.Join(".*", Placeholder.Split(Texts.Get(target.Value)).Select(Literal));

        static string Literal(string words) => Regex.Escape(Plain(words));
    }

    static string Plain(string words) =>
        IdleSpace.Replace(string.Join(' ', Tag.Replace(words, "").Split(default(char[]), StringSplitOptions.RemoveEmptyEntries)), "");

    /// <summary>Those that share the deepest ancestor with one of the neighbours.</summary>
    static List<SceneObject> Nearest(List<SceneObject> things, List<SceneObject> neighbours)
    {
        if (neighbours.Count == 0) return [];
        var byKinship = things.ToLookup(thing => neighbours.Max(neighbour => Ancestry(thing).Intersect(Ancestry(neighbour)).Count()));
        return [.. byKinship.Where(group => group.Key > 0).MaxBy(group => group.Key) ?? Enumerable.Empty<SceneObject>()];

        static IEnumerable<SceneObject> Ancestry(SceneObject thing) =>
            thing.Parent is null ? [thing] : Ancestry(thing.Parent).Append(thing);
    }
}
