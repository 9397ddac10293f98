/*
 * Reports lines over the configured length and namespaces that have a block or hold usings.
 * Initialize registers one check for each rule, and Roslyn runs both on every syntax tree that
 * isn't generated. The checks share nothing but the read-only descriptors, so they may run at the
 * same time and in either order.
 */
using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Velmor.Style;

/// <summary>Keeps the line limit of .editorconfig, one namespace for a whole file, and the usings above it.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class LayoutAnalyzer : DiagnosticAnalyzer
{
    static readonly DiagnosticDescriptor LongLine = new(
        "VEL001", "Line too long", "This line has {0} characters; the limit is {1}", "Style", DiagnosticSeverity.Warning, true);

    static readonly DiagnosticDescriptor Namespace = new(
        "VEL002", "Namespace out of shape", "Write the usings, then 'namespace {0};'", "Style", DiagnosticSeverity.Warning, true);

    /// <summary>
    /// Roslyn doesn't accept a report whose descriptor is missing here, so a new rule must be added
    /// to this list too.
    /// </summary>
    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => [LongLine, Namespace];

    public override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.EnableConcurrentExecution();
        context.RegisterSyntaxTreeAction(CheckLines);
        context.RegisterSyntaxTreeAction(CheckNamespace);
    }

    static void CheckLines(SyntaxTreeAnalysisContext context)
    {
        var tree = context.Tree;
        var options = context.Options.AnalyzerConfigOptionsProvider.GetOptions(tree);
        // Without a whole number in the setting, such as when it is "off", the file's lines go
        // unchecked.
        if (!options.TryGetValue("max_line_length", out var written) || !int.TryParse(written, out var limit)) return;
        // The span leaves out the line break, and a length equal to the limit passes.
        foreach (var line in tree.GetText().Lines)
        {
            // A line of a text that runs over several can't be broken without changing the text.
            if (line.Span.Length <= limit || tree.GetRoot().FindToken(line.Start).SpanStart < line.Start) continue;
            context.ReportDiagnostic(Diagnostic.Create(LongLine, tree.GetLocation(line.Span), line.Span.Length, limit));
        }
    }

    static void CheckNamespace(SyntaxTreeAnalysisContext context)
    {
        // Only namespaces directly under the root are visited, so nested ones add no second
        // warning. A file-scoped namespace is reported only if usings follow it.
        foreach (var space in context.Tree.GetRoot().ChildNodes().OfType<BaseNamespaceDeclarationSyntax>())
            if (space is NamespaceDeclarationSyntax || space.Usings.Count > 0)
                context.ReportDiagnostic(Diagnostic.Create(Namespace, space.Name.GetLocation(), space.Name));
    }
}
