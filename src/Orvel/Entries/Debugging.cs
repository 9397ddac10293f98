using System.Runtime.InteropServices;
using Velmor.Boundary.Core;

namespace Velmor.Orvel.Entries;

/// <summary>Entries for looking into a core.</summary>
static unsafe class Debugging
{
    public static void Fill(ref CoreEntries entries)
    {
        entries.Orvel_GetDebugParameter = &Orvel_GetDebugParameter;
        entries.Orvel_ThrowExceptionForTest = &Orvel_ThrowExceptionForTest;
        entries.Orvel_DebugSetSta = &Orvel_DebugSetSta;
        entries.SetIsDebugMoveSimulate = &SetIsDebugMoveSimulate;
    }

    [UnmanagedCallersOnly]
    static void Orvel_GetDebugParameter() => Border.Do(0, static (_, _) => { });

    [UnmanagedCallersOnly]
    static int Orvel_ThrowExceptionForTest(int type) =>
        Border.Ask<int, int>(type, static (_, type) => throw new InvalidOperationException($"Asked to fail with {type}."), 0);

    [UnmanagedCallersOnly]
    static void Orvel_DebugSetSta(int playerId, int sta, int time) =>
        Border.Do((playerId, sta, time), static (core, a) => core.World.Party.Afflict(a.playerId, a.sta, a.time));

    [UnmanagedCallersOnly]
    static void SetIsDebugMoveSimulate(int isDebugMoveSimulate) => Border.Do(isDebugMoveSimulate, static (_, _) => { });
}
