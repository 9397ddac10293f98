using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.CoreBridge;

namespace Velmor.Game.Tests.CoreBridge;

public sealed class DriverTests : IDisposable
{
    readonly CoreRun run = new();

    public void Dispose() => run.Dispose();

    [Fact]
    public void The_core_is_created_once_gets_its_functions_and_is_released_once()
    {
        var driver = run.Controller.Add<OrvelEngine>();
        driver.DestroyNow();

        Assert.Matches("""Orvel_Create\(\d+\) Orvel_Initialize EffectLODSetting\(0\) Orvel_Release""", string.Join(' ', run.Core.Calls));
        Assert.Equal(299, run.Core.Setters.Distinct().Count());
        Assert.Equal(299, run.Core.Setters.Count);
    }

    [Fact]
    public void Each_frame_steps_the_core_with_pad_and_room_and_hands_messages_over()
    {
        run.AddDriver();
        run.Frames(2);

        string[] frame = ["Orvel_Update(112, 80000101)", "Orvel_LateUpdate", "Orvel_SynchronizeRemoteMessages(0)"];
        Assert.Equal([.. frame, .. frame], run.Core.Calls);
    }

    [Fact]
    public void The_core_rests_while_a_script_loads_and_once_it_says_no()
    {
        var driver = run.AddDriver();
        driver.loadStatus = OrvelEngine.ScriptLoadStatus.Loading;
        run.Frames(1);
        Assert.Empty(run.Core.Calls);

        driver.loadStatus = OrvelEngine.ScriptLoadStatus.None;
        run.Core.Update = () => 0;
        run.Frames(2);
        Assert.Equal(["Orvel_Update(112, 80000101)"], run.Core.Calls);

        driver.SetExecutable(true);
        run.Core.Update = () => 2; // as true as 1
        run.Core.LateUpdate = () => 0;
        run.Core.Calls.Clear();
        run.Frames(2);
        Assert.Equal(3, run.Core.Calls.Count);
    }

    [Fact]
    public void Turning_away_presses_the_menu_button_once()
    {
        var pad = new CountingPad();
        run.AddDriver().Pad = pad;
        run.Core.MenuAllowed = true;
        run.World.ReportFocus(false);
        run.Frames(3);
        Assert.Equal([PadStatusFlag.PAD_BUTTON_Y], pad.Pressed);

        run.Core.MenuAllowed = false;
        run.World.ReportFocus(true);
        run.World.ReportFocus(false);
        run.Frames(1);
        run.World.ReportFocus(true);
        run.Core.MenuAllowed = true;
        run.Frames(1);
        Assert.Single(pad.Pressed);
    }

    [Fact]
    public void A_missing_entry_is_named_each_time()
    {
        for (int i = 0; i < 2; i++)
            Assert.Contains("Orvel_AddWuz", Assert.Throws<NotSupportedException>(() => QuendPluginIF.Orvel_AddWuz(1, 0)).Message);
    }

    sealed unsafe class CountingPad : ICorePad
    {
        public List<PadStatusFlag> Pressed { get; } = [];

        public PadStatusParam* RawData => null;

        public void UpdateState() { }

        public void ForceButtonPress(PadStatusFlag flag) => Pressed.Add(flag);
    }
}
