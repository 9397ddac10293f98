using System.Runtime.InteropServices;
using Velmor.Boundary.Core;

namespace Velmor.Orvel.Entries;

/// <summary>The painting on the fur of the caravan's mascot.</summary>
static unsafe class Mascot
{
    public static void Fill(ref CoreEntries entries)
    {
        entries.Orvel_InitZib = &Orvel_InitZib;
        entries.Orvel_GetZibFurTexture = &Orvel_GetZibFurTexture;
        entries.Orvel_ApplyZibFurTexture = &Orvel_ApplyZibFurTexture;
        entries.Orvel_GetZibStatus = &Orvel_GetZibStatus;
    }

    [UnmanagedCallersOnly]
    static void Orvel_InitZib() => Border.Do(0, static (core, _) => core.Fur.Prepare());

    [UnmanagedCallersOnly]
    static void Orvel_GetZibFurTexture(ushort* buffer) =>
        Border.Do((nint)buffer, static (core, to) => core.Fur.CopyTo((ushort*)to));

    [UnmanagedCallersOnly]
    static void Orvel_ApplyZibFurTexture(ushort* buffer) =>
        Border.Do((nint)buffer, static (core, from) => core.Fur.TakeFrom((ushort*)from));

    [UnmanagedCallersOnly]
    static void Orvel_GetZibStatus(void* buffer) => Border.Do(0, static (_, _) => { });
}
