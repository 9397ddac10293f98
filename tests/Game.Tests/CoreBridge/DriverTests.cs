using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Save;

namespace Velmor.Game.Tests.CoreBridge;

public sealed class DriverTests : CoreTest
{
    [Fact]
    public void The_core_is_created_once_gets_its_functions_and_is_released_once()
    {
        var driver = Controller.Add<OrvelEngine>();
        driver.DestroyNow();

        Assert.Matches("""Orvel_Create\(\d+\) Orvel_Initialize EffectLODSetting\(0\) Orvel_Release""", string.Join(' ', Core.Calls));
        Assert.Equal(299, Core.Setters.Distinct().Count());
        Assert.Equal(299, Core.Setters.Count);
    }

    [Fact]
    public void Each_frame_steps_the_core_with_pad_and_room_and_hands_messages_over()
    {
        AddDriver();
        Frames(2);

        string[] frame = ["Orvel_Update(112, 80000101)", "Orvel_LateUpdate", "Orvel_SynchronizeRemoteMessages(0)"];
        Assert.Equal([.. frame, .. frame], Core.Calls);
    }

    [Theory]
    [InlineData(1, Quality.Low)]
    [InlineData(0, Quality.High)]
    public void The_game_draws_as_the_option_says_from_its_first_frame(byte option, int level)
    {
        Controller.Add<ApplicationController>().Set_OptDrawingQuality(option);
        AddDriver();
        Frames(1);
        Assert.Equal(level, DrawingSystem.Of(World).QualityLevel);
    }

    [Fact]
    public void The_core_rests_while_a_script_loads_and_once_it_says_no()
    {
        var driver = AddDriver();
        driver.loadStatus = OrvelEngine.ScriptLoadStatus.Loading;
        Frames(1);
        Assert.Empty(Core.Calls);

        driver.loadStatus = OrvelEngine.ScriptLoadStatus.None;
        Core.Update = () => 0;
        Frames(2);
        Assert.Equal(["Orvel_Update(112, 80000101)"], Core.Calls);

        driver.SetExecutable(true);
        Core.Update = () => 2; // as true as 1
        Core.LateUpdate = () => 0;
        Core.Calls.Clear();
        Frames(2);
        Assert.Equal(3, Core.Calls.Count);
    }
}
