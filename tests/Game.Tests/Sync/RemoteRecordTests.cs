/*
 * Compares the messages handed to the core byte for byte with a table of expected layouts. A Send
 * only queues its record; the next frame passes the queue to Core.ReadMessages, whose replacement
 * here walks the buffer and keeps each record as hex text. Joining a room first matters, because
 * without one nearly all kinds are held back. A last test watches the pool that the message
 * objects come from.
 */
using Velmor.Boundary.Core;
using Velmor.Game.Sync;
using Velmor.Game.Tests.CoreBridge;

namespace Velmor.Game.Tests.Sync;

public sealed unsafe class RemoteRecordTests : CoreTest
{
    // The floats 2, 4, 8 and 16
    const string X = "00000040", Y = "00008040", Z = "00000041", W = "00008041";

    /// <summary>
    /// Numbers are little-endian. The size comes first, then the kind, and zeros fill a record up
    /// to a multiple of 8: the avatar message has 12 bytes of content and is sent as 16. Arguments
    /// need not keep their order, as the first row stores 4, 5 and 3 before 1 and 2. In the hit
    /// message 0x107 arrives as 07, since only its low byte fits. The sends are delegates because
    /// they can run only after the constructor has added the driver.
    /// </summary>
    static readonly (Action Send, string Bytes)[] Records =
    [
        (() => LifeStatusMessage.Send(1, 2, 3, 4, 5), "18000000 0000 0600 04000000 05000000 03000000 0100 0200"),
        (() => InitializeAvatarMessage.Send(0x301, 1), "10000000 0100 0000 0103 0100 00000000"),
        (() => InitializeDropItemMessage.Send(1, [2, 3, 4, 5]), "18000000 0200 0000 0100 0200 0300 0400 0500 0000 0000 0000"),
        (() => InitializeItemMessage.Send(1, 2, 3, 2, 4, 8), $"18000000 0300 0000 0100 02 03 {X} {Y} {Z}"),
        (() => CarryActionMessage.Send(1, 2, 3, 4, 5), "10000000 0400 0100 0100 0200 0300 04 05"),
        (() => PickupActionMessage.Send(1, 2, 3), "10000000 0500 0100 0100 0200 03000000"),
        (() => CombiActionMessage.Send(1, 2, 3, 4, 5), "18000000 0600 0800 0100 0200 03000000 04000000 05000000"),
        (() => OnHitMessage.Send(1, 2, 3, 4, 5, 6, 0x107, new(2, 4, 8)), $"20000000 0700 0700 0100 0200 03000000 04 05 06 07 {X} {Y} {Z}"),
        (() => OnHitParticleMessage.Send(1, 2, 3, 4, 5, 6, 7, 8, 2, 4, 8),
            $"30000000 0800 0700 0100 0200 03000000 04000000 05000000 06000000 07000000 08000000 {X} {Y} {Z}"),
        (() => OnChangeStatMessage.Send(1, 2, 3, 4), "10000000 0900 0100 0100 0200 0300 0400"),
        (() => UpdateTargetRingMessage.Send(1, 2, 3, new(2, 4, 8)), $"18000000 0A00 0100 0100 02 03 {X} {Y} {Z}"),
        (() => NetConnectionMessage.Send(2, true), "10000000 0B00 0700 0200 0100 00000000"),
        (() => OnFoodMessage.Send(1, 2, 3, 4), "18000000 0C00 0100 01000000 02000000 03000000 04000000"),
        (() => OnBackpackDropMessage.Send(1, 2, 3), "10000000 0D00 0100 0100 0200 03000000"),
        (() => PadCommandMessage.Send(1, 2, 3), "10000000 0E00 0100 0100 0200 03000000"),
        (() => SyncScoreMessage.Send(1, 2, 3, 4, 5, 6), "18000000 0F00 0700 0100 0200 0300 0400 0500 0600 0000 0000"),
        (() => SyncStatMbNekkoMessage.Send(1, 2, 2, 4, 8, 16), $"20000000 1000 0000 0100 0200 {X} {Y} {Z} {W} 00000000"),
        (() => SyncStatTeleportMessage.Send(1, 2, 3), "10000000 1100 0000 01000000 0200 0300"),
        (() => OnEquipMessage.Send(1, 2, 3, 7, 9, 4), "20000000 1300 0100 01000000 02000000 03000000 09000000 04000000 07000000"),
        (() => OnBadConditionFinishMessage.Send(1, 2), "10000000 1400 0100 01000000 02000000"),
        (() => OnBadConditionStartMessage.Send(1, 2, 3), "18000000 1500 0100 01000000 02000000 03000000 00000000"),
        (() => OnGetItemMessage.Send(1, 2, 3, 4), "10000000 1600 0200 0100 0200 0300 0400"),
    ];

    readonly List<string> handedOver = [];

    public RemoteRecordTests()
    {
        AddDriver();
        Core.ReadMessages = (count, buffer) =>
        {
            for (var i = 0; i < count; i++)
            {
                var header = (RemoteMessageHeader*)buffer;
                // The bytes are copied before the result is written into the header, so the text
                // shows the record as it was handed over.
                handedOver.Add(Convert.ToHexString(new Span<byte>(buffer, header->size)));
                header->result = (byte)MessageResult.Success;
                // The next record starts where this one's size ends, so one wrong size would
                // garble the records after it.
                buffer += header->size;
            }
        };
    }

    [Fact]
    public void Each_kind_reaches_the_core_in_its_layout()
    {
        // Without the room only one of these messages would get through, as the next test shows.
        FakeRoom.Join(Controller, seat: 1);
        foreach (var (send, _) in Records) send();
        Frames(1);
        // One frame hands over the whole queue in the order of sending. ToHexString writes
        // capitals without spaces, so the table must use capitals too.
        Assert.Equal(Records.Select(record => record.Bytes.Replace(" ", "")), handedOver);
    }

    [Fact]
    public void Alone_only_the_message_about_who_drives_an_object_reaches_the_core()
    {
        foreach (var (send, _) in Records) send();
        Frames(1);
        // Index 1 is the avatar message, so a row inserted ahead of it would break this test.
        Assert.Equal([Records[1].Bytes.Replace(" ", "")], handedOver);
    }

    [Fact]
    public void A_pool_that_has_grown_once_suffices_for_the_same_burst_again()
    {
        FakeRoom.Join(Controller, seat: 1);
        for (var burst = 0; burst < 2; burst++)
        {
            // The running number makes the 21 messages of a burst differ, while the second burst
            // repeats the first.
            for (var i = 0; i < 21; i++) OnChangeStatMessage.Send(i, 0, 0, 0);
            Frames(2);
        }
        // Both bursts together give 21 distinct texts, so no message was lost or overwritten by a
        // reused object.
        Assert.Equal(21, handedOver.Distinct().Count());
        // Single fails on a second entry, so the second burst has to manage with the objects
        // returned by the first.
        Assert.Equal(
            "Created new remote message MessagePool=21, type=OnChangeStatMessage", Complaints.Single(text => text.Contains("Pool")));
    }
}
