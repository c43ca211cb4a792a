using System.Reflection;

namespace Quillmoor.DataBind;

/// <summary>The classes that view files may name: view models, and components that can be made without arguments.</summary>
sealed class TypeCatalog
{
    readonly Dictionary<string, Type> models = [];
    readonly Dictionary<string, Type> components = [];
    readonly Dictionary<Type, ModelSchema> schemas = [];

    public TypeCatalog(IEnumerable<Assembly> assemblies)
    {
        foreach (var type in assemblies.SelectMany(assembly => assembly.GetTypes()).Where(type => !type.ContainsGenericParameters))
        {
            if (type.IsAssignableTo(typeof(Context))) models.TryAdd(type.Name, type);
            else if (IsComponent(type)) components.TryAdd(type.Name, type);
        }
    }

    public IEnumerable<Type> Models => models.Values;
    public IReadOnlyDictionary<string, Type> Components => components;

    public Type Model(string name) =>
        models.GetValueOrDefault(name) ?? throw Spelling.Unknown("There is no view model", name, models.Keys);

    public ModelSchema SchemaOf(Type model) =>
        schemas.TryGetValue(model, out var schema) ? schema : schemas[model] = new ModelSchema(model);

    /// <summary>A class that says nothing about what a view model publishes.</summary>
    public static bool IsAnyModel(Type type) => type.IsInterface || type.IsAssignableFrom(typeof(MultiplePrefabContext));

    static bool IsComponent(Type type) =>
        type is { IsAbstract: false, IsNested: false } && type.IsAssignableTo(typeof(Component)) && type.GetConstructor([]) is not null;
}
