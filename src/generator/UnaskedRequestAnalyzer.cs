using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Quillmoor.Generator;

/// <summary>
/// A request for what can't be taken back says what the player has been shown. Without it, it does the same, until another device has
/// changed the price.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class UnaskedRequestAnalyzer : DiagnosticAnalyzer
{
    static readonly DiagnosticDescriptor Unasked = new(
        "QM0203", "A request doesn't say what the player has agreed to",
        "{0} can't be taken back: add AskedBy = question, the PriceQuestionContext to which the player has said yes",
        "Quillmoor", DiagnosticSeverity.Error, isEnabledByDefault: true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => [Unasked];

    public override void Initialize(AnalysisContext context)
    {
        context.EnableConcurrentExecution();
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.RegisterCompilationStartAction(start =>
        {
            // Tests and plays ask nobody.
            if (start.Compilation.AssemblyName is { } name && (name == "Quillmoor" || name.EndsWith(".Tests"))) return;
            start.RegisterOperationAction(Look, OperationKind.MemberInitializer);
        });
    }

    static void Look(OperationAnalysisContext context)
    {
        var filled = (IMemberInitializerOperation)context.Operation;
        if (filled.InitializedMember.Type is not { BaseType.Name: "AgreedRequest" } request) return;
        bool isAgreed = filled.Initializer.Initializers.OfType<ISimpleAssignmentOperation>().Any(
            assignment => assignment.Target is IMemberReferenceOperation { Member: { } member }
                && (member.Name == "AskedBy" || member.ContainingType.Name == "AgreedRequest"));
        if (!isAgreed) context.ReportDiagnostic(Diagnostic.Create(Unasked, filled.Syntax.GetLocation(), request.Name));
    }
}
