using Velmor.Boundary.Core;

namespace Velmor.Orvel.Caravan;

/// <summary>Those whom a member leaves at home, and how well they like it.</summary>
readonly unsafe ref struct Family(CaravanWork* member, Span<byte> likes)
{
    /// <summary>Father, mother, brother, sister, younger brother, younger sister.</summary>
    public const int Kinds = 6;

    /// <summary>Each member has this many bytes of the game's likes; its relatives begin at the second.</summary>
    public const int LikesApart = 520;

    const int FirstWord = 19, FirstPerson = 20;
    const int Neutral = 50, Most = 100;

    readonly Span<byte> likes = likes;

    // By trade, a bit for each kind with the father last: both parents, one elder, and up to two younger ones.
    static ReadOnlySpan<byte> Households => [0b010111, 0b011011, 0b000111, 0b101011, 0b100111, 0b111011, 0b001011, 0b110111];

    public void Found()
    {
        likes.Clear();
        for (var kind = 0; kind < Kinds; kind++)
        {
            if ((Households[member->m_job] >> kind & 1) == 0) continue;
            member->m_evtWord_array[FirstWord + kind] = (short)(FirstPerson + member->m_family * Kinds + kind);
            likes[1 + kind] = Neutral;
        }
    }

    /// <summary>The person of the first, second, third or fourth relative that the member has; 0 when it has fewer.</summary>
    public int Person(int which)
    {
        for (var kind = 0; kind < Kinds; kind++)
        {
            var person = member->m_evtWord_array[FirstWord + kind];
            if (person > 0 && which-- == 0) return person;
        }
        return 0;
    }

    /// <summary>Moves the liking of a person, if that is a relative. It stays above 0, which the client would take for a fault.</summary>
    public void Please(int person, int by)
    {
        for (var kind = 0; kind < Kinds && !likes.IsEmpty; kind++)
        {
            if (person > 0 && member->m_evtWord_array[FirstWord + kind] == person)
                likes[1 + kind] = (byte)Math.Clamp(likes[1 + kind] + by, 1, Most);
        }
    }
}
