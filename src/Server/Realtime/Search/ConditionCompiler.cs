using Velmor.Net.Client.Core;
using Velmor.Net.Client.Search;

namespace Velmor.Server.Realtime.Search;

/// <summary>Turns the condition of one search into a test for models of one class, and refuses one that is too much work.</summary>
sealed class ConditionCompiler(Type modelType, ServerLimits limits)
{
    /// <summary>Matching a long text is about as much work as this many comparisons.</summary>
    const int PatternWork = 64;

    int conditions;
    int patterns;

    /// <summary>The comparisons that testing one model takes at most.</summary>
    public int Work => conditions + (patterns * PatternWork);

    /// <summary>Puts two values in order: numbers by their value, whatever their width. Null when they can't be compared.</summary>
    public static int? Compare(object? left, object? right) => (left, right) switch
    {
        (string, string) => string.CompareOrdinal((string)left, (string)right),
        (bool, bool) => ((bool)left).CompareTo((bool)right),
        ({ }, { }) when IsNumber(left) && IsNumber(right) => IsFraction(left) || IsFraction(right)
            ? Convert.ToDouble(left).CompareTo(Convert.ToDouble(right))
            : Convert.ToDecimal(left).CompareTo(Convert.ToDecimal(right)),
        _ => null,
    };

    /// <summary>No condition is met by all models, one that nobody knows by none.</summary>
    public Predicate<object> Compile(ICondition? condition)
    {
        if (++conditions > limits.MaxConditions) throw new RefusalException(StandardErrorCode.InvalidPropertySetting);
        return condition switch
        {
            null => _ => true,
            Combination combination => Compile(combination),
            Like like => Compile(like.field, like.textFilters, wanted: true),
            NotLike like => Compile(like.field, like.textFilters, wanted: false),
            IsNull check => CompileNullCheck(check.field, wanted: true),
            IsNotNull check => CompileNullCheck(check.field, wanted: false),
            Comparison comparison => Compile(comparison),
            _ => _ => false,
        };
    }

    /// <summary>Reads a field of a model; null when it has no such field.</summary>
    public Func<object, object?> ReaderOf(string fieldName) => modelType.GetField(fieldName) is { } field ? field.GetValue : _ => null;

    static bool IsNumber(object value) => Type.GetTypeCode(value.GetType()) is >= TypeCode.SByte and <= TypeCode.Double;

    static bool IsFraction(object value) => value is double or float;

    static bool Holds(Comparison comparison, object? left, object? right)
    {
        var order = Compare(left, right);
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

    Predicate<object> Compile(Combination combination)
    {
        var parts = combination.conditions.ConvertAll(Compile);
        return combination is And ? model => parts.TrueForAll(part => part(model)) : model => parts.Exists(part => part(model));
    }

    Predicate<object> Compile(Field field, List<TextFilter> filters, bool wanted)
    {
        if (++patterns > limits.MaxPatterns) throw new RefusalException(StandardErrorCode.InvalidPropertySetting);
        var read = ReaderOf(field.fieldName);
        var pattern = new TextPattern(filters);
        return model => read(model) is string text && pattern.Matches(text) == wanted;
    }

    Predicate<object> CompileNullCheck(Field field, bool wanted)
    {
        var read = ReaderOf(field.fieldName);
        return model => (read(model) == null) == wanted;
    }

    Predicate<object> Compile(Comparison comparison)
    {
        var readLeft = ReaderOf(comparison.left.fieldName);
        var constant = SmallValue.Read((comparison.right as Value)?.value);
        var readRight = comparison.right is Field field ? ReaderOf(field.fieldName) : _ => constant;
        return model => Holds(comparison, readLeft(model), readRight(model));
    }
}
