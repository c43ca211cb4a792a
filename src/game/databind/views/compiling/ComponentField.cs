using System.Reflection;

namespace Quillmoor.DataBind;

/// <summary>A public property or field that a view may set, named in the file with a small first letter.</summary>
sealed record ComponentField(string Name, Type Type, ModelMember? PathTo, Func<object, object?> Get, Action<object, object?> Set)
{
    /// <summary>What it holds several of, if it is a list or an array.</summary>
    public Type? ItemType => Type.IsArray ? Type.GetElementType()
        : Type.GetGenericArguments() is [var item] && Type.IsAssignableFrom(typeof(List<>).MakeGenericType(item)) ? item
        : IsNamedList ? Type.BaseType?.GetGenericArguments()[0]
        : null;

    /// <summary>A list with a class of its own, which is made from its items.</summary>
    bool IsNamedList => Type.BaseType is { IsGenericType: true } list && list.GetGenericTypeDefinition() == typeof(List<>);

    public static List<ComponentField> Of(Type owner) =>
    [
        .. from property in owner.GetProperties(BindingFlags.Public | BindingFlags.Instance)
           where property.SetMethod is { IsPublic: true } && property.GetIndexParameters().Length == 0
           select Describe(property, property.PropertyType, property.GetValue, property.SetValue),
        .. from field in owner.GetFields(BindingFlags.Public | BindingFlags.Instance)
           where !field.IsInitOnly
           select Describe(field, field.FieldType, field.GetValue, field.SetValue),
    ];

    public bool IsCalled(string name) => Name.Equals(name, StringComparison.OrdinalIgnoreCase);

    /// <summary>A new list or array of this field's type.</summary>
    public object Collect(Type itemType, IEnumerable<object?> items)
    {
        object?[] given = [.. items];
        var array = Array.CreateInstance(itemType, given.Length);
        given.CopyTo(array, 0);
        return Type.IsAssignableFrom(array.GetType())
            ? array
            : Activator.CreateInstance(IsNamedList ? Type : typeof(List<>).MakeGenericType(itemType), array) ?? array;
    }

    static ComponentField Describe(MemberInfo member, Type type, Func<object, object?> get, Action<object, object?> set)
    {
        string name = member.Name.TrimStart('_');
        return new(char.ToLowerInvariant(name[0]) + name[1..], type, member.GetCustomAttribute<PathToAttribute>()?.Member, get, set);
    }
}
