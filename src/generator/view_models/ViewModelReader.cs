using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Quillmoor.Generator;

/// <summary>Takes down what the writer needs to know of a view model class.</summary>
static class ViewModelReader
{
    static readonly SymbolDisplayFormat FullName =
        SymbolDisplayFormat.FullyQualifiedFormat.AddMiscellaneousOptions(
            SymbolDisplayMiscellaneousOptions.IncludeNullableReferenceTypeModifier);

    public static ViewModel Read(INamedTypeSymbol type)
    {
        var families = type.Families().Where(family => !ViewModelRules.MistakesOf(type, family).Any()).ToList();
        ChoiceProperty[] choices = [.. families.Where(family => family.Member is IPropertySymbol).Select(ReadChoices)];
        ChoiceEvent[] choiceEvents = [.. families.Where(family => family.Member is IMethodSymbol).SelectMany(ReadChoiceEvents)];
        return new(
            type.ContainingNamespace.IsGlobalNamespace ? null : type.ContainingNamespace.ToDisplayString(),
            type.ToDisplayString(FullName),
            [.. type.OutermostFirst(inner => inner.ContainingType).Select(Declaration)],
            [
                .. type.Properties().Where(marked => marked.Member.IsPartialDefinition).Select(ReadMember),
                .. choices.SelectMany(choice => choice.Flags).Select(flag => Flag(flag.Name)),
            ],
            [
                .. type.Handlers().Where(marked => marked.Member.Signature() is not null).Select(ReadHandler),
                .. choiceEvents.Select(choice => new Handler(choice.Name, choice.Name, [])),
            ],
            [.. type.ViewEvents().Where(marked => marked.Member.IsPartialDefinition).Select(ReadRaised)],
            choices,
            choiceEvents);
    }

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

    static BoundMember Flag(string name) =>
        new(name, name, "bool", $"[{ViewModelWriter.DataBind}.PropertyName] public", "private set", IsList: false, HasInitializer: false);

    static ChoiceProperty ReadChoices(Family family)
    {
        var property = (IPropertySymbol)family.Member;
        var syntax = (PropertyDeclarationSyntax)property.DeclaringSyntaxReferences[0].GetSyntax();
        return new ChoiceProperty(
            property.Name, property.Type.ToDisplayString(FullName), syntax.Modifiers.ToString(), family.IsCollection,
            [.. family.Entries.Select(entry => (entry.Name, Member(family, entry.Choice)))]);
    }

    static IEnumerable<ChoiceEvent> ReadChoiceEvents(Family family) =>
        family.Entries.Select(entry => new ChoiceEvent(entry.Name, $"{family.Member.Name}({Member(family, entry.Choice)})"));

    static string Member(Family family, string choice) => $"{family.Enumeration?.ToDisplayString(FullName)}.{choice}";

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
