using System.Text.Json.Nodes;
using Velmor.Boundary;
using Velmor.Desktop.Gallery;
using Velmor.Engine;
using Velmor.Game.Ui;

namespace Velmor.Desktop;

/// <summary>One client from start to quit, put together from its parts. Several can be stepped in turn in one process.</summary>
public sealed class Client : IDisposable
{
    readonly Run run = new();
    readonly World world;
    readonly IWindow window;
    readonly GalleryStage gallery;

    public Client(Options options)
    {
        using var scope = run.MakeCurrent();
        // A run that is played from a file follows the frames in a window too, so that its pictures come out the same.
        var followsFrames = options.Headless || options.DriveFile is not null;
        world = run.Put(new World(followsFrames ? new FrameTime() : new MachineTime(), framesWaitForWork: followsFrames));
        world.Log.Written += static (level, text) => (level == LogLevel.Info ? Console.Out : Console.Error).WriteLine(text);
        window = new HeadlessWindow(new PixelSize(1280, 720));
        Input = world.Add(new InputState(world, window, ControlBindings.Table));
        world.Add(new VirtualControls(world, Input));
        var preferences = world.Add(new Preferences(Path.Combine(options.DataFolder, "preferences.json"), world.Log));
        world.Add(new Device(preferences, world.Log));
        world.Add(new HttpService());
        gallery = new GalleryStage(world);
    }

    public InputState Input { get; }

    public PixelSize PictureSize => window.DrawingSize;

    /// <summary>True once the player or the game has ended the run.</summary>
    public bool IsOver => Input.QuitRequested;

    public void StepFrame(bool draw = true)
    {
        using var scope = run.MakeCurrent();
        world.StepFrame(draw && window is not HeadlessWindow);
    }

    /// <summary>Writes the latest frame as the player sees it. False without a window.</summary>
    public bool TakePicture(string file) => false;

    /// <summary>Where the client stands, for whoever plays it from outside. What is not known yet is null.</summary>
    public JsonObject State()
    {
        using var scope = run.MakeCurrent();
        return new JsonObject
        {
            ["frame"] = world.Clock.Frame,
            ["scene"] = world.ActiveScene.Name,
            ["script"] = null,
            ["stage"] = null,
            ["zone"] = null,
            ["player"] = world.FindTagged("Player").FirstOrDefault() is { } player ? Place(player.Transform.Position) : null,
            ["message"] = null,
            ["screens"] = new JsonArray(),
        };
    }

    public void Dispose()
    {
        using var scope = run.MakeCurrent();
        run.Dispose();
    }

    static JsonObject Place(System.Numerics.Vector3 position) => new()
    {
        ["x"] = MathF.Round(position.X, 3),
        ["y"] = MathF.Round(position.Y, 3),
        ["z"] = MathF.Round(position.Z, 3),
    };
}
