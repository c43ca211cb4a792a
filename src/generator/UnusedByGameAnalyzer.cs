using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Quillmoor.Generator;

/// <summary>Keeps the marks true: what is marked as unused by the game is used by tests, and by what is marked too, but by nothing else.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class UnusedByGameAnalyzer : DiagnosticAnalyzer
{
    static readonly DiagnosticDescriptor Used = new(
        "QM0202", "The game uses what is marked as unused", "The game uses {0} now: take its [UnusedByGame] away",
        "Quillmoor", DiagnosticSeverity.Error, isEnabledByDefault: true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => [Used];

    public override void Initialize(AnalysisContext context)
    {
        context.EnableConcurrentExecution();
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.RegisterCompilationStartAction(start =>
        {
            if (start.Compilation.AssemblyName?.EndsWith(".Tests") is true) return;
            start.RegisterOperationAction(
                Look, OperationKind.Invocation, OperationKind.ObjectCreation,
                OperationKind.MethodReference, OperationKind.PropertyReference, OperationKind.FieldReference);
        });
    }

    static void Look(OperationAnalysisContext use)
    {
        ISymbol? used = use.Operation switch
        {
            IInvocationOperation call => call.TargetMethod,
            IMemberReferenceOperation reference => reference.Member,
            IObjectCreationOperation creation => creation.Constructor,
            _ => null,
        };
        if (IsMarked(used) && !IsMarked(use.ContainingSymbol))
            use.ReportDiagnostic(Diagnostic.Create(Used, use.Operation.Syntax.GetLocation(), used!.ToDisplayString()));
    }

    /// <summary>Itself, or with all that it stands in.</summary>
    static bool IsMarked(ISymbol? symbol)
    {
        for (; symbol is not null; symbol = (symbol as IMethodSymbol)?.AssociatedSymbol ?? symbol.ContainingSymbol)
            if (symbol.OriginalDefinition.GetAttributes().Any(attribute => attribute.AttributeClass?.Name == "UnusedByGameAttribute")) return true;
        return false;
    }
}
