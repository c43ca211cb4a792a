using System.Reflection;
using Quillmoor.Core;
using Quillmoor.DataBind;
using Quillmoor.Engine;
using Quillmoor.Screens;

namespace Quillmoor.Desktop;

/// <summary>
/// Notes what the values of the screens on show have been: of a yes or no which of them, of others whether there was anything to show.
/// What stays the same in all plays is a value that nobody sets, or a part of a screen that no play has ever seen.
/// Two numbers or texts of one screen that say the same in all plays come from one place, where each should have its own.
/// An effect that no play hears is one that somebody has forgotten.
/// </summary>
sealed class ScreenValues
{
    /// <summary>What each list sets on its own cells, so that one list's play says nothing about another's.</summary>
    static readonly string[] marks =
    [
        nameof(MonsterCellContext.IsSelected), nameof(MonsterCellContext.IsAvailable),
        nameof(MonsterCellContext.IsNew), nameof(MonsterCellContext.IsLocked),
    ];

    readonly Dictionary<Type, PropertyInfo[]> published = [];
    readonly HashSet<string> noted = [];

    /// <summary>Of each number and text that was ever there, all that it has been. Equal histories are equal here, too.</summary>
    readonly Dictionary<string, int> histories = [];
    readonly HashSet<string> filled = [];

    readonly HashSet<string> heard = [];
    Mixer? mixer;

    public ScreenValues()
    {
        Commands = new ScreenCommands(noted);
        noted.UnionWith(Enum.GetValues<SEType>().Where(sound => !IsOfABattle(sound)).Select(sound => $"Sound.{sound} offered"));
    }

    public ScreenCommands Commands { get; }

    public void Note()
    {
        Commands.Note();
        Listen();
        foreach (var model in Eyes.Models.Distinct())
        {
            if (!published.TryGetValue(model.GetType(), out var values)) published[model.GetType()] = values = [.. PublishedBy(model)];
            foreach (var value in values)
            {
                object? now = value.GetValue(model);
                string state = StateOf(now);
                noted.Add($"{(marks.Contains(value.Name) ? model.GetType() : value.DeclaringType!).Name}.{value.Name} {state}");
                if (value.PropertyType != typeof(string) && !value.PropertyType.IsPrimitive || now is bool) continue;
                string name = $"{model.GetType().Name}.{value.Name}";
                histories[name] = HashCode.Combine(histories.GetValueOrDefault(name, value.PropertyType.GetHashCode()), now ?? "");
                if (state == "shown") filled.Add(name);
            }
        }
    }

    /// <summary>
    /// Writes lines such as "GachaContext.IsLimit yes", and "GachaContext.LIMIT_TEXT = 1A2B" with a number for its history.
    /// </summary>
    public void Save(string file) =>
        File.WriteAllLines(file, [.. noted.Order(), .. filled.Order().Select(name => $"{name} = {histories[name]:X}")]);

    /// <summary>A skill, a blow or a voice: which of them are heard goes by who fights, and another balance may change that.</summary>
    static bool IsOfABattle(SEType sound) =>
        sound is >= SEType.Spell and <= SEType.WeaknessAll
            or >= SEType.Peck and <= SEType.DragonCall
            or >= SEType.FireOrb and <= SEType.DarkOrb;

    /// <summary>What random taps have set off after the last note is forgotten with their game.</summary>
    void Listen()
    {
        if (mixer != Stage.Service<Mixer>())
        {
            mixer = Stage.Service<Mixer>();
            mixer.Started += source => heard.Add($"Sound.{source.Clip.Name} done");
            heard.Clear();
        }
        noted.UnionWith(heard);
    }

    static IEnumerable<PropertyInfo> PublishedBy(Context model) =>
        from value in model.GetType().GetProperties()
        where value.GetCustomAttribute<PropertyNameAttribute>() is not null && value.PropertyType != typeof(SceneObject)
        select value;

    static string StateOf(object? value) => value switch
    {
        true => "yes",
        false => "no",
        null or "" or 0 or 0f or Collection { Count: 0 } => "empty",
        _ => "shown",
    };
}
