using Velmor.Boundary.Core;
using Velmor.Orvel.Tables;

namespace Velmor.Orvel.Caravan;

/// <summary>The letters that members receive.</summary>
sealed unsafe class Mailbox(Core core)
{
    const int Most = 999;
    const uint Read = 1, Taken = 2, CanReply = 8, HoldsMoney = 16;

    public ReadOnlySpan<byte> Subject(int letter) => Find(letter)?.Subject;

    public ReadOnlySpan<byte> Body(int letter) => Find(letter)?.Body;

    public ReadOnlySpan<byte> Replies(int letter) => Find(letter)?.Replies;

    /// <summary>Puts a letter into the box of a seat's member, with an item or money in whole hundreds.</summary>
    public void Send(int seat, int letter, int sender, int item, int money)
    {
        var member = core.Roster.AtSeat(seat);
        if (member == null || (uint)member->m_numLetter >= Most) return;
        var gift = money > 0 ? HoldsMoney | (uint)(money / 100) << 23 : (uint)item << 23;
        ref var place = ref member->m_letter_array[member->m_numLetter++];
        place = default;
        place.m_flags = gift | (uint)sender << 14 | (uint)letter << 5 | (Replies(letter).IsEmpty ? 0 : CanReply);
        place.m_item_EXT = money > 0 ? 0 : (uint)item >> 9;
    }

    public void Open(int seat, int index)
    {
        var letter = At(seat, index);
        if (letter != null) letter->m_flags |= Read;
    }

    // Money and items of a reply have left the member already when the client hands it over.
    public void Reply(int seat, int index)
    {
        var letter = At(seat, index);
        if (letter != null) letter->m_replyFlags |= 1;
    }

    public void TakeGift(int seat, int index, int item, int money)
    {
        var letter = At(seat, index);
        if (letter == null || (letter->m_flags & Taken) != 0) return;
        letter->m_flags |= Taken;
        core.Roster.BagOf(seat).Add(item, 1);
        core.Roster.BagOf(seat).AddMoney(money);
    }

    public void SendAll(int seat)
    {
        if (core.Tables is not { } tables) return;
        foreach (var letter in tables.Letters.Keys) Send(seat, letter, 0, 0, 0);
    }

    LetterText? Find(int letter) => core.Tables?.Letters.GetValueOrDefault(letter);

    CLetterWork* At(int seat, int index)
    {
        var member = core.Roster.AtSeat(seat);
        return member == null || (uint)index >= (uint)Math.Min(member->m_numLetter, Most)
            ? null
            : (CLetterWork*)&member->m_letter_array + index;
    }
}
