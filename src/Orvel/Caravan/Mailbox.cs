using Velmor.Boundary.Core;
using Velmor.Orvel.Tables;

namespace Velmor.Orvel.Caravan;

/// <summary>The letters that members receive.</summary>
sealed unsafe class Mailbox(Core core)
{
    const int Most = 999;
    const uint Read = 1, Taken = 2, Replied = 4, CanReply = 8, HoldsMoney = 16;
    const int LetterShift = 5, SenderShift = 14, GiftShift = 23, NineBits = 511;
    const int ForAGift = 5;

    // How a reply is taken, by its place among the three.
    static ReadOnlySpan<int> Liking => [10, 3, -8];

    public ReadOnlySpan<byte> Subject(int letter) => Find(letter)?.Subject;

    public ReadOnlySpan<byte> Body(int letter) => Find(letter)?.Body;

    public ReadOnlySpan<byte> Replies(int letter) => Find(letter)?.Replies;

    /// <summary>Puts a letter into the box of a seat's member, with what the table of the post lays in it. Each comes once.</summary>
    public void Send(int seat, int letter)
    {
        var member = core.Roster.AtSeat(seat);
        if (member == null || (uint)member->m_numLetter >= Most || HasHad(seat, letter)) return;
        if (core.Tables?.Post.GetValueOrDefault(letter) is not { } post) return;
        var sender = SenderOf(seat, post);
        if (sender == 0) return;
        var gift = post.Money > 0 ? HoldsMoney | (uint)(post.Money / 100) << GiftShift : (uint)post.Item << GiftShift;
        // The client lists them in this order, as the newest first.
        Span<CLetterWork> box = member->m_letter_array;
        box[..member->m_numLetter++].CopyTo(box[1..]);
        box[0] = new CLetterWork
        {
            m_flags = gift | (uint)sender << SenderShift | (uint)letter << LetterShift | (Replies(letter).IsEmpty ? 0 : CanReply),
            m_item_EXT = (uint)post.Item >> 9,
        };
    }

    /// <summary>Sends the first letter of the post that the member has not had yet; false when there is none.</summary>
    public bool SendNext(int seat)
    {
        if (core.Tables is not { } tables || core.Roster.AtSeat(seat) == null) return false;
        foreach (var (letter, post) in tables.Post)
        {
            if (post.IsTold || HasHad(seat, letter) || SenderOf(seat, post) == 0) continue;
            Send(seat, letter);
            return true;
        }
        SendAnswers(seat);
        return false;
    }

    public void Open(int seat, int index)
    {
        var letter = At(seat, index);
        if (letter != null) letter->m_flags |= Read;
    }

    // Money and items of a reply have left the member already when the client hands it over.
    public void Reply(int seat, int index, int reply, bool withGift)
    {
        var letter = At(seat, index);
        if (letter == null || (letter->m_replyFlags & 1) != 0) return;
        letter->m_replyFlags |= 1;
        var pleasure = Liking[Math.Clamp(reply, 0, Liking.Length - 1)] + (withGift ? ForAGift : 0);
        core.Roster.FamilyOf(seat).Please((int)(letter->m_flags >> SenderShift & NineBits), pleasure);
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
        foreach (var letter in tables.Post.Keys) Send(seat, letter);
    }

    // The client hands answers over when a new letter is closed. Without one they go by themselves.
    void SendAnswers(int seat)
    {
        for (var index = 0; At(seat, index) is var letter && letter != null; index++)
        {
            if ((letter->m_flags & Replied) != 0) Reply(seat, index, (int)letter->m_response, withGift: letter->m_sentItem > 0);
        }
    }

    // Nobody writes in the name of a relative that the member lacks.
    int SenderOf(int seat, PostRow post) => post.Relative < 0 ? post.Person : core.Roster.FamilyOf(seat).Person(post.Relative);

    bool HasHad(int seat, int letter)
    {
        for (var index = 0; At(seat, index) is var held && held != null; index++)
        {
            if ((held->m_flags >> LetterShift & NineBits) == letter) return true;
        }
        return false;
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
