using System.Runtime.InteropServices;
using Velmor.Boundary.Core;
using Velmor.Orvel.Stages;

namespace Velmor.Orvel.Entries;

/// <summary>Languages, tables, scripts and maps.</summary>
static unsafe class Loading
{
    public static void Fill(ref CoreEntries entries)
    {
        entries.Orvel_SetLanguage = &Orvel_SetLanguage;
        entries.Orvel_LoadCfd = &Orvel_LoadCfd;
        entries.Orvel_CreateCfd = &Orvel_CreateCfd;
        entries.Orvel_Load = &Orvel_Load;
        entries.Orvel_ScriptChanging = &Orvel_ScriptChanging;
        entries.Orvel_InitNewGame = &Orvel_InitNewGame;
        entries.Orvel_ScriptChanged = &Orvel_ScriptChanged;
        entries.Orvel_ResumeStartInit = &Orvel_ResumeStartInit;
        entries.Orvel_MapChanging = &Orvel_MapChanging;
        entries.Orvel_RequestPreload = &Orvel_RequestPreload;
        entries.Orvel_MapChanged = &Orvel_MapChanged;
    }

    [UnmanagedCallersOnly]
    static void Orvel_SetLanguage(int textLanguage, int voiceLanguage) =>
        Border.Do(textLanguage, static (core, language) => core.SetLanguage(language));

    [UnmanagedCallersOnly]
    static void Orvel_LoadCfd(byte* paramPtr, int paramSize, byte* systemPtr, int systemSize, byte* mailPtr, int mailSize,
        byte* battlePtr, int battleSize) =>
        Border.Do(((nint)paramPtr, paramSize, (nint)systemPtr, systemSize, (nint)mailPtr, mailSize, (nint)battlePtr, battleSize),
            static (core, a) => core.LoadTables(Bytes(a.Item1, a.paramSize), Bytes(a.Item3, a.systemSize), Bytes(a.Item5, a.mailSize),
                Bytes(a.Item7, a.battleSize)));

    [UnmanagedCallersOnly]
    static void Orvel_CreateCfd(long addr, byte* data) =>
        Border.Do((addr, Bytes: (nint)data), static (core, a) => core.Diary.Take(a.addr, (byte*)a.Bytes));

    [UnmanagedCallersOnly]
    static int Orvel_Load(byte* filename, byte* buffer, byte* symbolBuffer, int size, int symbolSize) =>
        Border.Ask(((nint)filename, (nint)buffer, size),
            static (core, a) => core.LoadScript(Text(a.Item1), Bytes(a.Item2, a.size)) ? 1 : 0, 0);

    [UnmanagedCallersOnly]
    static void Orvel_ScriptChanging(byte* scriptName) =>
        Border.Do((nint)scriptName, static (core, name) => core.LeaveScript(Text(name)));

    [UnmanagedCallersOnly]
    static void Orvel_InitNewGame() => Border.Do(0, static (core, _) => core.BeginNewGame());

    [UnmanagedCallersOnly]
    static void Orvel_ScriptChanged(byte* scriptName, int isSuccess) => Border.Do(0, static (core, _) => core.Stage.Begin());

    [UnmanagedCallersOnly]
    static void Orvel_ResumeStartInit() => Border.Do(0, static (core, _) => core.Itinerary.Resume(true));

    [UnmanagedCallersOnly]
    static void Orvel_MapChanging(int stage, int zone) => Border.Do(0, static (core, _) => core.World.Clear());

    [UnmanagedCallersOnly]
    static void Orvel_RequestPreload() => Border.Do(0, static (core, _) => new ModelPreload(core).Ask());

    [UnmanagedCallersOnly]
    static void Orvel_MapChanged(int stage, int zone, int flag) => Border.Do(0, static (core, _) => core.Stage.MapIsThere = true);

    static ReadOnlySpan<byte> Bytes(nint address, int size) => address == 0 || size <= 0 ? [] : new((void*)address, size);

    static string Text(nint address) => Marshal.PtrToStringUTF8(address) ?? "";
}
