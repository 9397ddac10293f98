using System.Diagnostics;

namespace Velmor.Morx;

/// <summary>All instances, and the step that lets their time pass.</summary>
sealed class Runtime(Limits limits, Func<string, nint>? findDrawingFunction, Func<nint> nextHandle) : IDisposable
{
    const float FrameRate = 60;

    readonly Dictionary<nint, Instance> byHandle = [];
    readonly DRAWPARAMETER[] draws = new DRAWPARAMETER[MorxEntries.CameraEvents];

    public Limits Limits => limits;

    /// <summary>The oldest first.</summary>
    public List<Instance> Instances { get; } = [];

    public FileStore Files { get; } = new(limits);

    public Surroundings Surroundings { get; } = new();

    public Sight Sight => field ??= new Sight(this);

    public Profile Profile => field ??= new Profile(this);

    /// <summary>Null until something has been drawn.</summary>
    public Painter? Painter { get; private set; }

    public static float Seconds(float frames) => frames / FrameRate;

    public Instance? Find(nint handle) => byHandle.GetValueOrDefault(handle);

    /// <summary>Without data only a file that is held under the name can serve. 0 when there is no file or no room.</summary>
    public nint Create(string name, byte[]? data, bool isShared, Caller caller, nint[] textures)
    {
        if (Instances.Count >= limits.Instances || Files.Take(name, data, isShared) is not { } file) return 0;
        var handle = nextHandle();
        Instances.Add(byHandle[handle] = new Instance(file, caller, Surroundings, seed: (uint)handle) { Look = { Textures = textures } });
        return handle;
    }

    public void Release(nint handle)
    {
        if (!byHandle.Remove(handle, out var instance)) return;
        Instances.Remove(instance);
        instance.Stop();
        Files.Return(instance.File);
    }

    public void Step(float frames, in Matrix4x4 view)
    {
        var start = Stopwatch.GetTimestamp();
        if (Matrix4x4.Invert(view, out var camera)) Sight.Eye = camera.Translation;
        Files.Load();
        foreach (var instance in Instances) instance.Step(Seconds(frames));
        Profile.Stepped(Stopwatch.GetElapsedTime(start));
    }

    public void SetDraw(int id, in DRAWPARAMETER draw)
    {
        if (IsCameraEvent(id)) draws[id - MorxEntries.FirstCameraEvent] = draw;
    }

    /// <summary>Draws for a camera's event. The event after each step needs nothing: all of a step is done inside it.</summary>
    public void Handle(int id)
    {
        if (!IsCameraEvent(id) || findDrawingFunction is null) return;
        var start = Stopwatch.GetTimestamp();
        ref var draw = ref draws[id - MorxEntries.FirstCameraEvent];
        var seen = Sight.Find(draw);
        if (seen.Count == 0 && draw.DebugInfoType == eDebugInfoType.Disable) return;
        Painter ??= new Painter(findDrawingFunction, limits.VertexBytes);
        Painter.Draw(in draw, seen, this);
        if (seen.Count > 0) Profile.Drew(Stopwatch.GetElapsedTime(start));
    }

    public void Dispose() => Painter?.Dispose();

    static bool IsCameraEvent(int id) => (uint)(id - MorxEntries.FirstCameraEvent) < MorxEntries.CameraEvents;
}
