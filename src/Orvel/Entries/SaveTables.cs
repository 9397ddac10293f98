using System.Runtime.InteropServices;
using Velmor.Boundary.Core;

namespace Velmor.Orvel.Entries;

/// <summary>What a saved game keeps beside the records.</summary>
static unsafe class SaveTables
{
    public static void Fill(ref CoreEntries entries)
    {
        entries.Orvel_ReadGlobalTBL = &Orvel_ReadGlobalTBL;
        entries.Orvel_WriteGlobalTBL = &Orvel_WriteGlobalTBL;
        entries.Orvel_ReadBitSpawnTBL = &Orvel_ReadBitSpawnTBL;
        entries.Orvel_WriteBitSpawnTBL = &Orvel_WriteBitSpawnTBL;
        entries.Orvel_ReadBeforeScriptName = &Orvel_ReadBeforeScriptName;
        entries.Orvel_WriteBeforeScriptName = &Orvel_WriteBeforeScriptName;
    }

    [UnmanagedCallersOnly]
    static void Orvel_ReadGlobalTBL(long* ptr) =>
        Border.Do((nint)ptr, static (core, to) => Copy(core.Blocks.Global, (long*)to, Memory.Blocks.GlobalCount));

    [UnmanagedCallersOnly]
    static void Orvel_WriteGlobalTBL(long* ptr) =>
        Border.Do((nint)ptr, static (core, from) =>
        {
            Copy((long*)from, core.Blocks.Global, Memory.Blocks.GlobalCount);
            core.Remote.Home.Tell();
        });

    [UnmanagedCallersOnly]
    static void Orvel_ReadBitSpawnTBL(long* ptr) =>
        Border.Do((nint)ptr, static (core, to) => Copy(core.Blocks.Spawned, (long*)to, Memory.Blocks.SpawnedCount));

    [UnmanagedCallersOnly]
    static void Orvel_WriteBitSpawnTBL(long* ptr) =>
        Border.Do((nint)ptr, static (core, from) => Copy((long*)from, core.Blocks.Spawned, Memory.Blocks.SpawnedCount));

    [UnmanagedCallersOnly]
    static void Orvel_ReadBeforeScriptName(byte* ptr) =>
        Border.Do((nint)ptr, static (core, to) => Copy(core.Blocks.FormerScript, (byte*)to, Memory.Blocks.ScriptNameSize));

    [UnmanagedCallersOnly]
    static void Orvel_WriteBeforeScriptName(byte* ptr) =>
        Border.Do((nint)ptr, static (core, from) => Copy((byte*)from, core.Blocks.FormerScript, Memory.Blocks.ScriptNameSize));

    static void Copy<T>(T* from, T* to, int count) where T : unmanaged
    {
        if (from != null && to != null) new ReadOnlySpan<T>(from, count).CopyTo(new(to, count));
    }
}
