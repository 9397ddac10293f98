using Velmor.Orvel.Scripts;

namespace Velmor.Orvel.Tables;

/// <summary>Who sends a letter, and what lies in it. A relative is the first to fourth of the member's own; -1 for a person.</summary>
sealed record PostRow(int Relative, int Person, int Item, int Money)
{
    /// <summary>It belongs to the story: only a script sends it, never the post by itself.</summary>
    public bool IsTold { get; private init; }

    /// <summary>father|mother|elder|younger or person NUMBER, then [with ITEM | money AMOUNT] [told]</summary>
    public static PostRow Read(Line line)
    {
        var relative = line.OneOf("the sender", "person", "father", "mother", "elder", "younger") - 1;
        var person = relative < 0 ? line.Number("a person", 1, 511) : 0;
        var item = line.Has("with") ? line.Number("an item", 1, 999) : 0;
        var money = item == 0 && line.Has("money") ? line.Number("money", 100, 51100) : 0;
        return new(relative, person, item, money) { IsTold = line.Has("told") };
    }
}
