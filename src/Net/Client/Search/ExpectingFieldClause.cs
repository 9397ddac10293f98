namespace Velmor.Net.Client.Search;

/// <summary>The place in a condition where a field must be named.</summary>
public readonly struct ExpectingFieldClause
{
    readonly ConditionBuilder builder;

    internal ExpectingFieldClause(ConditionBuilder builder) => this.builder = builder;

    /// <summary>Names the field.</summary>
    public FieldClauseBuilder Field(string fieldName) => new(builder, new Field(fieldName));
}
