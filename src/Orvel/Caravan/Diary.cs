using System.Runtime.InteropServices;
using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;
using Velmor.Orvel.Scripts;
using Velmor.Orvel.Tables;

namespace Velmor.Orvel.Caravan;

/// <summary>
/// The caravan's diary. An entry is one global word, in the form that the client repairs when it loads a game: the page in the
/// low nine bits, then seven for the year, nine for the first value, and the rest for the second. A first value marks a visit to
/// the dungeon that the second names. The texts of the pages come in a table of their own, with the world map.
/// </summary>
sealed unsafe class Diary(Core core)
{
    public const int LastPage = 349;

    const int Most = GlobalWord.DiaryCount - GlobalWord.FirstDiaryEntry;
    const int YearShift = 9, FirstShift = 16, SecondShift = 25, NineBits = 511, SevenBits = 127;
    const int FirstVisit = 21, LastFirstVisit = 33, LaterVisit = 34, Comet = 35;

    // An event word for each of the first twelve dungeons says that the diary tells of it; a load sets them by the entries.
    const int FirstVisitWord = 85, VisitWords = 12;

    // The client knows the first visit to each dungeon by a page of its own.
    static ReadOnlySpan<int> FirstVisits => [21, 26, 22, 25, 28, 27, 31, 29, 32, 30, 24, 23, 33];

    long* Entries => core.Blocks.Global + GlobalWord.FirstDiaryEntry;

    int Count => (int)Math.Clamp(core.Blocks.Global[GlobalWord.DiaryCount], 0, Most);

    /// <summary>Asks the client for the texts, unless they are there.</summary>
    public void Load()
    {
        if (core.Tables is not { Pages.Count: 0 }) return;
        fixed (byte* name = "diary"u8)
        {
            var load = new LoadCfdParam { fname = (nint)name, address = (long)Entries };
            core.Client.Call(FuncLP.LoadCfd, ref load);
        }
    }

    /// <summary>Takes the answer. The client tells no length, so the table ends with a zero.</summary>
    public void Take(long address, byte* bytes)
    {
        if (address != (long)Entries || core.Tables is not { Pages.Count: 0 } tables) return;
        try
        {
            var source = Outline.Read("diary.cfd", MemoryMarshal.CreateReadOnlySpanFromNullTerminated(bytes));
            if (source.Below.Count == 0) throw source.Error("there is nothing in it");
            WordReader.ReadMessages(source, tables.Pages, tables.Language);
        }
        catch (SourceError error)
        {
            core.Log.Error(error.Message);
        }
    }

    /// <summary>Address of a page's bytes, 0 for one that is not there. First visits without a text of their own share one.</summary>
    public nint Page(int page)
    {
        if (core.Tables?.Pages is not { } pages) return 0;
        if (page is >= FirstVisit and <= LastFirstVisit && !pages.ContainsKey(page)) page = FirstVisit;
        return pages.TryGetValue(page, out var message) ? Marshal.UnsafeAddrOfPinnedArrayElement(message, 0) : 0;
    }

    /// <summary>Tells of a dungeon that is about to be counted as cleared.</summary>
    public void WriteVisit(int dungeon)
    {
        var visit = core.Land.Clears(dungeon) + 1;
        Write(dungeon >= FirstVisits.Length ? Comet : visit == 1 ? FirstVisits[dungeon] : LaterVisit, visit, dungeon);
        if (dungeon < VisitWords) core.Progress.SetWord(FirstVisitWord + dungeon, 1);
    }

    public bool Has(int page)
    {
        foreach (var entry in new Span<long>(Entries, Count))
        {
            if ((entry & NineBits) == page) return true;
        }
        return false;
    }

    /// <summary>Adds an entry, and a memory to the member who leads. The same entry is not written twice.</summary>
    public void Write(int page, int first = 0, int second = 0)
    {
        long entry =
            page | Math.Min(core.Land.Year, SevenBits) << YearShift | Math.Min(first, NineBits) << FirstShift | second << SecondShift;
        if (Count == Most || new Span<long>(Entries, Count).Contains(entry)) return;
        Entries[Count] = entry;
        core.Blocks.Global[GlobalWord.DiaryCount] = Count + 1;
        var leader = core.Roster.AtSeat(core.Remote.OwnSeat);
        if (leader != null) leader->m_numMemory++;
    }

    /// <summary>Hands the client the entries from one on.</summary>
    public void Send(int from)
    {
        for (var index = Math.Max(from, 0); index < Count; index++)
        {
            var entry = (int)Entries[index];
            core.Client.Call(FuncVIIII.AddDiary, entry & NineBits, entry >> YearShift & SevenBits, entry >> FirstShift & NineBits,
                entry >> SecondShift);
        }
    }
}
