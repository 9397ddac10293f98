/*
 * Starts, steps and draws the effects runtime for an unmanaged client and passes on the settings
 * that hold for all effects. Initialize and Uninitialize reach the Host itself, because they make
 * and end the runtime that most other entries need; before the first and after the second, those
 * do nothing or answer neutrally. Update moves the effects on, SetDrawParameter hands over a
 * camera's values under an id, and the function from GetRenderingCallback passes an id to the
 * runtime for drawing.
 */
using System.Runtime.InteropServices;
using static Velmor.Morx.Border;

namespace Velmor.Morx;

/// <summary>Starting, stepping and drawing, and what holds for all effects.</summary>
static unsafe class SystemEntries
{
    const string Version = "Morx 1.0";

    public static void Fill(ref MorxEntries entries)
    {
        entries.Initialize = &Initialize;
        entries.Uninitialize = &Uninitialize;
        entries.GetRenderingCallback = &GetRenderingCallback;
        entries.SetDrawParameter = &SetDrawParameter;
        entries.IsTryRendering = &IsTryRendering;
        entries.Update = &Update;
        entries.ForceUpdate = &ForceUpdate;
        entries.GetResourceLoaderQueueCount = &GetResourceLoaderQueueCount;
        entries.GetVersionString = &GetVersionString;
        entries.SetLowSpecMode = &SetLowSpecMode;
        entries.GetLowSpecMode = &GetLowSpecMode;
        entries.SetDistanceFadeEnable = &SetDistanceFadeEnable;
        entries.GetDistanceFadeEnable = &GetDistanceFadeEnable;
        entries.SetGroundHeight = &SetGroundHeight;
        entries.SetZSortEnable = &SetZSortEnable;
        entries.SetFogParameters = &SetFogParameters;
        entries.GetMemoryInfo = &GetMemoryInfo;
        entries.GetProfileString = &GetProfileString;
        entries.ResetProfilingMaxMemory = &ResetProfilingMaxMemory;
    }

    // Memory is taken as it is needed, shaders come with the runtime, and a step is too short to be shared among threads.
    [UnmanagedCallersOnly]
    static InitializeErrorCode Initialize(uint loadsPerStep, uint files, uint instances, uint unitBytes, uint temporaryBytes, uint
        commandBytes, uint vertexBytes, byte* shaders, int shaderBytes, int sharesTextures, int usesThreads, int reversesDepth, int
        culls, float cullingRadius, int clips, float clipDistance, int talksToEditor)
    {
        // A limit that is switched off becomes null, whatever number came with it. Sight reads a
        // null radius as no culling for instances without a sphere of their own, and a null
        // distance as full cover everywhere.
        var limits = new Limits(
            loadsPerStep, files, instances, vertexBytes, culls != 0 ? cullingRadius : null, clips != 0 ? clipDistance : null);
        // Do and Ask would find no runtime yet, hence AskHost. Host.Start stops a running runtime
        // first, so a second call restarts and kills the old handles. DeviceIsNull is the answer
        // whenever the host is missing or the start throws.
        return AskHost(limits, static (host, limits) =>
        {
            host.Start(limits);
            return InitializeErrorCode.None;
        }, InitializeErrorCode.DeviceIsNull);
    }

    [UnmanagedCallersOnly]
    static void Uninitialize() =>
        AskHost(0, static (host, _) =>
        {
            // Does nothing when no runtime is left, so a repeated call is allowed.
            host.Stop();
            return true;
        });

    /// <summary>
    /// The address of a static method stays valid without a delegate that would have to be kept
    /// alive.
    /// </summary>
    [UnmanagedCallersOnly]
    static nint GetRenderingCallback() => (nint)(delegate* unmanaged<int, void>)&RenderEvent;

    [UnmanagedCallersOnly]
    static void RenderEvent(int id) => Do(id, static (runtime, id) => runtime.Handle(id));

    /// <summary>
    /// The parameters are copied before crossing, so the caller may reuse its memory at once.
    /// </summary>
    [UnmanagedCallersOnly]
    static void SetDrawParameter(int id, DRAWPARAMETER* draw) =>
        Do((id, draw: *draw), static (runtime, a) => runtime.SetDraw(a.id, a.draw));

    [UnmanagedCallersOnly]
    static int IsTryRendering(int drawLayers, int cullingMask, int isProjection) =>
        Bit(Ask((drawLayers, cullingMask), static (runtime, a) => runtime.Sight.HasAny(a.drawLayers, a.cullingMask)));

    [UnmanagedCallersOnly]
    static void Update(float frames, Matrix4x4* view) => Do((frames, view: *view), static (runtime, a) => runtime.Step(a.frames, a.view));

    /// <summary>
    /// Reads all waiting files now instead of one step's share. With 3 loads per step, 10 files
    /// would otherwise need four steps.
    /// </summary>
    [UnmanagedCallersOnly]
    static void ForceUpdate() => Do(0, static (runtime, _) => runtime.Files.LoadAll());

    [UnmanagedCallersOnly]
    static uint GetResourceLoaderQueueCount() => (uint)Ask(0, static (runtime, _) => runtime.Files.Loading);

    /// <summary>
    /// Host keeps a single text, so this pointer dies with the next call here or to
    /// GetProfileString. The client has to copy the text first and must not free it.
    /// </summary>
    [UnmanagedCallersOnly]
    static byte* GetVersionString() => (byte*)AskHost(Version, static (host, text) => host.GiveOut(text));

    [UnmanagedCallersOnly]
    static void SetLowSpecMode(int isOn) => Do(isOn != 0, static (runtime, isOn) => runtime.Surroundings.IsLowSpec = isOn);

    [UnmanagedCallersOnly]
    static int GetLowSpecMode() => Bit(Ask(0, static (runtime, _) => runtime.Surroundings.IsLowSpec));

    [UnmanagedCallersOnly]
    static void SetDistanceFadeEnable(int isOn) => Do(isOn != 0, static (runtime, isOn) => runtime.Sight.FadesWithDistance = isOn);

    [UnmanagedCallersOnly]
    static int GetDistanceFadeEnable() => Bit(Ask(0, static (runtime, _) => runtime.Sight.FadesWithDistance));

    [UnmanagedCallersOnly]
    static void SetGroundHeight(float height) => Do(height, static (runtime, height) => runtime.Surroundings.GroundHeight = height);

    [UnmanagedCallersOnly]
    static void SetZSortEnable(int layer, int isOn) =>
        Do((layer, isOn), static (runtime, a) => runtime.Sight.SortLayer(a.layer, a.isOn != 0));

    [UnmanagedCallersOnly]
    static void SetFogParameters(int kind, float density, float start, float end, float r, float g, float b) =>
        Do(new Fog(kind, density, start, end, new(r, g, b)), static (runtime, fog) => runtime.Sight.Fog = fog);

    /// <summary>
    /// Written in any case; without a runtime the client gets a zeroed record.
    /// </summary>
    [UnmanagedCallersOnly]
    static void GetMemoryInfo(MemoryInfo* info) => *info = Ask(0, static (runtime, _) => runtime.Profile.Memory);

    /// <summary>
    /// The host gives out the text, so this works without a runtime too and then yields an empty
    /// string. A null pointer means a fault.
    /// </summary>
    [UnmanagedCallersOnly]
    static byte* GetProfileString() =>
        (byte*)AskHost(
            eDebugInfoType.Profile, static (host, kind) => host.GiveOut(string.Join(", ", host.Runtime?.Profile.Lines(kind) ?? [])));

    [UnmanagedCallersOnly]
    static void ResetProfilingMaxMemory() => Do(0, static (runtime, _) => runtime.Profile.ResetMost());
}
