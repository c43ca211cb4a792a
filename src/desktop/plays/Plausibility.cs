using System.Globalization;
using System.Reflection;
using System.Text.RegularExpressions;
using Quillmoor.DataBind;
using Quillmoor.Engine;
using Quillmoor.Screens;
using Quillmoor.Shell;

namespace Quillmoor.Desktop;

/// <summary>Finds where a screen contradicts itself, whatever it shows.</summary>
static partial class Plausibility
{
    /// <summary>How far around a gauge its own figures may stand.</summary>
    const int CirclesAroundAGauge = 2;

    /// <summary>The values of each kind of view model that say that a list is empty, and its lists.</summary>
    static readonly Dictionary<Type, (PropertyInfo[] Claims, PropertyInfo[] Lists)> lists = [];

    public static IEnumerable<(string What, string One, string Other)> Contradictions =>
        NegativeAmounts().Concat(WrongGauges()).Concat(FilledEmptyLists());

    /// <summary>Within a sentence: a change, such as "-17", stands alone, or is a percentage, as in "命中率-8%".</summary>
    [GeneratedRegex(@"^(?![-−]\d+$).*(?<![a-zA-Z\d])[-−]\d+(?![\d%])", RegexOptions.Singleline)]
    private static partial Regex NegativeAmount { get; }

    [GeneratedRegex(@"^([\d,]+)\s*/\s*([\d,]+)$")]
    private static partial Regex Figures { get; }

    static IEnumerable<(string, string, string)> NegativeAmounts() =>
        from words in Eyes.Words
        where NegativeAmount.IsMatch(words)
        select ("an amount", words, "less than nothing");

    /// <summary>Beside figures such as "3 / 8" a gauge is filled as they say, give or take a part of one.</summary>
    static IEnumerable<(string, string, string)> WrongGauges() =>
        from gauge in Eyes.All<Gauge>()
        let model = ModelOf(gauge.Object)
        // The one counts from the last step. The other stands still for a player who has not been home yet.
        where model is not (GachaStepsContext or GlobalHeaderContext { RequiredSecondsForRecovery: 0 })
        let figures = FiguresBeside(gauge.Object)
        where figures is not null
        let now = Number(figures.Groups[1])
        let all = Number(figures.Groups[2])
        where all > 0 && MathF.Abs(Math.Min(now, all) - gauge.Value * all) >= 1
        select ($"a gauge of {model?.GetType().Name}", figures.Value, $"{gauge.Value:p0}");

    /// <summary>Null if it is not clear whose they are.</summary>
    static Match? FiguresBeside(SceneObject gauge)
    {
        var around = gauge;
        for (int circle = 0; circle < CirclesAroundAGauge && around.Parent is { } parent; circle++)
        {
            around = parent;
            var inside = around.SelfAndDescendants().Where(thing => thing.IsActive && ModelOf(thing) == ModelOf(gauge)).ToList();
            if (inside.Count(thing => thing.Get<Gauge>() is not null) > 1) return null;
            var found = inside.Select(thing => Figures.Match(thing.Get<IReadable>()?.PlainText ?? "")).Where(match => match.Success).ToList();
            if (found.Count > 0) return found.Count == 1 ? found[0] : null;
        }
        return null;
    }

    /// <summary>Nobody is told that there is nothing, beside a list of what there is.</summary>
    static IEnumerable<(string, string, string)> FilledEmptyLists() =>
        from model in Eyes.Models
        where model is not LeagueFriendsContext // there the player's own row comes first
        let values = ListsOf(model.GetType())
        from claim in values.Claims
        where claim.GetValue(model) is true
        from list in values.Lists
        where list.GetValue(model) is Collection { Count: > 0 }
        select ($"whether a list of {model.GetType().Name} is empty", claim.Name, list.Name);

    static (PropertyInfo[] Claims, PropertyInfo[] Lists) ListsOf(Type model)
    {
        if (lists.TryGetValue(model, out var known)) return known;
        var published = model.GetProperties().Where(value => value.IsDefined(typeof(PropertyNameAttribute))).ToList();
        return lists[model] =
        (
            [.. published.Where(value => value.PropertyType == typeof(bool) && value.Name.EndsWith("Empty", StringComparison.Ordinal))],
            [.. published.Where(value => value.PropertyType.IsAssignableTo(typeof(Collection)))]);
    }

    static float Number(Capture digits) => float.Parse(digits.Value.Replace(",", ""), CultureInfo.InvariantCulture);

    static IContext? ModelOf(SceneObject thing) => thing.GetInParents<ContextBehaviour>()?.BindContext;
}
