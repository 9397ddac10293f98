/*
 * Runs short scripts written in the tests through a fake client and checks which message numbers
 * come out, in order. Each test steps the client by hand, so the number of frames it plays is part
 * of what it checks.
 */
using Velmor.Boundary.Core;

namespace Velmor.Orvel.Tests;

public class ScriptFlowTests
{
    [Fact]
    public void A_person_can_be_talked_with()
    {
        using var client = new FakeClient();
        client.Sources["meadow.cft"] = """
            zone meadow
                map 1 1
                start 20 0 20
                person mayor
                    is 1
                    at 20 0 34
                    talk
                        say 2004
            """;
        client.ChangeScript("meadow", anew: true);
        client.Advance(20);
        Assert.Empty(client.Errors);

        // The press lasts one frame; the empty step after it lets go of the button and gives the
        // script another frame before the messages are read.
        client.Step(new PadStatusParam { m_down = (uint)PadStatusFlag.PAD_BUTTON_A });
        client.Step();

        Assert.Equal([2004], client.Messages);
    }

    [Fact]
    public void A_routine_beside_play_lets_the_player_walk()
    {
        using var client = FakeClient.Begin("""
            zone meadow
                map 1 1
                start 20 0 20
                view 180
                spot goal
                    at 20 0 -60
                enter
                    beside
                        until near player goal
                        if year 2
                            say 2003 by 0
                        else
                            say 2004 by 0
            """);
        Assert.Empty(client.Messages);

        // The routine is still waiting at its until line, so this walk works only if it leaves the
        // player free. The year is not 2 here, hence 2004.
        new Player(client).WalkTo(20, -60);
        client.Step();

        Assert.Equal([2004], client.Messages);
    }

    [Fact]
    public void A_hint_waits_until_the_name_of_the_place_has_gone()
    {
        const int PlaceName = 1103, Hint = 2150;
        using var client = FakeClient.Begin("""
            zone meadow
                map 1 1
                start 20 0 20
                enter
                    wait 40
                    title 2020 0
                    until no speech
                    tell 2150
            """);
        // With 60 frames of reading, the name is still up at frame 50, ten frames after the wait
        // of 40, and gone by frame 110.
        client.ReadingFrames = 60;
        client.Advance(50);
        Assert.Equal([PlaceName], client.Messages);

        client.Advance(60);
        Assert.Equal([PlaceName, Hint], client.Messages);
    }
}
