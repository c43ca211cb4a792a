using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Quillmoor.Generator;

/// <summary>Takes down what the writer needs to know of a view model class.</summary>
static class ViewModelReader
{
    static readonly SymbolDisplayFormat FullName =
        SymbolDisplayFormat.FullyQualifiedFormat.AddMiscellaneousOptions(
            SymbolDisplayMiscellaneousOptions.IncludeNullableReferenceTypeModifier);

    public static ViewModel Read(INamedTypeSymbol type) => new(
        type.ContainingNamespace.IsGlobalNamespace ? null : type.ContainingNamespace.ToDisplayString(),
        type.ToDisplayString(FullName),
        [.. type.OutermostFirst(inner => inner.ContainingType).Select(Declaration)],
        [.. type.Properties().Where(marked => marked.Member.IsPartialDefinition).Select(ReadMember)],
        [.. type.Handlers().Where(marked => marked.Member.Signature() is not null).Select(ReadHandler)],
        [.. type.ViewEvents().Where(marked => marked.Member.IsPartialDefinition).Select(ReadRaised)]);

    static BoundMember ReadMember((string Name, IPropertySymbol Property) marked)
    {
        var property = marked.Property;
        var syntax = (PropertyDeclarationSyntax)property.DeclaringSyntaxReferences[0].GetSyntax();
        var setter = syntax.AccessorList?.Accessors.FirstOrDefault(accessor => accessor.Keyword.Text != "get");
        return new BoundMember(
            marked.Name, property.Name, property.Type.ToDisplayString(FullName), syntax.Modifiers.ToString(),
            setter is null ? null : $"{setter.Modifiers} {setter.Keyword.Text}".Trim(),
            IsList: property.IsList(), HasInitializer: syntax.Initializer is not null);
    }

    static Handler ReadHandler((string Name, ISymbol Member) marked) => new(
        marked.Name,
        marked.Member is IFieldSymbol ? marked.Member.Name + "?.Invoke" : marked.Member.Name,
        [.. marked.Member.ParameterTypes().Select(type => type.ToDisplayString(FullName))]);

    static RaisedEvent ReadRaised((string Name, IMethodSymbol Method) marked)
    {
        var method = marked.Method;
        var syntax = (MethodDeclarationSyntax)method.DeclaringSyntaxReferences[0].GetSyntax();
        return new RaisedEvent(
            marked.Name, method.Name, syntax.Modifiers.ToString(),
            [.. method.Parameters.Select(parameter => (parameter.Type.ToDisplayString(FullName), "@" + parameter.Name))],
            method.Parameters.LastOrDefault()?.Type is INamedTypeSymbol { Name: "Action", Arity: 0 });
    }

    static string Declaration(INamedTypeSymbol type) =>
        "partial class " + type.Name + (type.Arity == 0 ? "" : $"<{string.Join(", ", type.TypeParameters)}>");
}
