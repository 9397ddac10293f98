/*
 * Checks how the fluent search builder nests conditions. Each case builds a chain, and Describe
 * turns the result into text, so that a tree can be compared as one string. A starts a chain and
 * B, C and D add a field each; the And or Or between them decides the shape.
 */
using Velmor.Net.Client.Search;

namespace Velmor.Net.Tests.Client;

public class ConditionBuilderTests
{
    /// <summary>
    /// A property, so each use gets a fresh builder; a chain changes the one it is called on.
    /// </summary>
    static ConditionBuilder A => ConditionBuilder.Builder().Field("a").EqualTo(1);

    /// <summary>
    /// And takes only the last operand: a or b, followed by And c, gives Or(a=1, And(b=1, c=1)). A
    /// further Or goes back to the outer list instead of nesting, so d=1 is added there.
    /// </summary>
    public static TheoryData<ConditionBuilder, string> Trees => new()
    {
        { A, "a=1" },
        { B(A.And()), "And(a=1, b=1)" },
        { C(B(A.Or()).And()), "Or(a=1, And(b=1, c=1))" },
        { C(B(A.And()).Or()), "Or(And(a=1, b=1), c=1)" },
        { C(B(A.Or()).Or()), "Or(a=1, b=1, c=1)" },
        { D(C(B(A.Or()).And()).Or()), "Or(a=1, And(b=1, c=1), d=1)" },
        { D(C(B(A.Or()).Or()).And()), "Or(a=1, b=1, And(c=1, d=1))" },
        { ConditionBuilder.Builder().Field("memberCount").LessThan(new Field("capacity")), "memberCount<capacity" },
        { A.And().Field("b").BetweenInclusive(1, 3), "And(a=1, And(b>=1, b<=3))" },
        { ConditionBuilder.Builder().Field("a").In(3, 14), "Or(a=3, a=14)" },
        { ConditionBuilder.Builder().Field("a").In(), "Or()" },
        { ConditionBuilder.Builder().Field("a").Like("ab", TextFilterType.SINGLE_CHARACTER_WILDCARD, 5), "a~ab?5" },
        { ConditionBuilder.Builder().Field("a").Contains("x"), "a~*x*" },
        { ConditionBuilder.Builder().Field("a").IsNull().Or().Field("b").IsNotNull(), "Or(a=null, b!=null)" },
    };

    [Theory]
    [MemberData(nameof(Trees))]
    public void And_binds_tighter_than_or(ConditionBuilder builder, string tree) => Assert.Equal(tree, Describe(builder.Build()));

    [Fact]
    public void An_or_that_nothing_follows_does_not_count()
    {
        var builder = A;
        // The builder itself remembers the open Or, and Build has to leave it out.
        builder.Or();
        Assert.Equal("a=1", Describe(builder.Build()));
    }

    static ConditionBuilder B(ExpectingFieldClause clause) => clause.Field("b").EqualTo(1);

    static ConditionBuilder C(ExpectingFieldClause clause) => clause.Field("c").EqualTo(1);

    static ConditionBuilder D(ExpectingFieldClause clause) => clause.Field("d").EqualTo(1);

    /// <summary>
    /// Walks the tree from the top. A text filter without a value is a wildcard and prints as the
    /// sign at its type's index, so Contains("x") gives *x*.
    /// </summary>
    static string Describe(object? part) => part switch
    {
        Combination combination => $"{combination.GetType().Name}({string.Join(", ", combination.conditions.Select(Describe))})",
        Comparison comparison => Describe(comparison.left) + Sign(comparison) + Describe(comparison.right),
        IsNull check => Describe(check.field) + "=null",
        IsNotNull check => Describe(check.field) + "!=null",
        Like like => $"{Describe(like.field)}~{string.Concat(like.textFilters.Select(Describe))}",
        TextFilter filter => filter.value ?? "??*"[(int)filter.type].ToString(),
        Field field => field.fieldName,
        Value value => $"{value.value}",
        _ => "?",
    };

    /// <summary>
    /// Equals needs its full name, since the short one also means the method of object.
    /// </summary>
    static string Sign(Comparison comparison) => comparison switch
    {
        Velmor.Net.Client.Search.Equals => "=",
        LessThan => "<",
        LessThanEquals => "<=",
        GreaterThanEquals => ">=",
        _ => "?",
    };
}
