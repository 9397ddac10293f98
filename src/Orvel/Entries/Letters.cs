using System.Runtime.InteropServices;
using Velmor.Boundary.Core;

namespace Velmor.Orvel.Entries;

/// <summary>Letters and their answers.</summary>
static unsafe class Letters
{
    public static void Fill(ref CoreEntries entries)
    {
        entries.Orvel_GetLetter = &Orvel_GetLetter;
        entries.Orvel_GetLetterSubject = &Orvel_GetLetterSubject;
        entries.Orvel_GetLetterReplies = &Orvel_GetLetterReplies;
        entries.Orvel_OpenLetter = &Orvel_OpenLetter;
        entries.Orvel_SendLetterReply = &Orvel_SendLetterReply;
        entries.Orvel_TakeLetterItem = &Orvel_TakeLetterItem;
        entries.Orvel_DebugLetterALL_SET = &Orvel_DebugLetterALL_SET;
    }

    [UnmanagedCallersOnly]
    static int Orvel_GetLetter(int index, byte* letter) =>
        Border.Ask((index, (nint)letter), static (core, a) => Texts.Hand(core.Mailbox.Body(a.index), a.Item2), 0);

    [UnmanagedCallersOnly]
    static int Orvel_GetLetterSubject(int index, byte* subject) =>
        Border.Ask((index, (nint)subject), static (core, a) => Texts.Hand(core.Mailbox.Subject(a.index), a.Item2), 0);

    [UnmanagedCallersOnly]
    static int Orvel_GetLetterReplies(int index, byte* letter) =>
        Border.Ask((index, (nint)letter), static (core, a) => Texts.Hand(core.Mailbox.Replies(a.index), a.Item2), 0);

    [UnmanagedCallersOnly]
    static void Orvel_OpenLetter(int playerId, int idx) =>
        Border.Do((playerId, idx), static (core, a) => core.Mailbox.Open(a.playerId, a.idx));

    [UnmanagedCallersOnly]
    static void Orvel_SendLetterReply(int playerId, int idx, int reply, int item, int wuz) =>
        Border.Do((playerId, idx, reply, Gift: item > 0 || wuz > 0), static (core, a) =>
            core.Mailbox.Reply(a.playerId, a.idx, a.reply, a.Gift));

    [UnmanagedCallersOnly]
    static void Orvel_TakeLetterItem(int playerId, int idx, int item, int wuz) =>
        Border.Do((playerId, idx, item, wuz), static (core, a) => core.Mailbox.TakeGift(a.playerId, a.idx, a.item, a.wuz));

    [UnmanagedCallersOnly]
    static void Orvel_DebugLetterALL_SET(int playerId, int iOpt) =>
        Border.Do(playerId, static (core, player) => core.Mailbox.SendAll(player));
}
