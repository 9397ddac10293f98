/*
 * Checks which motion starts MotionArbiter lets through when requests of this core and messages of
 * the owner arrive in different orders. Each case is a line of words, fed one by one as a state
 * change, a Receive or a Request. The callback writes down what is played in the same notation, so
 * input and expectation can be read side by side. In "L0 R0" the request is held back and only the
 * owner's start is played.
 */
using Velmor.Boundary.Core;
using Velmor.Game.Actors;

namespace Velmor.Game.Tests.Actors;

public class MotionArbiterTests
{
    // L: this core asks, O: it asks of its own making, R: the owner sends. A number is the buffer.
    [Theory]
    [InlineData("L0 R0", "R0")]
    [InlineData("L1 R0 L2 L0", "L2 R0")]
    [InlineData("R11 idle L11", "R11")]
    [InlineData("idle R37", "R37")]
    [InlineData("R37 R5 L37 idle", "")]
    [InlineData("R0 alone together L0", "")]
    [InlineData("R12 L13 L14 R1 L13 L14", "R12 L14 R1 L13")]
    [InlineData("L2 L2 L3 L2", "L2 L3 L2")]
    [InlineData("O20 L1 L0 R5 L1", "L1 L0")]
    [InlineData("O11 alone together L12", "O11")]
    [InlineData("R1 O0 L11", "R1")]
    [InlineData("L2 alone L2 L2 O20 L0 L-1 R1 R0", "L2 L2 O20 L0")]
    [InlineData("L11 R30 restart R41 restart", "L11 R41 R41")]
    [InlineData("restart L2 restart", "L2")]
    [InlineData("L0 R1 silent heard R0 silent", "R1 L0 R1 R0")]
    public void The_order_of_arrival_decides_what_is_played(string events, string expected)
    {
        const string Sources = "LOR";
        var played = new List<string>();
        // interpMode carries the position of the source letter in "LOR" and so tells, when a start
        // is played, whose it was.
        var arbiter = new MotionArbiter(start => played.Add($"{Sources[start.interpMode]}{start.bufferId}"));
        foreach (var word in events.Split(' '))
        {
            // The state words are tested before the first letter, because whatever is left at the
            // end is parsed as a request with a number.
            if (word == "idle") arbiter.CanSyncIdle = true;
            else if (word == "restart") arbiter.Restart();
            else if (word is "silent" or "heard") arbiter.IsOwnerSilent = word == "silent";
            else if (word is "alone" or "together") arbiter.AlwaysLocal = word == "alone";
            else if (word[0] == 'R') arbiter.Receive(Start(word));
            else arbiter.Request(Start(word));
        }
        Assert.Equal(expected, string.Join(' ', played));

        static StartAnimationParam Start(string word) =>
            new() { bufferId = int.Parse(word[1..]), interpMode = Sources.IndexOf(word[0]), isLocal = word[0] == 'O' ? 1 : 0 };
    }
}
