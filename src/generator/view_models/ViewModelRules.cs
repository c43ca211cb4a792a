using Microsoft.CodeAnalysis;
using Mistakes = System.Collections.Generic.IEnumerable<(Microsoft.CodeAnalysis.ISymbol Where, string Message)>;

namespace Quillmoor.Generator;

/// <summary>Finds what would compile and then do nothing, or fail with an error about code that nobody has written.</summary>
static class ViewModelRules
{
    public static Mistakes MistakesOf(INamedTypeSymbol type)
    {
        var bases = type.BaseType.OutermostFirst(derived => derived.BaseType).ToList();
        return bases.Exists(ancestor => ancestor.Name == "Context")
            ? [.. OfProperties(type, bases), .. OfHandlers(type), .. OfViewEvents(type), .. OfFamilies(type)]
            : [(type, $"{type.Name} publishes members, so it must derive from Context.")];
    }

    /// <summary>Those of one mark with <c>Each</c>.</summary>
    public static Mistakes MistakesOf(INamedTypeSymbol type, Family family)
    {
        var member = family.Member;
        if (!family.Pattern.Contains("*"))
        {
            yield return (member, $"'{family.Pattern}' needs a star where the names of Each go, as in 'Select*'.");
            yield break;
        }

        if (member is IPropertySymbol { IsPartialDefinition: false })
            yield return (member, $"{member.Name} must be partial: its body is generated.");
        if (family.Enumeration is not { } enumeration)
        {
            string rule = member is IMethodSymbol ? "take one member" : "hold members";
            yield return (member, $"{member.Name} has Each, so it must {rule} of an enumeration.");
            yield break;
        }

        var known = enumeration.GetMembers().OfType<IFieldSymbol>().Select(choice => choice.Name).ToList();
        foreach (var (name, choice) in family.Entries)
        {
            if (!known.Contains(choice))
                yield return (member, $"{enumeration.Name} has no '{choice}'. It has: {string.Join(", ", known)}.");
            if (type.GetMembers(name).Any()) yield return (member, $"{type.Name} has '{name}' already, and Each would write it again.");
        }
    }

    static Mistakes OfFamilies(INamedTypeSymbol type) => type.Families().SelectMany(family => MistakesOf(type, family));

    static Mistakes OfProperties(INamedTypeSymbol type, List<INamedTypeSymbol> bases)
    {
        HashSet<string> taken = [.. bases.SelectMany(ancestor => ancestor.Properties()).Select(inherited => inherited.Name)];
        foreach (var (name, property) in type.Properties())
        {
            if (!taken.Add(name)) yield return (property, $"{type.Name} publishes '{name}' twice.");
            if (!property.IsPartialDefinition) yield return (property, $"{property.Name} must be partial: its body is generated.");
            if (property.IsList() && !property.IsReadOnly)
                yield return (property, $"{property.Name} is a list, which is filled and never replaced: take its setter away.");
        }
    }

    static Mistakes OfHandlers(INamedTypeSymbol type)
    {
        var handlers = type.Handlers().ToList();
        foreach (var (name, method) in handlers)
        {
            if (method.IsStatic) yield return (method, $"{method.Name} handles an event of one view model, and can't be static.");
            if (method.Signature() is not { } signature)
                yield return (method, $"{method.Name} is a field, so it must be an Action.");
            else if (!signature.ReturnsVoid)
                yield return (method, $"{method.Name} must be void: a routine that it returns would never run.");

            var first = handlers.Find(handler => handler.Name == name).Member;
            if (!method.ParameterTypes().SequenceEqual(first.ParameterTypes(), SymbolEqualityComparer.Default))
                yield return (method, $"{method.Name} and {first.Name} both handle '{name}', so they must take the same parameters.");
        }
    }

    static Mistakes OfViewEvents(INamedTypeSymbol type) =>
        from raised in type.ViewEvents()
        where !raised.Member.IsPartialDefinition
        select ((ISymbol)raised.Member, $"{raised.Member.Name} must be partial and have no body: that is generated.");
}
