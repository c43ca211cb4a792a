using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Quillmoor.Generator;

/// <summary>The members that a class itself publishes, each with the name that views know it by.</summary>
static class MarkedMembers
{
    const string PropertyName = "PropertyName", EventMethod = "EventMethod", ViewEvent = "ViewEvent";

    /// <summary>Asked of every node at every keystroke, so it goes by spelling alone.</summary>
    public static bool AreIn(SyntaxNode node) =>
        node is ClassDeclarationSyntax declaration && declaration.Members
            .SelectMany(member => member.AttributeLists)
            .SelectMany(list => list.Attributes)
            .Any(attribute => ShortName(attribute.Name.GetLastToken().Text) is PropertyName or EventMethod or ViewEvent);

    public static IEnumerable<(string Name, IPropertySymbol Member)> Properties(this INamedTypeSymbol type) =>
        Marked<IPropertySymbol>(type, PropertyName);

    /// <summary>Methods, and fields that hold a hook.</summary>
    public static IEnumerable<(string Name, ISymbol Member)> Handlers(this INamedTypeSymbol type) => Marked<ISymbol>(type, EventMethod);

    /// <summary>What a handler takes and returns; null for a field that is no delegate.</summary>
    public static IMethodSymbol? Signature(this ISymbol handler) =>
        handler is IFieldSymbol hook ? (hook.Type as INamedTypeSymbol)?.DelegateInvokeMethod : handler as IMethodSymbol;

    public static IEnumerable<ITypeSymbol> ParameterTypes(this ISymbol handler) =>
        handler.Signature()?.Parameters.Select(parameter => parameter.Type) ?? [];

    public static IEnumerable<(string Name, IMethodSymbol Member)> ViewEvents(this INamedTypeSymbol type) =>
        Marked<IMethodSymbol>(type, ViewEvent);

    /// <summary>The properties and methods whose mark has <c>Each</c>. The others leave them out.</summary>
    public static IEnumerable<Family> Families(this INamedTypeSymbol type) =>
        from member in type.GetMembers()
        from attribute in member.GetAttributes()
        where ShortName(attribute.AttributeClass?.Name) is PropertyName or EventMethod
        let each = Each(attribute)
        where each is not null
        select new Family(Name(attribute) ?? member.Name, member, each);

    public static bool IsList(this IPropertySymbol property) => property.Type.Name == "Collection";

    /// <summary>A class after its bases, or after the classes around it.</summary>
    public static IEnumerable<INamedTypeSymbol> OutermostFirst(
        this INamedTypeSymbol? type, Func<INamedTypeSymbol, INamedTypeSymbol?> outer) =>
        type is null ? [] : outer(type).OutermostFirst(outer).Append(type);

    static IEnumerable<(string Name, T Member)> Marked<T>(INamedTypeSymbol type, string mark) where T : ISymbol =>
        from member in type.GetMembers().OfType<T>()
        from attribute in member.GetAttributes()
        where ShortName(attribute.AttributeClass?.Name) == mark && Each(attribute) is null
        select (Name(attribute) ?? member.Name, member);

    static string? Name(AttributeData attribute) => attribute.ConstructorArguments.FirstOrDefault().Value as string;

    static string? Each(AttributeData attribute) =>
        attribute.NamedArguments.FirstOrDefault(argument => argument.Key == "Each").Value.Value as string;

    static string? ShortName(string? attribute) => attribute?.Replace(nameof(Attribute), "");
}
