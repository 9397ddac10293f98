/*
 * Checks how a pause record from the core reaches the clock and the listeners. The constructor
 * registers a callback and this object with the driver and sets the clock to half pace, so a
 * resume has to bring back 0.5 and not merely 1. Each test sends records through Pause, lets
 * frames pass and compares the clock and the order of the entries in heard.
 */
using Velmor.Boundary.Core;
using Velmor.Game.CoreBridge;

namespace Velmor.Game.Tests.CoreBridge;

public sealed unsafe class PauseTests : CoreTest, OrvelEngine.IProcessOnPause
{
    readonly List<string> heard = [];

    public PauseTests()
    {
        var driver = AddDriver();
        driver.RegisterOnPauseCallback(Hear);
        // The callback is registered twice on purpose: the tests expect a single entry for a
        // change, so a duplicate must not be called again.
        driver.RegisterOnPauseCallback(Hear);
        OrvelEngine.RegisterPauseProcessObject(this);
        World.Clock.Scale = 0.5f;
    }

    void OrvelEngine.IProcessOnPause.OnLatePausing(bool isSinglePlayPause) => heard.Add("late");

    [Fact]
    public void Alone_the_clock_stops_and_goes_on_at_its_former_pace()
    {
        Pause(1, isSinglePlay: 1);
        // A repeated pause must neither be announced again nor store the stopped clock's 0 as the
        // pace to return to.
        Pause(1, isSinglePlay: 1);
        Frames(2);
        Assert.Equal(0, World.Clock.Scale);

        Pause(0, isSinglePlay: 1);
        Frames(1);
        Assert.Equal(0.5f, World.Clock.Scale);
        Assert.Equal(["True True", "late", "late", "False True"], heard);
    }

    [Fact]
    public void In_a_room_the_clock_goes_on()
    {
        Pause(1, isSinglePlay: 0);
        Frames(1);
        Assert.Equal(0.5f, World.Clock.Scale);
        Assert.Equal(["True False"], heard);
    }

    void Hear(bool isPause, bool isSinglePlay) => heard.Add($"{isPause} {isSinglePlay}");

    void Pause(int isPause, int isSinglePlay)
    {
        var record = new PauseParam { isPause = isPause, isSinglePlay = isSinglePlay };
        Core.Callbacks.Call(FuncVP.Pause, &record);
    }
}
