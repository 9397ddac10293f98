using Velmor.Net.Client.Core;
using Velmor.Net.Serialization;

namespace Velmor.Net.Client.Search;

/// <summary>The text of a field matches a pattern: its elements, one after the other.</summary>
[QuorlClass(Wire.Filter + "Like")]
public sealed class Like : ICondition
{
    [NeverAbsent]
    public Field field = new();
    [NeverAbsent]
    public List<TextFilter> textFilters = [];
}

/// <summary>The text of a field doesn't match a pattern.</summary>
[QuorlClass(Wire.Filter + "NotLike")]
public sealed class NotLike : ICondition
{
    [NeverAbsent]
    public Field field = new();
    [NeverAbsent]
    public List<TextFilter> textFilters = [];
}

/// <summary>One element of a pattern.</summary>
[QuorlClass(Wire.Filter + "TextFilter")]
public sealed class TextFilter
{
    public TextFilterType type;
    public string? value;
}

/// <summary>What an element of a pattern stands for.</summary>
public enum TextFilterType
{
    /// <summary>The text itself.</summary>
    TEXT,

    /// <summary>Any one character.</summary>
    SINGLE_CHARACTER_WILDCARD,

    /// <summary>Any characters, or none.</summary>
    MULTIPLE_CHARACTERS_WILDCARD,
}
