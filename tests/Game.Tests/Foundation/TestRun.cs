/*
 * Builds the surroundings of one test: a current Run, a World with its services, and a controller
 * with a YieldoManager. xUnit creates the test class anew for each test, so nothing set up here
 * passes from one to the next. Tests move time on with Frames and read the log through Complaints.
 */
using Velmor.Boundary;
using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Save;

namespace Velmor.Game.Tests.Foundation;

/// <summary>A current run with a world, a controller object and the errors and warnings that were logged.</summary>
public class TestRun : IDisposable
{
    readonly Run run = new();
    readonly Run.Scope scope;
    /// <summary>
    /// Only the name is made here, which is why Dispose asks whether the folder exists.
    /// </summary>
    readonly string dataFolder = Path.Combine(Path.GetTempPath(), $"velmor-{Guid.NewGuid():N}");

    protected TestRun()
    {
        // Comes first because singletons are looked up in the current run.
        scope = run.MakeCurrent();
        StreamErrors.GoToLog();
        // Frames wait for work in progress, so tests can count on fixed numbers of frames.
        World = run.Put(new World(new FrameTime(), framesWaitForWork: true));
        // Attached before the services are added, so that their warnings are caught too.
        World.Log.Written += (level, text) => { if (level != LogLevel.Info) Complaints.Add(text); };
        World.Add(new SaveFolder(dataFolder));
        var preferences = World.Add(new Preferences(Path.Combine(dataFolder, "preferences.json"), World.Log));
        World.Add(new Device(preferences, World.Log));
        Controller = World.PersistentScene.Add("AppController");
        Controller.Tag = "GameController";
        Controller.Add<YieldoManager>();
    }

    protected World World { get; }

    protected SceneObject Controller { get; }

    protected List<string> Complaints { get; } = [];

    public virtual void Dispose()
    {
        // The run ends while it is still current; then the scope is left, and the data folder goes
        // last.
        run.Dispose();
        scope.Dispose();
        if (Directory.Exists(dataFolder)) Directory.Delete(dataFolder, recursive: true);
        GC.SuppressFinalize(this);
    }

    protected void Frames(int count)
    {
        for (var i = 0; i < count; i++) World.StepFrame(draw: false);
    }
}
