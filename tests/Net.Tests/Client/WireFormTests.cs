/*
 * Pins down the bytes that messages take on the wire by comparing them with written-out hex. The
 * table test checks the class id and the fields of each message, and the next one the form of a
 * generic message. The last sends an unknown object through a relaying manager and expects its
 * bytes back untouched. Renaming a class on the wire or moving a field breaks these tests even if
 * both ends here still agree.
 */
using System.Buffers;
using Velmor.Net.Client.Core;
using Velmor.Net.Client.Login;
using Velmor.Net.Client.Replicas;
using Velmor.Net.Client.Replicas.Messages;
using Velmor.Net.Client.Rooms;
using Velmor.Net.Client.Rooms.Messages;
using Velmor.Net.Serialization;

namespace Velmor.Net.Tests.Client;

/// <summary>The names and field orders that other servers and clients go by; both ends here would share an error.</summary>
public class WireFormTests
{
    /// <summary>
    /// Each row holds a message, its name without the common prefix, the number of its fields and
    /// their bytes in hex. The names are hashed letter by letter as they stand, so the doubled e at
    /// the end of the first one belongs to the wire form.
    /// </summary>
    public static TheoryData<object, string, int, string> Messages => new()
    {
        { new DefaultFailureMessage { errorCode = 1, requestId = 2 }, "core.message.DefaultFailureMessagee", 2, "01 02" },
        {
            new PermissionDeniedMessage { errorCode = 2, requestId = 1, messageType = typeof(string) },
            "core.auth.message.PermissionDeniedMessage", 4, "02 01 D6 0F FF FF FF EA 91 F1 C0"
        },
        {
            new RoomLeaveFailedResponse<MatchRoom> { errorCode = 1, requestId = 2, primaryKey = 3 },
            "room.message.RoomLeaveFailedResponse", 3, "01 02 03"
        },
        {
            new RoomRelayMessage { requestId = 1, roomId = 2, messageToRelay = true },
            "room.message.RoomRelayMessage", 3, "01 02 D4 01 00 C3"
        },
        {
            new RoomDirectRelayMessage { requestId = 1, roomId = 2, messageToRelay = true },
            "room.message.RoomDirectRelayMessage", 4, "01 02 C0 D4 01 00 C3"
        },
        { new RoomRelayNotification { messageToRelay = true, roomId = 2 }, "room.message.RoomRelayNotification", 3, "C0 D4 01 00 C3 02" },
        { new Replica { objectType = 1, primaryKey = 2, roomId = 3 }, "replica.model.Replica", 5, "01 C0 02 80 03" },
        {
            new ReplicaCreateMessage<Replica> { requestId = 1, objectType = 2, properties = { [0] = 5 }, roomId = 3 },
            "replica.message.ReplicaCreateMessage", 4, "01 02 81 00 D4 04 00 05 03"
        },
        {
            new CustomizableMatchRoom { capacity = 4, isJoinable = true, memberCount = 1, name = "n", primaryKey = 7, state = 2 },
            "match.room.model.CustomizableMatchRoom", 18,
            "04 C3 01 A1 6E C0 C0 07 02" + string.Concat(Enumerable.Repeat(" CB 00 00 00 00 00 00 00 00", 8)) + " C0 A0"
        },
    };

    [Theory]
    [MemberData(nameof(Messages))]
    public void A_message_has_its_name_and_its_fields_in_order(object message, string name, int fieldCount, string fields)
    {
        var output = new ArrayBufferWriter<byte>();
        DefaultSerializationManager.DefaultInstance.Serialize(new MessagePackEncoder(output), message);
        var hex = Convert.ToHexString(output.WrittenSpan);

        // The id is the hash of the full name, written as eight hex digits.
        var id = SuperFastHash.HashUtf8String("veltrane.quorl.server." + name).ToString("X8");
        // MessagePack puts the length of an array of up to 15 items into one byte, so 5 fields
        // give 95. Longer ones take DC and two bytes: 18 fields give DC0012.
        var count = fieldCount < 16 ? $"9{fieldCount:X}" : $"DC{fieldCount:X4}";
        // Skips the two bytes of the extension header, which are four hex digits, to reach the
        // four bytes of the id.
        Assert.Equal(id, hex[4..12]);
        // Compares the end alone, because a generic message has its model's id between its own id
        // and the fields.
        Assert.EndsWith(count + fields.Replace(" ", ""), hex);
    }

    [Fact]
    public void A_generic_message_names_its_model()
    {
        var output = new ArrayBufferWriter<byte>();
        var request = new DeleteMessage<Replica> { primaryKey = 9 };
        DefaultSerializationManager.DefaultInstance.Serialize(new MessagePackEncoder(output), request);
        var message = SuperFastHash.HashUtf8String("veltrane.quorl.server.core.message.DeleteMessage");
        var model = SuperFastHash.HashUtf8String("veltrane.quorl.server.replica.model.Replica");
        // After the header D615 and the message's id comes an array of one (91) with the model's
        // id as a 32-bit number (D2). Then follow two fields (92), the last of them the key 09.
        Assert.Equal($"D615{message:X8}91D2{model:X8}920009", Convert.ToHexString(output.WrittenSpan));
    }

    [Fact]
    public void What_is_only_passed_on_keeps_its_bytes_whatever_its_class()
    {
        // An object of class 7, which nobody has registered, with a map, a text and a generic object in it.
        var relayed = Convert.FromHexString("D60F000000079381A16101A162D61500000008910792C0CA00000000");
        // RawValue puts the given bytes into the message as they are, so the unknown class needs
        // no registration to be sent.
        byte[] body = [.. Encode(new RoomRelayMessage { roomId = 2, messageToRelay = new RawValue(relayed) })];
        var manager = new RelayingSerializationManager();

        // Reading has to find where the unknown object ends without building it, nested values
        // included.
        var message = (RoomRelayMessage)manager.Deserialize(new MessagePackDecoder(body))!;
        Assert.Equal(relayed, ((RawValue)message.messageToRelay!).Bytes.ToArray());
        // Writing the message again must give the same bytes, field for field, as those that came
        // in.
        Assert.Equal(body, Encode(message));

        // Takes a new manager each time, so the second encoding cannot lean on anything kept from
        // the reading.
        byte[] Encode(object value) => new RelayingSerializationManager().Pack(value).Bytes.ToArray();
    }
}
