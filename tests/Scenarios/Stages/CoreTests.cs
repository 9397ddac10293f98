using Velmor.Boundary;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Orvel;
using Velmor.Orvel.Calls;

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
}
