/*
 * Runs short sequences of operations on step 9 of an InitStatus and checks its state, its bits and
 * the packed number. The steps share one long with three bits each, so step 8 is read as well to
 * show that a neighbour stays untouched.
 */
using Velmor.Game.Foundation;
using static Velmor.Game.Foundation.InitStatus.Progress;

namespace Velmor.Game.Tests.Foundation;

public class InitStatusTests
{
    /// <summary>
    /// A request after a success keeps the success bit, giving 1 + 2 = 3, and a reset leaves that
    /// as it is. After a failure, a reset clears the bits to 0.
    /// </summary>
    [Theory]
    [InlineData("", None, 0)]
    [InlineData("request", Request, 1)]
    [InlineData("request success", Success, 2)]
    [InlineData("request failed", Failed, 4)]
    [InlineData("success request", Request, 3)]
    [InlineData("failed request success", Success, 2)]
    [InlineData("success request reset", Request, 3)]
    [InlineData("failed reset", None, 0)]
    public void A_step_goes_through_its_states(string operations, InitStatus.Progress progress, int bits)
    {
        var status = new InitStatus();
        foreach (var operation in operations.Split(' '))
        {
            if (operation == "request") status.Request(9);
            if (operation == "success") status.Success(9);
            if (operation == "failed") status.Failed(9);
            if (operation == "reset") status.Reset(9);
        }
        Assert.Equal((progress, bits), (status.Get(9), status.Mask(9)));
        // Step 9 begins at bit 9 * 3 = 27, so a failed step, with bits 4, gives 4 << 27.
        Assert.Equal((long)bits << 27, status.Property);
        Assert.Equal(progress, new InitStatus(status.Property).Get(9));
        Assert.Equal(None, status.Get(8));
    }
}
