/*
 * Reports, while the code is compiled, text keys that are not in the list, and members that pass a
 * value on as a key without being marked for it. Initialize reads the list and the mark once for a
 * compilation and hands both to Check, which runs for arguments, assignments, initializers and
 * returns. Check asks MarkOf whether the receiver is marked, and if so lets a KeyReader work out
 * which strings the value can be, with a star for what only a run knows. TextKeys then matches
 * them. Checks run concurrently, so what they share is only read.
 */
using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace CodeCheck;

/// <summary>
/// Looks up every text key that the code writes out while it is compiled. What takes a key is marked with [TextKey]; whoever
/// hands a value on to such a place must be marked too, so no way to a text is left unwatched.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class TextKeyAnalyzer : DiagnosticAnalyzer
{
    public const string Missing = "TEXT001", Unmarked = "TEXT002";

    /// <summary>
    /// The key in the message is the one that was looked up, with its ending and its stars, such as
    /// 'Level*.Title'.
    /// </summary>
    static readonly DiagnosticDescriptor missing = new(Missing, "A text is missing", "There is no text for the key '{0}'",
        "Texts", DiagnosticSeverity.Error, isEnabledByDefault: true);
    static readonly DiagnosticDescriptor unmarked = new(Unmarked, "A text key is not marked",
        "'{0}' becomes a text key: mark it with [TextKey], so that what it is given is checked",
        "Texts", DiagnosticSeverity.Error, isEnabledByDefault: true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics { get; } = [missing, unmarked];

    public override void Initialize(AnalysisContext context)
    {
        context.EnableConcurrentExecution();
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.RegisterCompilationStartAction(static start =>
        {
            // The list is found by its file name, whatever folder it lies in. Without it the keys
            // are empty.
            var list = start.Options.AdditionalFiles.FirstOrDefault(static file => Path.GetFileName(file.Path) == "TextKeys.txt");
            var keys = new TextKeys(list?.GetText(start.CancellationToken)?.ToString() ?? "");
            // With no mark or no keys nothing is registered, so such a project gets neither error.
            if (start.Compilation.GetTypeByMetadataName("Glow.TextKeyAttribute") is not { } mark || keys.IsEmpty) return;
            start.RegisterOperationAction(place => Check(place, keys, mark), OperationKind.Argument, OperationKind.SimpleAssignment,
                OperationKind.FieldInitializer, OperationKind.PropertyInitializer, OperationKind.ParameterInitializer,
                OperationKind.Return);
        });
    }

    /// <summary>
    /// Splits an operation into what receives a value and the value itself, and goes on only if the
    /// receiver is marked. Each key is tried with each ending that the mark lists: with the endings
    /// ".Title" and ".Text", the value "Shop" needs both 'Shop.Title' and 'Shop.Text'.
    /// </summary>
    static void Check(OperationAnalysisContext context, TextKeys keys, INamedTypeSymbol mark)
    {
        // A local as target gives null and is not checked here; what it was given is followed when
        // it is used as a key. A return counts within a property's getter, whose AssociatedSymbol
        // is the property; for an ordinary method that is null.
        var (target, value) = context.Operation switch
        {
            IArgumentOperation argument => ((ISymbol?)argument.Parameter, argument.Value),
            ISimpleAssignmentOperation assignment => (SourceOf(assignment.Target), assignment.Value),
            IFieldInitializerOperation field => (field.InitializedFields.FirstOrDefault(), field.Value),
            IPropertyInitializerOperation property => (property.InitializedProperties.FirstOrDefault(), property.Value),
            IParameterInitializerOperation parameter => (parameter.Parameter, parameter.Value),
            IReturnOperation answer => ((context.ContainingSymbol as IMethodSymbol)?.AssociatedSymbol, answer.ReturnedValue),
            _ => (null, null),
        };
        if (value == null || MarkOf(target, mark) is not { } found) return;
        var endings = found.ConstructorArguments.SelectMany(static list => list.Values).Select(static ending => (string)ending.Value!);
        // An empty key, which a null constant also becomes, is passed over. So is one that the
        // same member asks about with Has, whether the question repeats the choice or the whole
        // value.
        foreach (var (key, place) in new KeyReader(value, context, mark).Read())
            foreach (string ending in endings.DefaultIfEmpty(""))
                if (key != "" && !keys.Has(key + ending) && !IsAskedFor(place) && !IsAskedFor(value))
                    context.ReportDiagnostic(Diagnostic.Create(missing, place.Syntax.GetLocation(), key + ending));
    }

    /// <summary>Finds out what a value can be that stands in a place for a key.</summary>
    sealed class KeyReader(IOperation whole, OperationAnalysisContext context, INamedTypeSymbol mark)
    {
        // Locals may be made of each other.
        const int MostSteps = 12;

        /// <summary>Each with the code that makes it, and with <see cref="TextKeys.Any"/> for what only a run knows.</summary>
        public IEnumerable<(string Key, IOperation Place)> Read() => Read(whole, MostSteps, isWhole: true);

        /// <summary>
        /// Tries in turn a constant, the step limit, choices, parts and at last an unknown. isWhole
        /// is handed on to choices, as each could be the key, and is false for parts. "Level" +
        /// (hard ? "Hard" : "Easy") gives LevelHard and LevelEasy, both placed at the whole sum.
        /// </summary>
        IEnumerable<(string Key, IOperation Place)> Read(IOperation value, int steps, bool isWhole)
        {
            // Constants come first, so a sum of constants is read in one go and a constant field
            // needs no mark.
            if (value.ConstantValue is { HasValue: true, Value: var constant }) return [($"{constant}", value)];
            // Out of steps, the value counts as unknown. This ends the circle of two locals that
            // are assigned from each other.
            if (steps == 0) return [(TextKeys.Any, value)];
            if (ChoicesOf(value) is { } choices) return choices.SelectMany(choice => Read(choice, steps - 1, isWhole));
            if (PartsOf(value) is { } parts)
            {
                // Each start is joined with each end, so parts with two and three possible values
                // give six keys. The list begins with one empty string, because nothing could be
                // joined to an empty list.
                IEnumerable<string> keys = [""];
                foreach (var part in parts)
                {
                    // An unknown part comes back as a star: "Level" + number is looked up as
                    // 'Level*', which a single key beginning with Level satisfies.
                    string[] ends = [.. Read(part, steps - 1, isWhole: false).Select(static found => found.Key)];
                    keys = [.. keys.SelectMany(start => ends.Select(end => start + end))];
                }
                return keys.Select(key => (key, value));
            }
            // A part is no key by itself, so nobody must mark where it comes from.
            if (isWhole && SourceOf(value) is { } source && CanBeMarked(source) && MarkOf(source, mark) == null && !IsAskedFor(whole))
                context.ReportDiagnostic(Diagnostic.Create(unmarked, value.Syntax.GetLocation(), source.Name));
            // The star still goes through the lookup: alone it fits every key, but with an ending
            // from the mark at least one key must end that way.
            return [(TextKeys.Any, value)];
        }

        /// <summary>The value is one of these.</summary>
        IEnumerable<IOperation>? ChoicesOf(IOperation value) => value switch
        {
            IConversionOperation conversion => [conversion.Operand],
            IConditionalOperation { WhenFalse: { } other } choice => [choice.WhenTrue, other],
            ICoalesceOperation choice => [choice.Value, choice.WhenNull],
            ISwitchExpressionOperation choice => choice.Arms.Select(static arm => arm.Value),
            ICollectionExpressionOperation list => list.Elements,
            IArrayCreationOperation { Initializer: { } list } => list.ElementValues,
            IArrayElementReferenceOperation element => [element.ArrayReference],
            ITupleOperation pair => pair.Elements.Where(static one => one.Type?.SpecialType == SpecialType.System_String),
            ILocalReferenceOperation local when GivenTo(local.Local) is { Count: > 0 } given => given,
            _ => null,
        };

        /// <summary>The value is put together from these.</summary>
        static IEnumerable<IOperation>? PartsOf(IOperation value) => value switch
        {
            IBinaryOperation { OperatorKind: BinaryOperatorKind.Add, Type.SpecialType: SpecialType.System_String } sum =>
                [sum.LeftOperand, sum.RightOperand],
            IInterpolatedStringOperation text => text.Parts.Select(static part => part switch
            {
                IInterpolatedStringTextOperation words => words.Text,
                IInterpolationOperation hole => hole.Expression,
                _ => part,
            }),
            _ => null,
        };

        /// <summary>What the member that declares the local puts into it.</summary>
        List<IOperation> GivenTo(ILocalSymbol local)
        {
            // Collects the initializer and the right sides of assignments throughout the member,
            // whatever their order or branch. A local declared in another way, such as by foreach
            // or a pattern, gives an empty list, so ChoicesOf does not match and the value ends as
            // a star.
            var (model, token) = (context.Operation.SemanticModel!, context.CancellationToken);
            if (local.DeclaringSyntaxReferences.FirstOrDefault()?.GetSyntax(token) is not VariableDeclaratorSyntax declaration
                || declaration.FirstAncestorOrSelf<MemberDeclarationSyntax>() is not { } member) return [];
            // The name is compared before the symbol is looked up, which costs more. The symbol
            // tells apart locals of the same name in separate blocks.
            var given = member.DescendantNodes().OfType<AssignmentExpressionSyntax>()
                .Where(assignment => assignment.Left is IdentifierNameSyntax name && name.Identifier.ValueText == local.Name
                    && SymbolEqualityComparer.Default.Equals(model.GetSymbolInfo(name, token).Symbol, local))
                .Select(static assignment => assignment.Right);
            if (declaration.Initializer is { } first) given = given.Prepend(first.Value);
            return [.. given.Select(value => model.GetOperation(value, token)).OfType<IOperation>()];
        }
    }

    /// <summary>The code also asks whether there is such a text: <c>Localization.Has(key)</c>.</summary>
    static bool IsAskedFor(IOperation place) => place.Syntax.FirstAncestorOrSelf<MemberDeclarationSyntax>() is { } member
        && member.DescendantNodes().OfType<InvocationExpressionSyntax>().Any(call =>
            call.Expression is MemberAccessExpressionSyntax { Name.Identifier.ValueText: "Has" }
            && call.ArgumentList.Arguments.Any(asked => SyntaxFactory.AreEquivalent(asked.Expression, place.Syntax)));

    /// <summary>
    /// Serves both ends: the target of an assignment and the origin of a value. Anything else, such
    /// as a method call, gives null, so no mark is sought or demanded there.
    /// </summary>
    static ISymbol? SourceOf(IOperation value) => value switch
    {
        IParameterReferenceOperation parameter => parameter.Parameter,
        IFieldReferenceOperation field => field.Field,
        IPropertyReferenceOperation property => property.Property,
        _ => null,
    };

    // Lambdas take what others give them, and stored records what a save or a server says.
    static bool CanBeMarked(ISymbol source) => source switch
    {
        IParameterSymbol { ContainingSymbol: IMethodSymbol method } => method.MethodKind != MethodKind.AnonymousFunction,
        IFieldSymbol { ContainingType.IsTupleType: true } => false,
        _ => source.DeclaringSyntaxReferences.Length > 0
            && !source.GetAttributes().Any(static attribute => attribute.AttributeClass?.Name == "JsonAttribute"),
    };

    /// <summary>
    /// Searches the symbol and then each one that OriginOf leads to. The nearest mark wins, and its
    /// endings are the ones that count.
    /// </summary>
    static AttributeData? MarkOf(ISymbol? symbol, INamedTypeSymbol mark)
    {
        for (; symbol != null; symbol = OriginOf(symbol))
            foreach (var attribute in symbol.OriginalDefinition.GetAttributes())
                if (SymbolEqualityComparer.Default.Equals(attribute.AttributeClass, mark)) return attribute;
        return null;
    }

    /// <summary>
    /// Goes one step closer to where a mark may stand, or gives null at the end. In record
    /// Offer([TextKey] string Title) the attribute belongs to the constructor's parameter, so the
    /// property is led there by its name. An overriding property goes to its base first, even in a
    /// record. An override has as many parameters as its base, so the ordinal fits both.
    /// </summary>
    static ISymbol? OriginOf(ISymbol symbol) => symbol switch
    {
        IPropertySymbol { OverriddenProperty: { } property } => property,
        // A record's property has the mark of the parameter that fills it.
        IPropertySymbol { ContainingType: { IsRecord: true } record } =>
            record.InstanceConstructors.SelectMany(static made => made.Parameters).FirstOrDefault(given => given.Name == symbol.Name),
        IParameterSymbol { ContainingSymbol: IMethodSymbol { OverriddenMethod: { } method } } parameter =>
            method.Parameters[parameter.Ordinal],
        _ => null,
    };
}
