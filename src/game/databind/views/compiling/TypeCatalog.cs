using System.Reflection;

namespace Quillmoor.DataBind;

/// <summary>The classes that view files may name: view models, and components that can be made without arguments.</summary>
sealed class TypeCatalog(IReadOnlyList<Assembly> assemblies)
{
    /// <summary>Where nearly all of them are. A class that is asked for by its full name comes alone, and the title needs only a few.</summary>
    static readonly string[] UsualPlaces = ["Quillmoor.Screens", "Quillmoor.Shell", "Quillmoor.UI", "Quillmoor.DataBind", "Quillmoor.Engine"];

    readonly Lazy<ILookup<string, Type>> all =
        new(() => assemblies.SelectMany(assembly => assembly.GetTypes()).ToLookup(type => type.Name));
    readonly Dictionary<Type, ModelSchema> schemas = [];

    public IReadOnlyList<Type> Models => field ??= All(IsModel);

    public IEnumerable<string> ComponentNames => All(IsComponent).Select(type => type.Name);

    /// <summary>For any thread: loads the classes that later screens ask for.</summary>
    public void LoadAll() => _ = all.Value;

    public Type Model(string name) =>
        Find(name, IsModel) ?? throw Spelling.Unknown("There is no view model", name, Models.Select(model => model.Name));

    public Type? FindComponent(string name) => Find(name, IsComponent);

    public ModelSchema SchemaOf(Type model) =>
        schemas.TryGetValue(model, out var schema) ? schema : schemas[model] = new ModelSchema(model);

    /// <summary>A class that says nothing about what a view model publishes.</summary>
    public static bool IsAnyModel(Type type) => type.IsInterface || type.IsAssignableFrom(typeof(MultiplePrefabContext));

    /// <summary>Of two with one name, the one in the earlier assembly counts.</summary>
    Type? Find(string name, Func<Type, bool> isOfKind)
    {
        foreach (var assembly in assemblies)
            foreach (string place in UsualPlaces)
                if (assembly.GetType($"{place}.{name}") is { } type && isOfKind(type)) return type;
        return all.Value[name].FirstOrDefault(isOfKind);
    }

    Type[] All(Func<Type, bool> isOfKind) =>
        [.. all.Value.Select(named => named.FirstOrDefault(isOfKind)).OfType<Type>()];

    static bool IsModel(Type type) => !type.ContainsGenericParameters && type.IsAssignableTo(typeof(Context));

    static bool IsComponent(Type type) => type is { IsAbstract: false, IsNested: false, ContainsGenericParameters: false }
        && type.IsAssignableTo(typeof(Component)) && type.GetConstructor([]) is not null;
}
