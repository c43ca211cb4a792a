using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Quillmoor.Generator;

/// <summary>Finds the marked members of a view model class.</summary>
static class ViewModelReader
{
    const string PropertyName = "PropertyNameAttribute", EventMethod = "EventMethodAttribute", ViewEvent = "ViewEventAttribute";

    static readonly SymbolDisplayFormat FullName =
        SymbolDisplayFormat.FullyQualifiedFormat.AddMiscellaneousOptions(
            SymbolDisplayMiscellaneousOptions.IncludeNullableReferenceTypeModifier);

    public static ViewModel Read(INamedTypeSymbol type) => new(
        type.ContainingNamespace.IsGlobalNamespace ? null : type.ContainingNamespace.ToDisplayString(),
        type.ToDisplayString(FullName),
        [.. Chain(type, inner => inner.ContainingType).Reverse().Select(Declaration)],
        [.. Marked<IPropertySymbol>(type, PropertyName).Where(marked => marked.Member.IsPartialDefinition).Select(ReadMember)],
        [.. Marked<IMethodSymbol>(type, EventMethod).Select(ReadHandler)],
        [.. Marked<IMethodSymbol>(type, ViewEvent).Where(marked => marked.Member.IsPartialDefinition).Select(ReadRaised)]);

    public static (ISymbol Where, string Message)? FindMistake(INamedTypeSymbol type)
    {
        var lineage = Chain(type, derived => derived.BaseType).Reverse().ToList();
        if (!lineage.Any(ancestor => ancestor.Name == "Context"))
            return (type, $"{type.Name} publishes members, so it must derive from Context.");

        var taken = new HashSet<string>();
        foreach (var (name, property) in lineage.SelectMany(ancestor => Marked<IPropertySymbol>(ancestor, PropertyName)))
        {
            if (!SymbolEqualityComparer.Default.Equals(property.ContainingType, type)) taken.Add(name);
            else if (!taken.Add(name)) return (property, $"{type.Name} publishes '{name}' twice.");
            else if (!property.IsPartialDefinition) return (property, $"{property.Name} must be partial: its body is generated.");
        }
        foreach (var (_, method) in Marked<IMethodSymbol>(type, ViewEvent))
            if (!method.IsPartialDefinition) return (method, $"{method.Name} must be partial and have no body: that is generated.");
        return null;
    }

    static BoundMember ReadMember((string Name, IPropertySymbol Property) marked)
    {
        var property = marked.Property;
        var syntax = (PropertyDeclarationSyntax)property.DeclaringSyntaxReferences[0].GetSyntax();
        var setter = syntax.AccessorList?.Accessors.FirstOrDefault(accessor => accessor.Keyword.Text != "get");
        return new BoundMember(
            marked.Name, property.Name, property.Type.ToDisplayString(FullName), syntax.Modifiers.ToString(),
            setter is null ? null : $"{setter.Modifiers} {setter.Keyword.Text}".Trim(),
            IsList: property.Type.Name == "Collection", HasInitializer: syntax.Initializer is not null);
    }

    static Handler ReadHandler((string Name, IMethodSymbol Method) marked) =>
        new(marked.Name, marked.Method.Name, [.. marked.Method.Parameters.Select(parameter => parameter.Type.ToDisplayString(FullName))]);

    static RaisedEvent ReadRaised((string Name, IMethodSymbol Method) marked)
    {
        var method = marked.Method;
        var syntax = (MethodDeclarationSyntax)method.DeclaringSyntaxReferences[0].GetSyntax();
        return new RaisedEvent(
            marked.Name, method.Name, syntax.Modifiers.ToString(),
            [.. method.Parameters.Select(parameter => (parameter.Type.ToDisplayString(FullName), "@" + parameter.Name))],
            method.Parameters.LastOrDefault()?.Type is INamedTypeSymbol { Name: "Action", Arity: 0 });
    }

    static IEnumerable<(string Name, T Member)> Marked<T>(INamedTypeSymbol type, string attributeName) where T : ISymbol =>
        from member in type.GetMembers().OfType<T>()
        from attribute in member.GetAttributes()
        where attribute.AttributeClass?.Name == attributeName
        select (attribute.ConstructorArguments.FirstOrDefault().Value as string ?? member.Name, member);

    static string Declaration(INamedTypeSymbol type) =>
        "partial class " + type.Name + (type.Arity == 0 ? "" : $"<{string.Join(", ", type.TypeParameters)}>");

    static IEnumerable<INamedTypeSymbol> Chain(INamedTypeSymbol first, Func<INamedTypeSymbol, INamedTypeSymbol?> next)
    {
        for (var type = first; type is not null; type = next(type)) yield return type;
    }
}
