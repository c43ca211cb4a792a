using System.Reflection;

namespace Quillmoor.DataBind;

/// <summary>One thing that a view model class publishes.</summary>
/// <param name="Types">A value's type, a list's item type, or an event's parameters.</param>
/// <param name="IsOwed">The view must fill, raise or play it.</param>
sealed record PublishedMember(ModelMember Kind, string Name, Type DeclaredBy, IReadOnlyList<Type> Types, bool IsOwed)
{
    public Type Type => Types[0];
}

/// <summary>What a view model class publishes, read from its attributes once, so that views can be checked without being shown.</summary>
sealed class ModelSchema
{
    const BindingFlags Own = BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    readonly List<PublishedMember> members = [];

    public ModelSchema(Type type)
    {
        Type = type;
        for (var declaring = type; declaring is not null; declaring = declaring.BaseType)
        {
            foreach (var property in declaring.GetProperties(Own)) Read(property, declaring);
            foreach (var method in declaring.GetMethods(Own)) Read(method, declaring);
            foreach (var hook in declaring.GetFields(Own)) Read(hook, declaring);
        }
        Add(new(ModelMember.ViewEvent, nameof(Context.Open), typeof(Context), [], IsOwed: false));
        Add(new(ModelMember.ViewEvent, nameof(Context.Close), typeof(Context), [], IsOwed: false));
    }

    public Type Type { get; }
    public IEnumerable<PublishedMember> Members => members;

    public PublishedMember? Find(ModelMember kind, string name) => members.Find(member => member.Kind == kind && member.Name == name);

    public static string Word(ModelMember kind) => kind == ModelMember.ViewEvent ? "view event" : kind.ToString().ToLowerInvariant();

    // What Each publishes stands in members of its own, which the generator has written.
    void Read(PropertyInfo property, Type declaring)
    {
        if (property.GetCustomAttribute<PropertyNameAttribute>() is not { Each: null } published) return;
        string name = published.Name ?? property.Name;
        var type = property.PropertyType;
        Add(type.IsAssignableTo(typeof(Collection))
            ? new(ModelMember.List, name, declaring, type.GetGenericArguments(), IsOwed: false)
            : new(ModelMember.Value, name, declaring, [type], IsOwed: !property.CanWrite && IsPartOfView(type)));
    }

    void Read(MethodInfo method, Type declaring)
    {
        if (method.GetCustomAttribute<EventMethodAttribute>() is { Each: null } handler)
            Add(new(ModelMember.Event, handler.Name ?? method.Name, declaring, Parameters(method), handler.Owed));
        if (method.GetCustomAttribute<ViewEventAttribute>() is { } raised)
            Add(new(ModelMember.ViewEvent, raised.Name ?? method.Name, declaring, Parameters(method), IsOwed: true));
    }

    void Read(FieldInfo hook, Type declaring)
    {
        if (hook.GetCustomAttribute<EventMethodAttribute>() is { } handler && hook.FieldType.GetMethod(nameof(Action.Invoke)) is { } call)
            Add(new(ModelMember.Event, handler.Name ?? hook.Name, declaring, Parameters(call), handler.Owed));
    }

    // Subclasses are read first, and their handlers hide those of their bases.
    void Add(PublishedMember member)
    {
        if (Find(member.Kind, member.Name) is null) members.Add(member);
    }

    static bool IsPartOfView(Type type) => type == typeof(SceneObject) || type.IsAssignableTo(typeof(Component));

    static Type[] Parameters(MethodInfo method) => [.. method.GetParameters().Select(parameter => parameter.ParameterType)];
}
