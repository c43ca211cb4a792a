using System.Reflection;
using Quillmoor.DataBind;
using Quillmoor.Engine;

namespace Quillmoor.Desktop;

/// <summary>
/// Notes which commands the screens on show offer, and which of them a play has given with an effect: something was expected before the
/// next touch, and was not so yet. What no play does is a button that could be dead, and nobody would notice.
/// </summary>
sealed class ScreenCommands
{
    const BindingFlags Own = BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    readonly HashSet<string> noted; // shared with the values, whose file has both
    readonly Dictionary<Type, PropertyInfo[]> paths = [];
    readonly Dictionary<(Type Model, string Event), string> names = [];
    Func<TestGame, bool>[] expected = [];
    bool hasEffect;

    public ScreenCommands(HashSet<string> noted)
    {
        this.noted = noted;
        ContextBehaviour.Raised += (model, name) =>
        {
            if (hasEffect) noted.Add($"{NameOf(model.GetType(), name)} done");
        };
    }

    public void Follow(TestGame game) => game.Hand.Touching += () => hasEffect = expected.Any(isSo => !isSo(game));

    /// <param name="steps">The one that is to be done now, and all that follow.</param>
    public void Expect(IEnumerable<PlayStep> steps) => expected = [.. Expectations.Of(steps)];

    public void Note()
    {
        foreach (var component in Eyes.All<Component>())
        {
            if (component is WindowCommand) continue;
            if (!paths.TryGetValue(component.GetType(), out var own)) paths[component.GetType()] = own = [.. PathsOf(component)];
            foreach (var property in own)
            {
                var path = ModelPath.Parse((string)property.GetValue(component)!); // what names an event is a text, and never null
                if (path.Name != "" && path.HolderFrom(component.Object)?.BindContext is { } model)
                    noted.Add($"{NameOf(model.GetType(), path.Name)} offered");
            }
        }
    }

    static IEnumerable<PropertyInfo> PathsOf(Component component) =>
        from property in component.GetType().GetProperties()
        where property.GetCustomAttribute<PathToAttribute>() is { Member: ModelMember.Event }
        select property;

    string NameOf(Type model, string name)
    {
        if (!names.TryGetValue((model, name), out string? full)) names[(model, name)] = full = FindName(model, name);
        return full;
    }

    /// <summary>
    /// A command that a view model answers by itself bears the name of the class that does: one play is enough for all screens that
    /// share it. Where each screen hands in its own answer, each has to be tried. Switches that share a method are one command.
    /// </summary>
    static string FindName(Type model, string name)
    {
        for (var type = model; type is not null; type = type.BaseType)
        {
            var marks = from member in type.GetMembers(Own)
                        let mark = member.GetCustomAttribute<EventMethodAttribute>()
                        where mark is not null
                        select (Member: member, Name: mark.Name ?? member.Name, mark.Each);
            foreach (var (member, pattern, each) in marks.OrderBy(mark => mark.Each is null))
            {
                if (each?.Split(' ').Any(word => pattern.Replace("*", word.Split('=')[0]) == name) ?? pattern == name)
                    return $"{(member is FieldInfo ? model : type).Name}.{pattern}";
            }
        }

        return $"{model.Name}.{name}";
    }
}
