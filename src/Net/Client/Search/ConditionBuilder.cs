namespace Velmor.Net.Client.Search;

/// <summary>Builds a condition from left to right; "and" binds tighter than "or".</summary>
public sealed class ConditionBuilder
{
    // At least one group must hold, and of a group every condition.
    readonly List<List<ICondition>> groups = [[]];

    ConditionBuilder()
    {
    }

    /// <summary>Begins a condition.</summary>
    public static ExpectingFieldClause Builder() => new(new ConditionBuilder());

    /// <summary>Goes on with a condition that must hold too.</summary>
    public ExpectingFieldClause And() => new(this);

    /// <summary>Goes on with an alternative.</summary>
    public ExpectingFieldClause Or()
    {
        groups.Add([]);
        return new(this);
    }

    /// <summary>The finished condition. An "or" that nothing follows doesn't count: it would be met by everything.</summary>
    public ICondition Build()
    {
        List<ICondition> alternatives =
            [.. groups.Where(group => group.Count > 0).Select(group => group is [var only] ? only : new And { conditions = group })];
        return alternatives is [var single] ? single : new Or { conditions = alternatives };
    }

    internal ConditionBuilder Add(ICondition condition)
    {
        groups[^1].Add(condition);
        return this;
    }
}
