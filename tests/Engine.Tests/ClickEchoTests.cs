using System.Numerics;

namespace Velmor.Engine.Tests;

public class ClickEchoTests
{
    /// <summary>Presses at the even places and releases at the odd ones, in milliseconds.</summary>
    [Theory]
    [InlineData(new[] { 4410.3, 4410.7, 4410.9, 4411.0 }, 0, 1)] // as a window manager lets a quick click through
    [InlineData(new[] { 4410.3, 4410.7, 4443.6, 4443.7 }, 0, 1)] // the same, a frame apart
    [InlineData(new[] { 4410.3, 4410.7, 4410.9, 4411.0, 4510.0, 4510.1, 4510.2, 4510.3 }, 0, 2)]
    [InlineData(new[] { 4410.3, 4410.7, 4410.9, 4411.0 }, 1, 2)] // elsewhere
    [InlineData(new[] { 4400.0, 4433.0, 4466.0, 4499.0 }, 0, 2)] // a player in a hurry
    public void A_quick_click_that_is_reported_twice_counts_once(double[] times, int step, int expected)
    {
        var echo = new ClickEcho();
        var kept = times.Select((time, place) =>
            !echo.Repeats(MouseButton.Left, place % 2 == 0, new Vector2(place / 2 * step, 0), (ulong)(time * 1_000_000))).ToArray();
        Assert.Equal(expected, kept.Where((_, place) => place % 2 == 0).Count(isKept => isKept));
        Assert.Equal(expected, kept.Where((_, place) => place % 2 == 1).Count(isKept => isKept));
    }
}
