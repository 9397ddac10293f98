using System.Runtime.InteropServices;
using Velmor.Boundary;
using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;

namespace Velmor.Orvel.Entries;

/// <summary>Creation, the two steps of a frame, and the end.</summary>
static unsafe class Lifecycle
{
    public static void Fill(ref CoreEntries entries)
    {
        entries.Orvel_Create = &Orvel_Create;
        entries.Orvel_Initialize = &Orvel_Initialize;
        entries.Orvel_Update = &Orvel_Update;
        entries.Orvel_LateUpdate = &Orvel_LateUpdate;
        entries.Orvel_SynchronizeRemoteMessages = &Orvel_SynchronizeRemoteMessages;
        entries.Orvel_Destroy = &Orvel_Destroy;
        entries.Orvel_Release = &Orvel_Release;
        entries.Orvel_SetHotStart = &Orvel_SetHotStart;
        entries.Orvel_RestoreCamera = &Orvel_RestoreCamera;
        entries.Orvel_GetVersion = &Orvel_GetVersion;
        entries.EffectLODSetting = &EffectLODSetting;
    }

    [UnmanagedCallersOnly]
    static void Orvel_Create(int seed)
    {
        var run = Run.Current;
        run.Get<CallRecorder>().Entered(nameof(Orvel_Create));
        var seat = run.Get<Border.Seat>();
        seat.Dispose();
        seat.Core = new Core(seed, run.Get<CallRecorder>());
    }

    [UnmanagedCallersOnly]
    static void Orvel_Initialize() => Border.Do(0, static (core, _) => core.Initialize());

    [UnmanagedCallersOnly]
    static int Orvel_Update(PadStatusParam* padStatus, int padStatSize, int roomFlag) =>
        Border.Ask((Pad: (nint)padStatus, padStatSize, roomFlag), static (core, a) =>
        {
            PadStatusParam pad = default;
            if (a.Pad != 0 && a.padStatSize >= sizeof(PadStatusParam)) pad = *(PadStatusParam*)a.Pad;
            return core.Update(pad, a.roomFlag) ? 1 : 0;
        }, CoreEntries.FailedStep);

    [UnmanagedCallersOnly]
    static int Orvel_LateUpdate() => Border.Ask(0, static (core, _) => core.LateUpdate() ? 1 : 0, 1);

    [UnmanagedCallersOnly]
    static void Orvel_SynchronizeRemoteMessages(int messageCount, byte* messageBuffer) =>
        Border.Do((messageCount, (nint)messageBuffer), static (core, a) => core.Remote.Records.Take(a.messageCount, (byte*)a.Item2));

    [UnmanagedCallersOnly]
    static void Orvel_Destroy() => Border.Do(0, static (core, _) => core.ForgetTables());

    [UnmanagedCallersOnly]
    static void Orvel_Release()
    {
        var run = Run.Current;
        run.Get<CallRecorder>().Entered(nameof(Orvel_Release));
        run.Get<Border.Seat>().Dispose();
    }

    [UnmanagedCallersOnly]
    static void Orvel_SetHotStart(int isHotStart) => Border.Do(isHotStart, static (core, kind) => core.SetHotStart(kind));

    [UnmanagedCallersOnly]
    static void Orvel_RestoreCamera() => Border.Do(0, static (core, _) => core.Camera.Follow());

    [UnmanagedCallersOnly]
    static int Orvel_GetVersion() => 1;

    [UnmanagedCallersOnly]
    static void EffectLODSetting(int isLOD) => Border.Do(isLOD, static (core, isLod) => core.Effects.Sparing = isLod != 0);
}
