using Microsoft.CodeAnalysis;

namespace Quillmoor.Generator;

/// <summary>What a mark with <c>Each</c> publishes: a value or an event for each of some members of an enumeration.</summary>
/// <param name="Pattern">The published names, with a star in place of what tells them apart.</param>
/// <param name="Member">The property that holds those members, or the method that takes one of them.</param>
/// <param name="Each">The members, with spaces between. "1=One" publishes One as 1.</param>
sealed record Family(string Pattern, ISymbol Member, string Each)
{
    /// <summary>Null if the property or method knows none.</summary>
    public ITypeSymbol? Enumeration => Held is { TypeKind: TypeKind.Enum } found ? found : null;

    public bool IsCollection => Member is IPropertySymbol { Type: INamedTypeSymbol { Arity: 1 } };

    public IEnumerable<(string Name, string Choice)> Entries =>
        from word in Each.Split([' '], StringSplitOptions.RemoveEmptyEntries)
        let parts = word.Split('=')
        select (Pattern.Replace("*", parts[0]), parts[parts.Length - 1]);

    ITypeSymbol? Held => Member switch
    {
        IPropertySymbol { Type: INamedTypeSymbol { Arity: 1 } collection } => collection.TypeArguments[0],
        IPropertySymbol property => property.Type,
        IMethodSymbol { Parameters.Length: 1 } method => method.Parameters[0].Type,
        _ => null,
    };
}
