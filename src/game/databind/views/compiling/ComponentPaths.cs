namespace Quillmoor.DataBind;

/// <summary>Checks the paths of components against the view model, by what their base classes say they need.</summary>
static class ComponentPaths
{
    /// <summary>The path as the component must have it on the built element.</summary>
    public static string Resolve(ElementDraft element, WrittenAttribute attribute, Type component, ModelMember kind)
    {
        // A trigger may also listen to what the view itself raises.
        bool isEvent = kind == ModelMember.ViewEvent && attribute.Site.Model?.Schema.Find(ModelMember.Event, attribute.Text) is not null
            && attribute.Site.Model.Schema.Find(kind, attribute.Text) is null;
        var (path, member) = element.Member(attribute, isEvent ? ModelMember.Event : kind);
        if (attribute.Name == "path" && Needs(element, component) is { } needed && !Fits(member, needed))
            throw new FormatException($"{component.Name} needs ({Listed(needed)}), and '{path.Name}' has ({Listed(member.Types)}).");
        return path.ToString();
    }

    static Type[]? Needs(ElementDraft element, Type component)
    {
        bool isConverted =
            element.Node.Attachments.Exists(other => element.Compilation.FindComponent(other)?.IsAssignableTo(typeof(Converter)) == true);
        for (var type = component; type is not null; type = type.BaseType)
        {
            var family = type.IsGenericType ? type.GetGenericTypeDefinition() : type;
            if (family == typeof(Binder<>)) return isConverted ? null : type.GetGenericArguments();
            if (family == typeof(CollectionBinder<>) || family == typeof(Setter<>)) return type.GetGenericArguments();
            if (family == typeof(DataTrigger<>) || family == typeof(DataTrigger<,>)) return type.GetGenericArguments();
        }
        return null;
    }

    static bool Fits(PublishedMember member, Type[] needed) =>
        member.Types.Count == needed.Length && member.Types.Zip(needed).All(pair => AreRelated(pair.First, pair.Second));

    static bool AreRelated(Type given, Type needed) =>
        given.IsAssignableTo(needed) || needed.IsAssignableTo(given) || (needed.IsInterface && given.IsAssignableTo(typeof(IContext)));

    static string Listed(IEnumerable<Type> types) => string.Join(", ", types.Select(type => type.Name));
}
