/*
 * Checks how letters and items are kept in the core's record: packed flags, gifts, replies and
 * their payment, and the seat whose record is used. Put writes the first letter from raw bits and
 * First reads it back unpacked, so the comparisons are with what went through the record.
 */
using Velmor.Game.Caravan;
using Velmor.Game.CoreBridge;

namespace Velmor.Scenarios.Menus;

public sealed class LetterRecordTests : MenuRun
{
    const uint Money = 16, CanReply = 8, Read = 1;
    const int Artifact = 339;

    [Fact]
    public void A_letter_keeps_its_gift_through_a_reply_which_is_paid_at_once()
    {
        // The item has the nine bits from bit 23 up, and highBit adds 512: 300 + 512 = 812. With
        // Money set the same bits count hundreds, 7 * 100 = 700, and highBit adds nothing.
        var gift = Put(300u << 23 | 2 << 14 | 1 << 5 | CanReply | Read, highBit: 1);
        Assert.Equal((812, 0, 2, 1, true, false), (gift.item, gift.wuz, gift.senderID, gift.messageID, gift.canReply, gift.reply));
        Assert.NotEmpty(gift.sender);
        Change((ref member) => member.m_wuz = 1000);
        gift.reply = true;
        run.Do(_ => LetterUtils.StoreLetterReply(gift, 0, sent: 0, reply: 2, item: -1, itemPos: -1, wuz: 300));
        (gift.sentWuz, gift.sentItem, gift.response) = (true, 300, 2);
        // With sentWuz set, sentItem holds the amount of money, not an item.
        Assert.Equivalent(gift, First());
        run.Play("expect player.money=700");

        var money = Put(7u << 23 | Money, highBit: 1);
        Assert.Equal((0, 700), (money.item, money.wuz));
        Own((Apple, 1));
        run.Do(_ => LetterUtils.StoreLetterReply(money, 0, sent: 0, reply: 0, Apple, itemPos: 0, wuz: 0));
        Assert.Equal((700, false, Apple, -1), (First().wuz, First().sentWuz, First().sentItem, CountOf(Apple)));
    }

    [Fact]
    public void Only_what_went_into_the_bag_counts_as_taken()
    {
        Own((Apple, 5));
        foreach (var (item, isTaken, count) in new[] { (Apple, true, 6), (Ore, true, 1), (Artifact, false, -1), (1010, false, -1) })
        {
            // Writes the letter anew each time, so itemRemoved can only come from this TakeItem.
            Put(0, highBit: 0);
            Assert.Equal(isTaken, Ask(() => LetterUtils.TakeItem(0, item, 0)));
            Assert.Equal((isTaken, count), (First().itemRemoved, CountOf(item)));
        }
    }

    [Fact]
    public void Deleting_leaves_the_mark_for_none_and_clears_both_words_of_an_artifact()
    {
        // Ore goes from 1 to -1, not to 0. The artifact's id also sits in word 1000, and both
        // words must go.
        Own((Apple, 2), (Ore, 1), (Artifact, 1), (1000, Artifact));
        run.Do(_ => Array.ForEach([Apple, Ore, Cherries, Artifact], LetterUtils.DeleteItem));
        Assert.Equal([1, -1, -1, -1, -1], new[] { Apple, Ore, Cherries, Artifact, 1000 }.Select(CountOf));
    }

    [Fact]
    public unsafe void In_a_room_the_record_is_that_of_the_own_seat()
    {
        Change((ref member) => member.m_base.m_no = 1);
        run.Do(_ => GameProxy.gameWork->m_player_top[1] = 2);
        // Alone the answer is 0, despite m_no = 1 and m_player_top[1] = 2; the table counts only
        // in a room.
        Assert.Equal(0, Ask(LetterUtils.GetCaravanNumber));
        JoinRoom(seat: 1);
        Assert.Equal(2, Ask(LetterUtils.GetCaravanNumber));
    }

    LetterUtils.Letter First() => Ask(() => LetterUtils.GetLetters(LetterUtils.LocalMember)[0]);

    LetterUtils.Letter Put(uint word, uint highBit)
    {
        run.Do(_ => LetterUtils.SetLetterFlags(0, word, 0, 0, 0, 0, highBit, 0));
        return First();
    }
}
