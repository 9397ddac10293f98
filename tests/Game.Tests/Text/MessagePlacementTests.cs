/*
 * Checks where message windows go: the order of the players' places and the shifts that keep a
 * window clear of other things on the screen.
 */
using System.Numerics;
using Velmor.Game.Text;

namespace Velmor.Game.Tests.Text;

public sealed class MessagePlacementTests
{
    /// <summary>
    /// Pads come as bits, so 4 is seat 2. With own seat 2, seats 0 and 1 move back to places 1 and
    /// 2, and seat 3 stays.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 1, 2, 3)]
    [InlineData(1, 1, 0, 2, 3)]
    [InlineData(2, 1, 2, 0, 3)]
    [InlineData(3, 1, 2, 3, 0)]
    public void The_own_seat_comes_first(int ownSeat, params int[] places) =>
        Assert.Equal(places, ((int[])[1, 2, 4, 8]).Select(pad => MessagePlacement.ConvertPlayerId(pad, ownSeat)));

    [Theory]
    [InlineData(5, 320, 0, false, true, 320, 216)]
    [InlineData(5, 330, -10, true, true, 320, 91)]
    [InlineData(2, 32, 0, false, false, 32, 276)]
    [InlineData(5, 32, 0, false, true, 96, 216)]
    [InlineData(5, 32, 0, true, true, 32, 216)]
    public void A_window_makes_way_for_answers_and_the_HUD(int no, int x, int offset, bool asks, bool hasHud, float atX, float atY)
    {
        var message = new ParsedMessage([]) { offsetX = offset, chooseOptions = asks };
        var place = MessagePlacement.AsAsked(new MessageKind { no = no, x = x, y = 200 }, message, hasHud);
        // The place is a fraction of the screen, scaled here to 640 by 480 for whole numbers.
        Assert.Equal(new Vector2(atX, atY), Vector2.Round(place * new Vector2(640, 480)));
    }
}
