using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Quillmoor.Generator;

/// <summary>A routine does nothing until it is run, so a call that makes one and drops it is a mistake that nothing else shows.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class DroppedRoutineAnalyzer : DiagnosticAnalyzer
{
    static readonly DiagnosticDescriptor Dropped = new(
        "QM0201", "A routine is never run", "{0} makes a routine that is never run: yield return it, or hand it to Run or StartCoroutine",
        "Quillmoor", DiagnosticSeverity.Error, isEnabledByDefault: true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => [Dropped];

    public override void Initialize(AnalysisContext context)
    {
        context.EnableConcurrentExecution();
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);

        // To the compiler, the body of a lambda or member that returns nothing is such a statement too.
        context.RegisterOperationAction(Look, OperationKind.ExpressionStatement);
    }

    static void Look(OperationAnalysisContext statement)
    {
        var value = ((IExpressionStatementOperation)statement.Operation).Operation;
        while (value is IConditionalAccessOperation access) value = access.WhenNotNull;
        if (value is IInvocationOperation { Type.SpecialType: SpecialType.System_Collections_IEnumerator } call)
            statement.ReportDiagnostic(Diagnostic.Create(Dropped, call.Syntax.GetLocation(), call.TargetMethod.Name));
    }
}
