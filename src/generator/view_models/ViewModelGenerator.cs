using Microsoft.CodeAnalysis;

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
            context.SyntaxProvider.CreateSyntaxProvider(static (node, _) => MarkedMembers.AreIn(node), static (syntax, _) => Write(syntax));

        // Mistakes go one by one: they are found equal when nothing has changed, and an array of them never is.
        context.RegisterSourceOutput(
            outputs.Select(static (output, _) => (output?.FileName, output?.Source)),
            static (production, file) =>
            {
                if (file is ({ } name, { } source)) production.AddSource(name, source);
            });
        context.RegisterSourceOutput(
            outputs.SelectMany(static (output, _) => output?.Mistakes ?? []),
            static (production, found) => production.ReportDiagnostic(Diagnostic.Create(Mistake, found.Where, found.Message)));
    }

    static Output? Write(GeneratorSyntaxContext syntax)
    {
        if (syntax.SemanticModel.GetDeclaredSymbol(syntax.Node) is not INamedTypeSymbol type) return null;

        // A class in several files is written once, for the first file that marks anything.
        if (type.DeclaringSyntaxReferences.Select(part => part.GetSyntax()).First(MarkedMembers.AreIn) != syntax.Node) return null;

        var mistakes = ViewModelRules.MistakesOf(type).Select(found => (found.Where.Locations[0], found.Message));
        string fileName = type.ToDisplayString().Replace('<', '(').Replace('>', ')') + ".ViewModel.g.cs";
        return new Output(fileName, ViewModelWriter.Write(ViewModelReader.Read(type)), [.. mistakes]);
    }

    sealed record Output(string FileName, string Source, (Location Where, string Message)[] Mistakes);
}
