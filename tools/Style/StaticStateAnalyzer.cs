using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Velmor.Style;

/// <summary>Finds statics that can change. They would outlive their run, and be shared by all runs of a process.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class StaticStateAnalyzer : DiagnosticAnalyzer
{
    static readonly DiagnosticDescriptor Mutable = new(
        "VEL003", "Mutable static", "'{0}' is static and can change: keep it in the run (Run.Current.Get<T>()), or make it readonly",
        "Reliability", DiagnosticSeverity.Warning, true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => [Mutable];

    public override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.EnableConcurrentExecution();
        context.RegisterSymbolAction(Check, SymbolKind.NamedType);
    }

    static void Check(SymbolAnalysisContext context)
    {
        foreach (var member in ((INamedTypeSymbol)context.Symbol).GetMembers())
        {
            // Properties and events without bodies have a field of the compiler's behind them.
            var state = member switch
            {
                IFieldSymbol { IsStatic: true, IsConst: false, IsReadOnly: false } field => field.AssociatedSymbol ?? field,
                IEventSymbol { IsStatic: true, AddMethod.IsImplicitlyDeclared: true } => member,
                _ => null,
            };
            if (state is not null) context.ReportDiagnostic(Diagnostic.Create(Mutable, state.Locations[0], state.Name));
        }
    }
}
