using Velmor.Game.CoreBridge;

namespace Velmor.Game.Caravan;

/// <summary>The letters in the core's caravan records.</summary>
// WAITS: LetterUtils
public static unsafe class LetterUtils
{
    const int MessageShift = 5;
    const int MessageMask = 0x1FF;

    /// <summary>The count comes from save data too, so it is held to the table.</summary>
    public static List<Letter> GetLetters(int caravanNum)
    {
        var member = QuendPluginIF.Orvel_GetCaravanWorkPtr(caravanNum);
        var count = Math.Clamp(member->m_numLetter, 0, member->m_letter_array[..].Length);
        var letters = new List<Letter>(count);
        for (var i = 0; i < count; i++)
            letters.Add(new Letter { id = i, messageID = (int)(member->m_letter_array[i].m_flags >> MessageShift) & MessageMask });
        return letters;
    }

    // WAITS: LetterUtils.Letter
    public sealed class Letter
    {
        public int id;
        public int messageID;
    }
}
