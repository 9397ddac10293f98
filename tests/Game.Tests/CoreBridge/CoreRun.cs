using Velmor.Boundary;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;

namespace Velmor.Game.Tests.CoreBridge;

/// <summary>A run with the core's driver on its controller object and a fake core below it.</summary>
sealed class CoreRun : IDisposable
{
    readonly Run run = new();
    readonly Run.Scope scope;

    public CoreRun()
    {
        scope = run.MakeCurrent();
        World = run.Put(new World(new FrameTime()));
        World.Log.Written += (level, text) => Log.Add($"{level} {text}");
        Core = new FakeCore(run);
        Controller = World.AddObject("GameController");
        Controller.Tag = YieldoManager.ControllerTag;
        Controller.Add<YieldoManager>();
    }

    public World World { get; }

    public FakeCore Core { get; }

    public SceneObject Controller { get; }

    public List<string> Log { get; } = [];

    public OrvelEngine AddDriver()
    {
        var driver = Controller.Add<OrvelEngine>();
        driver.SetExecutable(true);
        Core.Calls.Clear();
        return driver;
    }

    public void Frames(int count)
    {
        for (int i = 0; i < count; i++)
            World.StepFrame(draw: false);
    }

    public void Dispose()
    {
        World.Dispose();
        run.Dispose();
        scope.Dispose();
    }
}
