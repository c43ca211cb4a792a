namespace Quillmoor.DataBind;

/// <summary>Checks the paths of components against the view model, by what their base classes say they need.</summary>
static class ComponentPaths
{
    static readonly Type[] TypedBases =
    [
        typeof(Binder<>), typeof(Converter<>), typeof(CollectionBinder<>), typeof(Setter<>), typeof(DataTrigger<>), typeof(DataTrigger<,>),
    ];

    /// <summary>The path as the component must have it on the built element.</summary>
    public static string Resolve(ElementDraft element, WrittenAttribute attribute, Type component, ModelMember kind)
    {
        // A trigger may also listen to what the view itself raises.
        bool isEvent = kind == ModelMember.ViewEvent && attribute.Site.Model?.Schema.Find(ModelMember.Event, attribute.Text) is not null
            && attribute.Site.Model.Schema.Find(kind, attribute.Text) is null;
        var (path, member) = element.Member(attribute, isEvent ? ModelMember.Event : kind);
        var receiver = Receiver(element, component);
        if (attribute.Name == "path" && Needs(receiver) is { } needed && !Fits(member, needed))
            throw new FormatException(
                $"{receiver.Name} needs {Spelling.Listed(needed)}, and '{path.Name}' has {Spelling.Listed(member.Types)}.");
        return (component == typeof(ContextBinder) ? FromParent(path, element) : path).ToString();
    }

    /// <summary>A context binder passes over the holder on its own element by itself.</summary>
    static ModelPath FromParent(ModelPath path, ElementDraft element) => element.Node.Holder is not null && path.Up > 0
        ? path with { Up = path.Up - 1 }
        : throw new FormatException("A ContextBinder stands in a named element with a model of its own. Shorter is context=\"{…}\".");

    /// <summary>A converter on the same element gets the value before a binder does.</summary>
    static Type Receiver(ElementDraft element, Type component)
    {
        var converters = element.Node.Attachments.Select(element.Compilation.FindComponent).Where(typeof(Converter).IsAssignableFrom);
        return component.IsAssignableTo(typeof(Binder)) ? converters.FirstOrDefault() ?? component : component;
    }

    static Type[]? Needs(Type? component) => component switch
    {
        null => null,
        { IsGenericType: true } when TypedBases.Contains(component.GetGenericTypeDefinition()) => component.GetGenericArguments(),
        _ => Needs(component.BaseType),
    };

    static bool Fits(PublishedMember member, Type[] needed) =>
        member.Types.Count == needed.Length && member.Types.Zip(needed).All(pair => AreRelated(pair.First, pair.Second));

    static bool AreRelated(Type given, Type needed) =>
        given.IsAssignableTo(needed) || needed.IsAssignableTo(given) || (needed.IsInterface && given.IsAssignableTo(typeof(IContext)));
}
