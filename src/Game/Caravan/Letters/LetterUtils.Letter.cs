using Velmor.Boundary.Core;

namespace Velmor.Game.Caravan;

partial class LetterUtils
{
    public const int bitMask9 = 511;
    public const int bitMask1 = 1;

    /// <summary>A letter as the record told it when it was read; changing it changes nothing there.</summary>
    public sealed class Letter
    {
        internal const uint TakenBit = 2;

        const uint ReadBit = 1, RepliedBit = 4, CanReplyBit = 8, MoneyBit = 16;
        const int MessageShift = 5, SenderShift = 14, AttachmentShift = 23;

        /// <summary>The letter's word has room for these bits of an item's id; one more has a word of its own.</summary>
        const int AttachmentBits = 9;

        const int MoneyUnit = 100;

        /// <summary>Its place in the record.</summary>
        public int id;

        public int messageID;
        public string sender = "";
        public int senderID;
        public string subject = "";

        /// <summary>Empty until the letter is shown, like <see cref="replies"/>.</summary>
        public string content = "";

        public int wuz;
        public int item;
        public bool itemRemoved;
        public bool read;
        public bool reply;
        public bool canReply;
        public string[] replies = [];

        /// <summary>The reply has been handed to the core.</summary>
        public bool sent;

        public bool sentWuz;

        /// <summary>What goes with the reply: an amount with <see cref="sentWuz"/>, else an item.</summary>
        public int sentItem;

        public int response;

        public bool HasAttachment => item + wuz > 0;

        public bool AwaitsReply => canReply && !reply;

        public int EnclosedItem => sentWuz ? 0 : sentItem;

        public int EnclosedWuz => sentWuz ? sentItem : 0;

        internal uint Word =>
            (uint)(wuz != 0 ? wuz / MoneyUnit : item) << AttachmentShift
            | (uint)senderID << SenderShift
            | (uint)messageID << MessageShift
            | (wuz != 0 ? MoneyBit : 0)
            | (canReply ? CanReplyBit : 0)
            | (reply ? RepliedBit : 0)
            | (itemRemoved ? TakenBit : 0)
            | (read ? ReadBit : 0);

        internal uint HighItemBit => (uint)(item >> AttachmentBits) & bitMask1;

        internal static Letter Decode(int id, in CLetterWork words)
        {
            var word = words.m_flags;
            var attachment = word >> AttachmentShift;
            var isMoney = (word & MoneyBit) != 0;
            return new Letter
            {
                id = id,
                messageID = (int)(word >> MessageShift) & bitMask9,
                senderID = (int)(word >> SenderShift) & bitMask9,
                wuz = isMoney ? (int)attachment * MoneyUnit : 0,
                item = isMoney ? 0 : (int)(attachment | words.m_item_EXT << AttachmentBits),
                itemRemoved = (word & TakenBit) != 0,
                read = (word & ReadBit) != 0,
                reply = (word & RepliedBit) != 0,
                canReply = (word & CanReplyBit) != 0,
                sent = (words.m_replyFlags & bitMask1) != 0,
                sentWuz = words.m_bSentWuz == 1,
                sentItem = (int)words.m_sentItem,
                response = (int)words.m_response,
            };
        }
    }
}
