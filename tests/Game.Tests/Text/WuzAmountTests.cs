/*
 * Checks the amount picker by pressing plus and minus and comparing the value after every press,
 * the start included.
 */
using Velmor.Game.Text;

namespace Velmor.Game.Tests.Text;

public sealed class WuzAmountTests
{
    /// <summary>
    /// At level 10,000 a step is 10,000, and a press that would leave the range changes nothing:
    /// 3,000 stays until a plus makes 13,000. At level 100 the step is 10 and 25 falls to 15, then
    /// to 10. When receiving, the limit is the room left: 99,999,000 leaves 999.
    /// </summary>
    [Theory]
    [InlineData(53_000, 10_000, false, "------+", 53_000, 43_000, 33_000, 23_000, 13_000, 3_000, 3_000, 13_000)]
    [InlineData(20_000, 10_000, false, "+--", 20_000, 20_000, 10_000, 10_000)]
    [InlineData(5_000, 10_000, false, "-+", 5_000, 5_000, 5_000)]
    [InlineData(1_010_500, 10_000, false, "++", 1_000_000, 1_010_000, 1_010_000)]
    [InlineData(115, 100, false, "++-", 100, 110, 110, 100)]
    [InlineData(25, 100, false, "+---", 25, 25, 15, 10, 10)]
    [InlineData(5, 100, false, "-+", 5, 5, 5)]
    [InlineData(0, 100, true, "+", 100, 110)]
    [InlineData(99_999_000, 10_000, true, "+-", 999, 999, 999)]
    public void The_amount_moves_in_steps_within_its_limit(int money, int level, bool receives, string presses, params int[] expected)
    {
        var amount = new WuzAmount(money, level, receives);
        var seen = new List<int> { amount.Value };
        foreach (var press in presses)
        {
            if (press == '+') amount.Increase();
            else amount.Decrease();
            seen.Add(amount.Value);
        }
        Assert.Equal(expected, seen);
    }
}
