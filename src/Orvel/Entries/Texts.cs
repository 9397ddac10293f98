using System.Runtime.InteropServices;
using Velmor.Boundary.Core;
using Velmor.Orvel.Tables;

namespace Velmor.Orvel.Entries;

/// <summary>Names, places and diary pages.</summary>
static unsafe class Texts
{
    /// <summary>What the client's buffer for one text holds.</summary>
    const int Room = 1024;

    public static void Fill(ref CoreEntries entries)
    {
        entries.Orvel_GetName = &Orvel_GetName;
        entries.Orvel_GetCaravanMemberName = &Orvel_GetCaravanMemberName;
        entries.Orvel_GetCaravanMemberGender = &Orvel_GetCaravanMemberGender;
        entries.Orvel_GetVillageName = &Orvel_GetVillageName;
        entries.Orvel_GetDiaryMessage = &Orvel_GetDiaryMessage;
        entries.Orvel_FetchDiaryData = &Orvel_FetchDiaryData;
        entries.Orvel_GetStageInfo = &Orvel_GetStageInfo;
        entries.Orvel_GetStageNameString = &Orvel_GetStageNameString;
        entries.Orvel_TraceScript = &Orvel_TraceScript;
    }

    /// <summary>Copies a text into the client's buffer and answers its length; a missing buffer gets nothing.</summary>
    public static int Hand(ReadOnlySpan<byte> text, nint buffer) => buffer == 0 ? 0 : TextCode.Copy(text, new((void*)buffer, Room));

    [UnmanagedCallersOnly]
    static int Orvel_GetName(int index, int tableId, byte* name, int num) =>
        Border.Ask((index, tableId, Buffer: (nint)name, num), static (core, a) =>
        {
            if (a.Buffer == 0 || core.Tables is not { } tables) return 0;
            var type = (NameType)a.tableId;
            return type switch
            {
                NameType.PlayerName => Hand(core.Roster.NameOf(a.index), a.Buffer),
                NameType.LetterSubject => Hand(core.Mailbox.Subject(a.index), a.Buffer),
                _ => tables.Names.Write(type, a.index, a.num, tables.Language, new((void*)a.Buffer, Room)),
            };
        }, 0);

    [UnmanagedCallersOnly]
    static int Orvel_GetCaravanMemberName(int index, byte* name) =>
        Border.Ask((index, (nint)name), static (core, a) => Hand(core.Roster.NameOf(a.index), a.Item2), 0);

    [UnmanagedCallersOnly]
    static int Orvel_GetCaravanMemberGender(int index) =>
        Border.Ask(index, static (core, member) => core.Roster.SexOf(member), 0);

    [UnmanagedCallersOnly]
    static int Orvel_GetVillageName(byte* name) =>
        Border.Ask((nint)name, static (core, buffer) => Hand(core.Roster.Village, buffer), 0);

    [UnmanagedCallersOnly]
    static byte* Orvel_GetDiaryMessage(int idx) => (byte*)Border.Ask(idx, static (core, page) => core.Diary.Page(page), 0);

    [UnmanagedCallersOnly]
    static void Orvel_FetchDiaryData(int currentCount) => Border.Do(currentCount, static (core, from) => core.Diary.Send(from));

    [UnmanagedCallersOnly]
    static CStageInfo* Orvel_GetStageInfo(int stageId, int mapId) =>
        (CStageInfo*)Border.Ask(mapId, static (core, map) => core.DescribeMap(map), 0);

    [UnmanagedCallersOnly]
    static byte* Orvel_GetStageNameString(int iStageID) => (byte*)Border.Ask(iStageID, static (_, _) => 0, 0);

    [UnmanagedCallersOnly]
    static byte* Orvel_TraceScript() => (byte*)Border.Ask(0, static (core, _) => core.TraceScript(), 0);
}
