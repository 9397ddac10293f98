using Velmor.Boundary;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Session;
using Velmor.Game.Text;
using Velmor.Orvel;
using Velmor.Orvel.Calls;
using Velmor.Scenarios.Rooms;

namespace Velmor.Scenarios;

public class CoreTests
{
    [Fact]
    public void The_client_steps_the_core_written_here()
    {
        using var run = new Run();
        using var scope = run.MakeCurrent();
        run.Get<NativeLibraries>().Register(OrvelLibrary.Name, OrvelLibrary.Find);
        var recorder = run.Get<CallRecorder>();
        recorder.On = true;
        using var world = run.Put(new World(new FrameTime()));
        var errors = new List<string>();
        world.Log.Written += (level, text) => { if (level == LogLevel.Error) errors.Add(text); };

        world.AddObject("Controller").Add<OrvelEngine>().SetExecutable(true);
        for (var frame = 0; frame < 30; frame++) world.StepFrame(draw: false);

        Assert.Equal(299, recorder.Calls.Count(call => call.StartsWith("Orvel_SetFunction", StringComparison.Ordinal)));
        Assert.Equal(30, recorder.Calls.Count(call => call == "Orvel_Update"));
        Assert.Equal(30, recorder.Calls.Count(call => call == "Orvel_SynchronizeRemoteMessages"));
        Assert.Empty(errors);
    }

    [Fact]
    public void A_core_that_fails_in_every_step_lets_the_player_out_and_one_that_recovers_goes_on()
    {
        const int MostFailures = 60;
        using var game = new GameRun();
        game.Play("start river_0 veteran\nuntil loading=false 300\nallow broken");
        var steps = 0;
        Break(game, "river_0", () => ++steps % MostFailures != 0);
        game.Play("wait 200\nexpect script=river_0");
        Break(game, "river_0", () => true);
        game.Play("until scene=Title 300\nuntil focus=DialogBoxController 100");
        game.Answer(SystemText.CoreFailed, MenuText.Close);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_can_t_play_on_in_a_room_comes_to_the_world_map_also_out_of_an_opening(bool losesLink)
    {
        using var party = new Party(2).InRoom();
        var guest = party[1];
        guest.Play("allow broken");
        var isBroken = false;
        Break(guest, "gob_0", () => isBroken = true);
        foreach (var game in (GameRun[])[party[0], guest])
            game.Do(_ =>
            {
                RoomManager.InitContinueMode();
                RoomManager.SetChangeStageID(24, 0);
                RoomManager.Resume();
            });
        if (losesLink)
        {
            party.Until(() => isBroken);
            guest.Play($"cut\nuntil script=qarn_8 {Party.Patience}\nuntil focus=DialogBoxController {Party.Patience}");
            guest.Answer(SystemText.ConnectionRecovery_Body, MenuText.Yes);
            guest.Play($"until script=gob_0 {Party.Patience}");
        }
        guest.Play($"until script=qarn_8 {Party.Patience}\nuntil focus=DialogBoxController {Party.Patience}\nwait 90\ntap Accept");
        guest.Play("until world.step=WAIT 900\nexpect room=null");
        party[0].Play($"until room.members=1 {Party.Patience}\nuntil loading=false {Party.Patience}\nexpect script=gob_0");
    }

    static void Break(GameRun game, string script, Func<bool> isBroken) => game.InCore(core => core.Client.Listener = (code, index) =>
    {
        // The first call of each step.
        var isStep = code == SignatureCode.IV && index == (int)FuncIV.CheckOrvelBlocking;
        if (isStep && core.Stage.Name == script && isBroken()) throw new InvalidOperationException("broken");
    });
}
