using System.Reflection;
using System.Runtime.CompilerServices;

namespace Quillmoor.DataBind;

/// <summary>
/// Makes view models for a view that is looked at without playing. A text that is named like a key of the text table gets its
/// words, each list gets items for its templates, and each inner view model is there.
/// </summary>
sealed class SampleModels(Compilation compilation)
{
    const int DeepestNesting = 4;

    public int ItemsInEachList { get; init; } = 1;

    /// <summary>Gives the other values; null leaves one as it is.</summary>
    public Func<PublishedMember, object?> Invent { get; init; } = _ => null;

    /// <summary>Null for an abstract class.</summary>
    public Context? Make(Type? type, int nesting = 0)
    {
        if (type is null || nesting > DeepestNesting || Construct(type) is not { } model) return null;
        foreach (var member in compilation.Types.SchemaOf(type).Members)
        {
            var inner = compilation.InnerModels
                .Where(expected => expected.Member.Name == member.Name && expected.Member.DeclaredBy == member.DeclaredBy)
                .Select(expected => expected.Model).Where(expected => expected.IsAssignableTo(member.Type)).Distinct().ToList();
            if (member.Kind == ModelMember.List) Fill(model.GetCollection(member.Name), inner, nesting);
            else if (member.Kind == ModelMember.Value && ValueFor(member, inner, nesting) is { } value)
                model.GetProperty(member.Name)?.Value = value;
        }
        return model;
    }

    object? ValueFor(PublishedMember member, List<Type> inner, int nesting) =>
        inner.Count > 0 ? Make(inner[0], nesting + 1)
        : Invent(member) ?? (member.Type == typeof(string) && TextStringManager.Instance.Has(member.Name) ? Texts.Get(member.Name) : null);

    void Fill(Collection? list, List<Type> itemTypes, int nesting)
    {
        if (list is not { Count: 0 } || itemTypes.Count == 0) return;
        var add = list.GetType().GetMethod(nameof(Collection<>.Add));
        for (int i = 0; i < Math.Max(ItemsInEachList, itemTypes.Count); i++)
            if (Make(itemTypes[i % itemTypes.Count], nesting + 1) is { } item) add?.Invoke(list, [item]);
    }

    static Context? Construct(Type type)
    {
        if (type.IsAbstract) return null;
        if (type.GetConstructors().MinBy(constructor => constructor.GetParameters().Length) is not { } simplest) return Hollow(type);
        try
        {
            return (Context)simplest.Invoke([.. simplest.GetParameters().Select(parameter => Empty(parameter.ParameterType))]);
        }
        catch (TargetInvocationException)
        {
            // It wants real rows, or a running game.
            return Hollow(type);
        }
    }

    /// <summary>A view model whose constructor has not run. It has its values and lists, which is all that a view reads.</summary>
    static Context Hollow(Type type)
    {
        const BindingFlags Own = BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.NonPublic;
        object model = RuntimeHelpers.GetUninitializedObject(type);
        for (var declaring = type; declaring is not null; declaring = declaring.BaseType)
            foreach (var storage in declaring.GetFields(Own).Where(storage => storage.FieldType.IsGenericType))
            {
                var kind = storage.FieldType;
                if (kind.IsAssignableTo(typeof(Collection))) storage.SetValue(model, Activator.CreateInstance(kind));
                else if (kind.IsAssignableTo(typeof(Property))) storage.SetValue(model, kind.GetConstructors()[0].Invoke([null]));
            }
        return (Context)model;
    }

    static object? Empty(Type type) =>
        type == typeof(string) ? "" : type.IsValueType || type.GetConstructor([]) is not null ? Activator.CreateInstance(type) : null;
}
