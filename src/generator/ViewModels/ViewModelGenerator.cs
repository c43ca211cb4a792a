using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Quillmoor.Generator;

/// <summary>Writes the repeated half of every view model: storage, notification and the look-ups by name.</summary>
[Generator]
public sealed class ViewModelGenerator : IIncrementalGenerator
{
    static readonly DiagnosticDescriptor Mistake =
        new("QM0101", "Mistake in a view model", "{0}", "Quillmoor", DiagnosticSeverity.Error, isEnabledByDefault: true);

    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        var outputs =
            context.SyntaxProvider.CreateSyntaxProvider(static (node, _) => HasMarkedMembers(node), static (syntax, _) => Write(syntax));
        context.RegisterSourceOutput(outputs, static (production, output) =>
        {
            if (output is null) return;
            production.AddSource(output.FileName, output.Source);
            if (output.Mistake is not null) production.ReportDiagnostic(output.Mistake);
        });
    }

    static bool HasMarkedMembers(SyntaxNode node) =>
        node is ClassDeclarationSyntax declaration && declaration.Members
            .SelectMany(member => member.AttributeLists)
            .SelectMany(list => list.Attributes)
            .Any(attribute => attribute.Name.ToString() is "PropertyName" or "EventMethod" or "ViewEvent");

    static Output? Write(GeneratorSyntaxContext syntax)
    {
        if (syntax.SemanticModel.GetDeclaredSymbol(syntax.Node) is not INamedTypeSymbol type) return null;

        // A class in several files is written once, for the first file that marks anything.
        if (type.DeclaringSyntaxReferences.Select(part => part.GetSyntax()).First(HasMarkedMembers) != syntax.Node) return null;

        var mistake = ViewModelReader.FindMistake(type) is var (symbol, message)
            ? Diagnostic.Create(Mistake, symbol.Locations[0], message)
            : null;
        string fileName = type.ToDisplayString().Replace('<', '(').Replace('>', ')') + ".ViewModel.g.cs";
        return new Output(fileName, ViewModelWriter.Write(ViewModelReader.Read(type)), mistake);
    }

    sealed record Output(string FileName, string Source, Diagnostic? Mistake);
}
