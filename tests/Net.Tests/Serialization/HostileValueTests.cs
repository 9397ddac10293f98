/*
 * Feeds forged, oversized and damaged bytes to the decoder and checks that they cost little and
 * end in a SerializationException or a harmless value. Write packs a value with
 * RelayingSerializationManager, and Read decodes bytes through RawValue as an untyped value.
 * Several tests start from a valid message and change it, so the decoder gets past the first
 * headers before it meets the bad part.
 */
using Velmor.Net.Client.Core;
using Velmor.Net.Client.Replicas;
using Velmor.Net.Client.Replicas.Messages;
using Velmor.Net.Client.Rooms;
using Velmor.Net.Client.Rooms.Messages;
using Velmor.Net.Serialization;

namespace Velmor.Net.Tests.Serialization;

/// <summary>It uses up the generic classes that strangers may name, so it runs alone, after the others.</summary>
[CollectionDefinition(DisableParallelization = true)]
[Collection(typeof(HostileValueTests))]
public class HostileValueTests
{
    [Fact]
    public void Nesting_is_counted_across_untrusted_fields()
    {
        var member = new CustomizableMatchRoomMember();
        // Each member sits inside the properties of the next, 80 deep. The outer object must still
        // come through with its name, while the properties that lead too deep are left out.
        for (var i = 0; i < 80; i++) member = new CustomizableMatchRoomMember { name = "outer", properties = new() { ["in"] = member } };

        var read = Assert.IsType<CustomizableMatchRoomMember>(Read(Write(member)));
        Assert.Equal("outer", read.name);
        Assert.Empty(read.properties!);
    }

    [Fact]
    public void An_object_with_too_many_fields_cannot_forge_what_follows_it()
    {
        var uid = Write(new SharedUID { id = 1 });
        // Replaces the last two bytes, a list of one field with the value 1, by a list of two, 1
        // and 66. If 66 were left unread, it would be taken for the next value of the
        // notification; replicaId must stay 5.
        byte[] forged = [.. uid[..^2], 0x92, 1, 66];
        var sent = new ReplicaSetNotification<Replica> { properties = { [1] = new RawValue(forged) }, replicaId = 5 };
        Assert.Equal(5, Assert.IsType<ReplicaSetNotification<Replica>>(Read(Write(sent))).replicaId);
    }

    [Fact]
    public void A_megabyte_of_empty_maps_is_refused_before_it_fills_the_memory()
    {
        // The header announces 0xF0000 elements, and as many bytes of 0x80, each an empty map, do
        // follow, so the count itself is honest. The limit of 16 MiB leaves about 17 bytes per
        // map, less than a dictionary object takes.
        byte[] maps = [0xDD, 0, 0x0F, 0, 0, .. Enumerable.Repeat((byte)0x80, 0xF0000)];
        var before = GC.GetAllocatedBytesForCurrentThread();
        Assert.Throws<SerializationException>(() => Read(maps));
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 16 << 20);
    }

    [Fact]
    public void Keys_that_were_chosen_to_collide_do_not()
    {
        // Both halves of each key are equal, and the usual hash of a long is one half XOR the
        // other: 3 ^ 3 is 0, as for all of them. The map's comparer must spread them, with room
        // for a few chance collisions.
        var keys = Enumerable.Range(0, 1000).Select(i => (object)(((long)i << 32) | (uint)i)).ToList();
        var map = Assert.IsType<Dictionary<object, object>>(Read(Write(keys.ToDictionary(key => key, _ => (object)true))));
        Assert.Equal(keys, map.Keys);
        Assert.InRange(keys.Select(map.Comparer.GetHashCode).Distinct().Count(), 990, 1000);
    }

    [Fact]
    public void Only_a_few_made_up_generic_classes_are_loaded_and_the_services_own_still_are()
    {
        int[] simple = [-1, -3, -4, -5, -6, -9, -10, -11, -12, -13, -14, -15];
        var madeUp = simple.SelectMany(first => simple, (first, second) => Generic("RoomJoinResponse", "94 00 C0 C0 C0", first, second));
        // Twelve by twelve arguments give 144 classes. Whatever isn't refused as "not in use here"
        // counts as loaded, even if it fails for another reason.
        var loaded = madeUp.Count(bytes => Record.Exception(() => Read(bytes))?.Message.Contains("not in use here") != true);
        Assert.InRange(loaded, 0, 64);

        var replica = ObjectFactory.Instance.Find(typeof(Replica)).ClassId;
        Assert.NotNull(Read(Generic("RoomDeleteNotification", "91 00", replica)));

        static byte[] Generic(string name, string fields, params int[] arguments) => Convert.FromHexString(
            $"D615{SuperFastHash.HashUtf8String("veltrane.quorl.server.room.message." + name):X8}9{arguments.Length}"
            + string.Concat(arguments.Select(id => $"D2{id:X8}")) + fields.Replace(" ", ""));
    }

    [Fact]
    public void Whatever_is_wrong_with_a_message_is_one_kind_of_error_and_one_line()
    {
        // The line breaks in texts and keys would show up in an error message that quoted them
        // unescaped.
        var map = new Dictionary<string, object> { ["a\n"] = 1, ["b\n"] = 2 };
        object[] payload = ["text\n", DateTime.UnixEpoch, typeof(int), new HashSet<int> { 1, 2 }, map];
        var whole = Write(new RoomRelayNotification { fromUid = new ChildUID { serverUid = new() }, messageToRelay = payload });
        var random = new Random(3);
        for (var i = 0; i < 5000; i++)
        {
            var mutated = whole.ToArray();
            mutated[random.Next(mutated.Length)] = (byte)random.Next(256);
            // Some changes still give a readable message, so only failures are checked; subclasses
            // of SerializationException are accepted.
            if (Record.Exception(() => Read(mutated)) is { } error)
                Assert.DoesNotContain('\n', Assert.IsAssignableFrom<SerializationException>(error).Message);
        }
    }

    static byte[] Write(object value) => new RelayingSerializationManager().Pack(value).Bytes.ToArray();

    static object? Read(byte[] bytes) => new RawValue(bytes).Decode();
}
