/*
 * Fixes the wire form of the records that devices exchange: the name each is found by, the order
 * of its fields and the exact bytes. Encode and Decode go through the shared serializer, which
 * finds types by their registered hash, so the constructor registers them first. Other tests cover
 * how an object id splits into two halves and that a table of calls must match its enum.
 */
using System.Buffers;
using System.Runtime.InteropServices;
using Velmor.Boundary.Core;
using Velmor.Game.Net;
using Velmor.Game.Sync;
using Velmor.Net.Serialization;

namespace Velmor.Game.Tests.Sync;

public sealed class PayloadTests
{
    /// <summary>
    /// xUnit builds a new instance for each test case, so both registrations have to bear being
    /// repeated.
    /// </summary>
    public PayloadTests()
    {
        SharedValues.Register();
        SyncPayloads.Register();
    }

    [Theory]
    [InlineData("ObjUID", "orvelNo uniqueId")]
    [InlineData("RequestActionParam", "actionType nearId ownerId param1 param2 targetId")]
    [InlineData("NotificationCombiActionParam", "actionType attribute combiCount itemIndex otherParams ownerId")]
    [InlineData("NotificationAnimeStart", "endFrame interpFrame interpMode isForce isLoop loop slotId speed startFrame totalFrame")]
    [InlineData("NotificationFoodMessageParam", "effectId messageId soundId")]
    [InlineData("NotificationEquipMessageParam", "cmdIdx itemId modelId texId typeId")]
    [InlineData("SyncCharaParam", "other owner param1 param2 param3 paramType")]
    [InlineData("SyncCharaParameters", "isDead")]
    [InlineData("SyncOnHitParam", "attackId attacker cross damageId defender hitResult itemIndex randValue")]
    [InlineData("SyncOnHitParticleParam", "attacker context cross damageIndex defender fpno handle pdtId randValue")]
    [InlineData("SyncItemParameters", "objId orvelStat orvelSubStat position subTarget targetId")]
    [InlineData("SyncItemStorages", "comlist currentWeaponIdxComList currentWeaponItem equips items")]
    [InlineData("SyncStatMbNekkoParameters", "objId posX2 posX3 posZ2 posZ3 targetId")]
    [InlineData("SyncPartyInfos", "partyInfos")]
    [InlineData("SyncDropItemTable", "items monster")]
    [InlineData("SyncDropItemTables", "tables")]
    [InlineData("SyncItemDropTables", "tableIds")]
    [InlineData("ItemSyncRequestParam", "itemId num uniqueId")]
    [InlineData("ScriptTimerParam", "baseTime id messageId timer")]
    [InlineData("SerializableIntList", "collections")]
    public void A_record_travels_under_its_name_as_these_fields(string name, string order)
    {
        // The hash of the full name is the key, so renaming a registered record changes what
        // devices look for.
        var type = ObjectFactory.Instance.Find(SuperFastHash.HashUtf8String($"velmor.{name}")).Clazz;
        var record = Activator.CreateInstance(type)!;
        // The rows give the fields in ordinal order, with digits and capitals before small
        // letters: attackId precedes attacker, and param3 precedes paramType. A new field must be
        // put in its place by that rule.
        var fields = order.Split(' ').Select(field => type.GetField(field)!).ToArray();
        // Rising values make two swapped numbers show up in the bytes. Fields of other types keep
        // what the constructor gave them.
        foreach (var (index, field) in fields.Index())
            if (field.FieldType.IsPrimitive) field.SetValue(record, Convert.ChangeType(index + 1, field.FieldType, null));

        var expected = new ArrayBufferWriter<byte>();
        var encoder = new MessagePackEncoder(expected);
        // The expected bytes are put together by hand: the type with its field count, then the
        // bare values without names.
        encoder.WriteObjectBegin(type, fields.Length);
        foreach (var field in fields)
            DefaultSerializationManager.DefaultInstance.Serialize(encoder, field.FieldType, field.GetValue(record));
        Assert.Equal(expected.WrittenSpan, Encode(record));
        Assert.Equivalent(record, Decode(Encode(record)), strict: true);
    }

    [Fact]
    public void The_permanent_flags_arrive_byte_for_byte_or_not_at_all()
    {
        OrvelParmanentParam sent = default;
        // The fixed seed gives the same bytes in each run, and writing through the span fills the
        // struct in place.
        new Random(1).NextBytes(BytesOf(ref sent));
        var wire = Encode(sent);
        var received = (OrvelParmanentParam)Decode(wire)!;
        Assert.Equal(BytesOf(ref sent), BytesOf(ref received));

        // The first array, of nine spawn words, is announced as one of eight.
        wire = Encode(default(OrvelParmanentParam));
        // In MessagePack 0x99 opens an array of nine and 0x98 one of eight. With the flags all
        // zero, no value can be mistaken for that byte.
        wire[Array.LastIndexOf(wire, (byte)0x99)]--;
        Assert.Throws<SerializationException>(() => Decode(wire));
    }

    /// <summary>
    /// The upper 32 bits are the category and the lower 32 a signed index. 0x5_FFFF_FFFE therefore
    /// gives 5 and -2, and the second hyphen in "5--2" is the minus sign. The invalid id -1 reads
    /// as 0-0.
    /// </summary>
    [Theory]
    [InlineData(-1, "0-0", 0)]
    [InlineData(0x5_0000_0007, "5-7", 7)]
    [InlineData(0x5_FFFF_FFFE, "5--2", -2)]
    public void An_id_is_a_category_and_an_index(long id, string text, int index) =>
        Assert.Equal((text, index), (ObjUID.UniqueIdToString(id), ObjUID.GetIndexFromUniqueId(id)));

    /// <summary>
    /// DayOfWeek has seven values and only one name is given, which has to fail at registration and
    /// not at the first call.
    /// </summary>
    [Fact]
    public void A_table_of_calls_needs_a_name_for_each_kind() => Assert.StartsWith(
        "key size=7, method size=1",
        Assert.Throws<ArgumentOutOfRangeException>(() => QuorlBehaviourExtensions.RegisterRpcMethods<DayOfWeek>("Rest")).Message);

    /// <summary>
    /// The span lies over the caller's own struct, so it serves for writing as well as for reading.
    /// </summary>
    static Span<byte> BytesOf(ref OrvelParmanentParam flags) => MemoryMarshal.AsBytes(new Span<OrvelParmanentParam>(ref flags));

    /// <summary>
    /// Taking an object boxes a struct, and the serializer then goes by the runtime type that
    /// Decode finds again.
    /// </summary>
    static byte[] Encode(object record)
    {
        var bytes = new ArrayBufferWriter<byte>();
        DefaultSerializationManager.DefaultInstance.Serialize(new MessagePackEncoder(bytes), record);
        return bytes.WrittenSpan.ToArray();
    }

    static object? Decode(byte[] bytes) => DefaultSerializationManager.DefaultInstance.Deserialize(new MessagePackDecoder(bytes));
}
