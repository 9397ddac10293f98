using System.Globalization;

namespace Velmor.Net.Client.Search;

/// <summary>The place in a condition where something is demanded of the field just named.</summary>
public readonly struct FieldClauseBuilder
{
    readonly ConditionBuilder builder;
    readonly Field field;

    internal FieldClauseBuilder(ConditionBuilder builder, Field field)
    {
        this.builder = builder;
        this.field = field;
    }

    /// <summary>Equal to a constant, or to another <see cref="Field"/>.</summary>
    public ConditionBuilder EqualTo(object? value) => builder.Add(Compare<Equals>(value));

    /// <summary>Different from a constant, or from another <see cref="Field"/>.</summary>
    public ConditionBuilder NotEqualTo(object? value) => builder.Add(Compare<NotEquals>(value));

    /// <summary>Greater than a constant, or than another <see cref="Field"/>.</summary>
    public ConditionBuilder GreaterThan(object value) => builder.Add(Compare<GreaterThan>(value));

    /// <summary>At least a constant, or another <see cref="Field"/>.</summary>
    public ConditionBuilder GreaterThanEquals(object value) => builder.Add(Compare<GreaterThanEquals>(value));

    /// <summary>Less than a constant, or than another <see cref="Field"/>.</summary>
    public ConditionBuilder LessThan(object value) => builder.Add(Compare<LessThan>(value));

    /// <summary>At most a constant, or another <see cref="Field"/>.</summary>
    public ConditionBuilder LessThanEquals(object value) => builder.Add(Compare<LessThanEquals>(value));

    /// <summary>Between two constants, neither included.</summary>
    public ConditionBuilder BetweenExclusive(object lower, object upper) =>
        builder.Add(new And { conditions = [Compare<GreaterThan>(lower), Compare<LessThan>(upper)] });

    /// <summary>Between two constants, both included.</summary>
    public ConditionBuilder BetweenInclusive(object lower, object upper) =>
        builder.Add(new And { conditions = [Compare<GreaterThanEquals>(lower), Compare<LessThanEquals>(upper)] });

    /// <summary>One of several constants; of none, if there are none.</summary>
    public ConditionBuilder In(params IEnumerable<object?> values)
    {
        var clause = this;
        return builder.Add(new Or { conditions = [.. values.Select(clause.Compare<Equals>)] });
    }

    /// <summary>One of the constants of a collection, whatever their type.</summary>
    public ConditionBuilder InCollection<T>(IEnumerable<T> values) => In(values.Cast<object?>());

    /// <summary>A text that is these elements one after the other: wildcards, or anything else as the text it makes.</summary>
    public ConditionBuilder Like(params IEnumerable<object> tokens) => builder.Add(new Like
    {
        field = field,
        textFilters = [.. tokens.Select(token => token is TextFilterType type
            ? new TextFilter { type = type }
            : new TextFilter { value = Convert.ToString(token, CultureInfo.InvariantCulture) })],
    });

    /// <summary>A text that begins so.</summary>
    public ConditionBuilder StartsWith(string prefix) => Like(prefix, TextFilterType.MULTIPLE_CHARACTERS_WILDCARD);

    /// <summary>A text that ends so.</summary>
    public ConditionBuilder EndsWith(string suffix) => Like(TextFilterType.MULTIPLE_CHARACTERS_WILDCARD, suffix);

    /// <summary>A text with this somewhere in it.</summary>
    public ConditionBuilder Contains(string text) =>
        Like(TextFilterType.MULTIPLE_CHARACTERS_WILDCARD, text, TextFilterType.MULTIPLE_CHARACTERS_WILDCARD);

    /// <summary>A text that begins and ends so.</summary>
    public ConditionBuilder SurroundedBy(string left, string right) => Like(left, TextFilterType.MULTIPLE_CHARACTERS_WILDCARD, right);

    /// <summary>Without a value.</summary>
    public ConditionBuilder IsNull() => builder.Add(new IsNull { field = field });

    /// <summary>With any value.</summary>
    public ConditionBuilder IsNotNull() => builder.Add(new IsNotNull { field = field });

    ICondition Compare<T>(object? value)
        where T : Comparison, new() =>
        new T { left = field, right = value as Field ?? (IValueType)new Value { value = value } };
}
