using System.Diagnostics;
using Velmor.Engine;
using Velmor.Frame;

// Prints the main thread's work for one frame of a busy scene, without drawing and with. Where drawing is done in software,
// GALLIUM_NOOP=true leaves that out, so that only the game's own work counts.
const int Warmup = 60;
const int Measured = 300;

var size = new PixelSize(1280, 720);
Measure("without drawing", new HeadlessWindow(size), static (_, _) => new HeadlessDevice());
Measure(
    "with drawing", new SdlWindow("Frame", size, size, isWatched: false), static (window, log) => new OpenGlDevice((SdlWindow)window, log));

static void Measure(string name, IWindow window, Func<IWindow, Log, IDrawingDevice> makeDevice)
{
    var world = new World(new FrameTime());
    world.Log.Written += static (_, line) => Console.Error.WriteLine(line);
    var drawing = world.Add(new DrawingSystem(world, window, makeDevice(window, world.Log)));
    world.Add(new InputState(world, window, []));
    world.Add(new UserInterface(world, window));
    BusyScene.Build(world);

    var draws = drawing.Device.Kind != DrawingDeviceKind.None;
    for (var i = 0; i < Warmup; i++) world.StepFrame(draws);
    var times = new double[Measured];
    var allocated = GC.GetAllocatedBytesForCurrentThread();
    for (var i = 0; i < Measured; i++)
    {
        var start = Stopwatch.GetTimestamp();
        world.StepFrame(draws);
        times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
    allocated = GC.GetAllocatedBytesForCurrentThread() - allocated;
    Array.Sort(times);
    Console.WriteLine($"{name}: {times[Measured / 2]:F2} ms a frame, {times[Measured * 99 / 100]:F2} ms in the slowest of a hundred");
    Console.WriteLine($"{name}: {allocated / Measured} bytes allocated a frame");
    world.Dispose();
    window.Dispose();
}
