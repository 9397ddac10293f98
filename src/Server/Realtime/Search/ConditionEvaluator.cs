/*
 * Tests one model against a tree of search conditions, reading its public fields by reflection.
 * Holds walks the tree, calling itself for the parts of And and Or, and hands text patterns to
 * Matches and comparisons to the private Compare. That one gets the order of two values from the
 * public Compare. Nothing is kept between calls.
 */
using System.Text.RegularExpressions;
using Velmor.Net.Client.Search;
using Velmor.Net.Serialization;

namespace Velmor.Server.Realtime.Search;

/// <summary>Tells whether a model meets a condition. A condition that nobody knows is met by none.</summary>
static class ConditionEvaluator
{
    /// <summary>
    /// An empty And holds, an empty Or doesn't. Like and NotLike both fail on a field that is null,
    /// absent or not text, so they aren't plain opposites.
    /// </summary>
    public static bool Holds(ICondition? condition, object model) => condition switch
    {
        null => true,
        And and => and.conditions.TrueForAll(part => Holds(part, model)),
        Or or => or.conditions.Exists(part => Holds(part, model)),
        Like like => ReadField(model, like.field.fieldName) is string text && Matches(text, like.textFilters),
        NotLike like => ReadField(model, like.field.fieldName) is string text && !Matches(text, like.textFilters),
        IsNull check => ReadField(model, check.field.fieldName) == null,
        IsNotNull check => ReadField(model, check.field.fieldName) != null,
        Comparison comparison => Compare(comparison, ReadField(model, comparison.left.fieldName), Read(model, comparison.right)),
        _ => false,
    };

    /// <summary>The value of a model's field, or null when it has no such field.</summary>
    public static object? ReadField(object model, string name) => model.GetType().GetField(name)?.GetValue(model);

    /// <summary>Puts two values in order: numbers by their value, whatever their width. Null when they can't be compared.</summary>
    public static int? Compare(object? left, object? right) => (left, right) switch
    {
        (string, string) => string.CompareOrdinal((string)left, (string)right),
        (bool, bool) => ((bool)left).CompareTo((bool)right),
        ({ }, { }) when IsNumber(left) && IsNumber(right) => IsFraction(left) || IsFraction(right)
            ? Convert.ToDouble(left).CompareTo(Convert.ToDouble(right))
            : Convert.ToInt64(left).CompareTo(Convert.ToInt64(right)),
        _ => null,
    };

    static bool Compare(Comparison comparison, object? left, object? right)
    {
        var order = Compare(left, right);
        // Equals covers pairs without an order, so null equals null, though >= and <= fail for
        // them. For 5 and "5" only NotEquals holds.
        var areEqual = order == 0 || Equals(left, right);
        return comparison switch
        {
            Velmor.Net.Client.Search.Equals => areEqual,
            NotEquals => !areEqual,
            GreaterThan => order > 0,
            GreaterThanEquals => order >= 0,
            LessThan => order < 0,
            LessThanEquals => order <= 0,
            _ => false,
        };
    }

    static object? Read(object model, IValueType? operand) => operand switch
    {
        Field field => ReadField(model, field.fieldName),
        Value { value: RawValue raw } => raw.Decode(),
        _ => null,
    };

    /// <summary>
    /// The range leaves out bool and char below it and decimal above it; an enum counts as its
    /// underlying type.
    /// </summary>
    static bool IsNumber(object value) => Type.GetTypeCode(value.GetType()) is >= TypeCode.SByte and <= TypeCode.Double;

    /// <summary>
    /// One fraction makes Compare turn both sides into doubles: 2 sorts before 2.5, where ToInt64
    /// would round 2.5 to 2 and find them equal.
    /// </summary>
    static bool IsFraction(object value) => value is double or float;

    static bool Matches(string text, List<TextFilter> pattern)
    {
        var parts = pattern.Select(filter => filter.type switch
        {
            TextFilterType.SINGLE_CHARACTER_WILDCARD => ".",
            TextFilterType.MULTIPLE_CHARACTERS_WILDCARD => ".*",
            _ => Regex.Escape(filter.value ?? ""),
        });
        // The whole text must match: \z, unlike $, refuses a trailing line break, and Singleline
        // lets wildcards match line breaks inside.
        return Regex.IsMatch(text, $"^{string.Concat(parts)}\\z", RegexOptions.Singleline | RegexOptions.NonBacktracking);
    }
}
