using System.Runtime.InteropServices;
using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;

namespace Velmor.Orvel.Stages;

/// <summary>Message windows: opening, waiting, the answer of a choice.</summary>
sealed unsafe class Talk(Core core)
{
    public const int Speech = 5, Narration = 4, Commands = 9, PlaceName = 10;

    /// <summary>How far down a narration stands.</summary>
    public const int Middle = 240, Below = 345;

    const int OfNobody = 2, Centred = 8, AtOnce = 16 | 32, Transparent = 1, Aside = 128, FaceLeftBelow = 4096, Silent = 16384;

    // The value that tells whom a message speaks to, for words that differ between men and women.
    const int Listener = 19;

    const int NarrationTag = 17, PlaceNameTag = 1103;

    int OwnPad => 1 << core.Remote.OwnSeat;

    /// <summary>Sets one of the values that the next message in a window speaks of.</summary>
    public void SetValue(int window, int index, int value)
    {
        var set = new MessageValueSet { no = window, idx = index, value = value };
        core.Client.Call(FuncVP.SetMessageValue, ref set);
    }

    /// <summary>Somebody speaks; person 0 is nobody.</summary>
    public void Say(int message, int person, int corner = 0) => Open(new MessageInfo
    {
        no = Speech, x = 320, y = 330, attr = Centred | (person == 0 ? 0 : corner == 0 ? FaceLeftBelow : corner << 10), padmask = OwnPad,
        face = core.Tables?.People.GetValueOrDefault(person)?.Face ?? -1, name = person, tag = message,
    }, message);

    /// <summary>Tells the player something while play goes on; no press is for it.</summary>
    public void Hint(int message) =>
        Open(new MessageInfo { no = Speech, x = 320, y = 92, attr = Centred | OfNobody, face = -1, tag = message }, message);

    /// <summary>A member says something beside its face, and play goes on. The client finds the face by the pad.</summary>
    public void Mutter(int message, int seat) =>
        Open(new MessageInfo { no = seat, attr = Aside, padmask = 1 << seat, face = -1, tag = message }, message);

    public void Narrate(int message, int height) => Open(new MessageInfo
    {
        no = Narration, x = 320, y = height, attr = Centred | Transparent | (core.Sound.IsNarrating ? 0 : Silent), face = -1,
        tag = NarrationTag,
    }, message);

    /// <summary>One of the last questions; the client knows them by their numbers.</summary>
    public void Demand(int message) => Open(new MessageInfo
    {
        no = Narration, x = 320, y = Middle, attr = Centred, padmask = OwnPad, face = -1, tag = message,
    }, message);

    /// <summary>The mascot says something beside itself while it is painted. The client knows these by their numbers.</summary>
    public void Remark(int message) => Open(new MessageInfo { no = Speech, x = 276, y = -12, face = -1, tag = message }, message);

    public void ShowPlace(int message, int place)
    {
        SetValue(PlaceName, 0, place);
        Open(new MessageInfo
        {
            no = PlaceName, x = 320, y = 90, attr = Centred | Transparent | AtOnce, face = -1, tag = PlaceNameTag,
        }, message);
    }

    /// <summary>Tells a party that gets ready to look at its commands. The client gives this window large letters.</summary>
    public void Prompt(int message) =>
        Open(new MessageInfo { no = Commands, x = 320, y = 150, attr = Centred | Aside, face = -1, tag = message }, message);

    public bool IsOpen(int window) => core.Client.Call(FuncII.IsWindowUsing, window) != 0;

    /// <summary>What was chosen, -1 for backing out. Reading it closes the choice.</summary>
    public int Answer(int window)
    {
        var get = new MessageValueGet { no = window };
        return core.Client.Call(FuncIP.GetMessageValue, ref get);
    }

    public void Close(int window) => core.Client.Call(FuncVI.CloseMessage, window);

    void Open(MessageInfo window, int message)
    {
        if (core.Tables?.Messages.GetValueOrDefault(message) is not { } bytes) return;
        SetValue(window.no, Listener, core.Blocks.Game->m_player_top[core.Remote.OwnSeat]);
        window.msg = Marshal.UnsafeAddrOfPinnedArrayElement(bytes, 0);
        window.msgSize = bytes.Length;
        core.Client.Call(FuncVP.DisplayMessage, ref window);
    }
}
