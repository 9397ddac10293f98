using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;

namespace Velmor.Game.Caravan;

// Reading letters, taking what they bring, and replying.
partial class LetterUtils
{
    const int WordsOfALetter = 7;

    static int LocalSeat => Player.GetMyPlayer()?.PlayerId ?? 0;

    /// <summary>The count comes from save data too, so it is held to the table.</summary>
    public static int GetNumLetters(int caravanNum) => Math.Clamp(Record(caravanNum).m_numLetter, 0, OrvelConstValue.LETTER_PACK_MAX);

    /// <summary>A row for each letter, with the words that <see cref="SetLetterFlags"/> takes.</summary>
    public static uint[,] GetAllLetterFlags(int numberOfLetters, int caravanNum)
    {
        var table = new uint[numberOfLetters, WordsOfALetter];
        for (var id = 0; id < numberOfLetters; id++)
        {
            var letter = Record(caravanNum).m_letter_array[id];
            ReadOnlySpan<uint> words =
            [
                letter.m_flags, letter.m_replyFlags, letter.m_bSentWuz, letter.m_sentItem, letter.m_response, letter.m_item_EXT,
                letter.m_sentItem_EXT,
            ];
            for (var word = 0; word < words.Length; word++) table[id, word] = words[word];
        }
        return table;
    }

    public static List<Letter> GetLetters(int caravanNum)
    {
        var letters = new List<Letter>();
        for (var id = 0; id < GetNumLetters(caravanNum); id++)
        {
            var letter = Letter.Decode(id, Record(caravanNum).m_letter_array[id]);
            letter.sender = OrvelEngine.Instance?.GetName(OrvelEngine.NameType.NpcName, letter.senderID, noCapitalize: true) ?? "";
            letter.subject = OrvelEngine.Instance?.GetLetterSubject(letter.messageID) ?? "";
            letters.Add(letter);
        }
        return letters;
    }

    public static void SetLetterFlags(
        int id, uint flags, uint sendFlags, uint sentWuz, uint sentItem, uint response, uint item_EXT, uint sentItem_EXT)
    {
        ref var letter = ref Record().m_letter_array[id];
        letter.m_flags = flags;
        letter.m_replyFlags = sendFlags;
        letter.m_bSentWuz = sentWuz;
        letter.m_sentItem = sentItem;
        letter.m_response = response;
        letter.m_item_EXT = item_EXT;
        letter.m_sentItem_EXT = sentItem_EXT;
    }

    /// <summary>The core marks the letter as read.</summary>
    public static void OpenLetter(int idx) => OrvelEngine.Instance?.OpenLetter(LocalSeat, idx);

    /// <summary>Hands a stored reply to the core, which marks it as sent.</summary>
    public static void SendLetterReply(int id, int reply, int item, int wuz) =>
        OrvelEngine.Instance?.SendLetterReply(LocalSeat, id, reply, item, wuz);

    /// <summary>Takes what goes with a reply from the member, and keeps the reply in the record.</summary>
    public static void StoreLetterReply(Letter letter, int id, int sent, int reply, int item, int itemPos, int wuz)
    {
        // In a stage the core has to hear of the change.
        var core = Player.GetMyPlayer() is null ? null : OrvelEngine.Instance;
        if (wuz > 0)
        {
            if (core is null) AddWuz(-wuz);
            else core.AddWuz(-wuz);
        }
        if (item > 0)
        {
            Current.Log.Info($"Item {item} from place {itemPos} goes with the reply to letter {id}.");
            if (core is null) DeleteItem(item);
            else core.DeleteItem(item, 1);
        }
        SetLetterFlags(id, letter.Word, (uint)sent, wuz > 0 ? 1u : 0, (uint)(wuz > 0 ? wuz : item), (uint)reply, letter.HighItemBit, 0);
    }

    /// <summary>Gives the member what a letter brings. False when the bag can't hold that item: then it stays in the letter.</summary>
    public static bool TakeItem(int idx, int item, int wuz)
    {
        if (item > 0 && !AddItem(item)) return false;
        if (wuz > 0) AddWuz(wuz);
        RemoveItem(idx);
        return true;
    }

    /// <summary>Marks what the letter brought as taken.</summary>
    public static void RemoveItem(int letterId) => Record().m_letter_array[letterId].m_flags |= Letter.TakenBit;
}
