using Velmor.Game.Caravan;

namespace Velmor.Game.Tests.Caravan;

public sealed class WuzDigitsTests
{
    [Theory]
    [InlineData(300, 500, "", 300, 0)]
    [InlineData(300, 300, "<<+", 300, 2)]
    [InlineData(5000, 7, "<", 17, 1)]
    [InlineData(5000, 7, "<<<<", 1117, 3)]
    [InlineData(5000, 100, "<<-", 10, 1)]
    [InlineData(5000, 930, "<<+", 30, 1)]
    [InlineData(5000, 20, "->", 29, 0)]
    [InlineData(5000, 1, "-", 1, 0)]
    [InlineData(5000, 9, "+", 1, 0)]
    [InlineData(0, 5, "<+", 0, 0)]
    [InlineData(99_999_999, 99_999_999, "<<<<<<<<-", 89_999_999, 7)]
    public void Keys_change_the_amount_within_what_is_held(int held, int typed, string keys, int amount, int cursor)
    {
        var digits = new WuzDigits(held) { Number = typed };
        foreach (var key in keys)
        {
            if (key == '<') digits.MoveLeft();
            else if (key == '>') digits.MoveRight();
            else digits.Turn(key == '+' ? 1 : -1);
        }

        Assert.Equal((amount, cursor), (digits.Number, digits.Cursor));
    }
}
