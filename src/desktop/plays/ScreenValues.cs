using System.Reflection;
using Quillmoor.DataBind;
using Quillmoor.Engine;

namespace Quillmoor.Desktop;

/// <summary>
/// Notes what the values of the screens on show have been: of a yes or no which of them, of others whether there was anything to show.
/// What stays the same in all plays is a value that nobody sets, or a part of a screen that no play has ever seen.
/// </summary>
sealed class ScreenValues
{
    readonly Dictionary<Type, PropertyInfo[]> published = [];
    readonly HashSet<string> noted = [];

    public void Note()
    {
        foreach (var model in Eyes.Models.Distinct())
        {
            if (!published.TryGetValue(model.GetType(), out var values)) published[model.GetType()] = values = [.. PublishedBy(model)];
            foreach (var value in values) noted.Add($"{value.DeclaringType!.Name}.{value.Name} {StateOf(value.GetValue(model))}");
        }
    }

    /// <summary>Writes lines such as "GachaContext.IsLimit yes".</summary>
    public void Save(string file) => File.WriteAllLines(file, noted.Order());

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
