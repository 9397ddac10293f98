using System.Runtime.InteropServices;
using Velmor.Boundary.Core;

namespace Velmor.Orvel.Caravan;

/// <summary>The caravan's diary: messages of the tables, opened one after the other by the game.</summary>
sealed unsafe class Diary(Core core)
{
    /// <summary>Page n is this many messages further on.</summary>
    const int FirstMessage = 9000;

    // The event word that counts the written pages.
    const int Written = 250;

    /// <summary>Address of a page's bytes, 0 for one that is not there.</summary>
    public nint Page(int page)
    {
        if (core.Tables?.Messages.GetValueOrDefault(FirstMessage + page) is not { } message) return 0;
        return (nint)Marshal.UnsafeAddrOfPinnedArrayElement(message, 0);
    }

    public void Write()
    {
        core.Progress.SetWord(Written, core.Progress.Word(Written) + 1);
        Send(core.Progress.Word(Written) - 1);
    }

    /// <summary>Hands the client the written pages from one on.</summary>
    public void Send(int from)
    {
        for (var page = Math.Max(from, 0); page < core.Progress.Word(Written); page++)
            core.Client.Call(FuncVIIII.AddDiary, page, core.Blocks.Game->m_year, 0, 0);
    }
}
