/*
 * Pins the wire format byte by byte and checks that it reads back. Write and Read go through the
 * shared DefaultSerializationManager and turn bytes into spaced hex and back, with a declared type
 * that decides whether a header announces the kind of the value. The small classes at the end are
 * samples for generic classes, field order, absent fields and a serialiser of one's own; those
 * that travel by class are registered before the tests run.
 */
using System.Buffers;
using System.Collections;
using Velmor.Net.Serialization;

namespace Velmor.Net.Tests.Serialization;

public class ValueEncodingTests
{
    public enum Season
    {
        Spring = 3,
    }

    /// <summary>
    /// ObjectFactory.Instance is shared, and a class must be known to it before its bytes can be
    /// read. A static constructor runs before Values is used or a test object is created.
    /// </summary>
    static ValueEncodingTests()
    {
        ObjectFactory.Instance.Register(typeof(Box<>));
        ObjectFactory.Instance.Register(typeof(Derived));
        ObjectFactory.Instance.Register(typeof(Sack));
    }

    /// <summary>Declared type, value, bytes. What is declared as object travels behind a header that names its kind.</summary>
    public static TheoryData<Type, object?, string> Values => new()
    {
        { typeof(int), -33, "D0 DF" },
        { typeof(int), -32, "E0" },
        { typeof(int), 127, "7F" },
        { typeof(int), 128, "D1 00 80" },
        { typeof(int), 300, "D1 01 2C" },
        { typeof(int), 32767, "D1 7F FF" },
        { typeof(int), 32768, "D2 00 00 80 00" },
        { typeof(int), -32769, "D2 FF FF 7F FF" },
        { typeof(long), 2147483648L, "D3 00 00 00 00 80 00 00 00" },
        { typeof(byte), (byte)127, "7F" },
        { typeof(byte), (byte)255, "CC FF" },
        { typeof(sbyte), (sbyte)-1, "CC FF" },
        { typeof(short), (short)128, "D1 00 80" },
        { typeof(ushort), (ushort)40000, "D1 9C 40" },
        { typeof(ushort), ushort.MaxValue, "FF" },
        { typeof(uint), uint.MaxValue, "FF" },
        { typeof(ulong), ulong.MaxValue, "FF" },
        { typeof(char), 'é', "D1 00 E9" },
        { typeof(char), '\uFFFF', "D2 00 00 FF FF" },
        { typeof(float), 1.5f, "CA 3F C0 00 00" },
        { typeof(double), 1.5, "CB 3F F8 00 00 00 00 00 00" },
        { typeof(bool), true, "C3" },
        { typeof(string), "aé", "A3 61 C3 A9" },
        { typeof(string), null, "C0" },
        { typeof(byte[]), new byte[] { 1, 2 }, "C4 02 01 02" },
        { typeof(DateTime), new DateTime(1970, 1, 1, 0, 0, 1), "D1 03 E8" },
        { typeof(Season), Season.Spring, "03" },
        { typeof(int[]), new[] { 1, 2, 3 }, "93 01 02 03" },
        { typeof(List<int>), new List<int> { 1, 2, 3 }, "93 01 02 03" },
        { typeof(HashSet<string>), new HashSet<string> { "a" }, "91 A1 61" },
        { typeof(Queue<int>), new Queue<int>([1, 2, 3]), "93 01 02 03" },
        { typeof(Stack<int>), new Stack<int>([1, 2, 3]), "93 01 02 03" },
        { typeof(ArrayList), new ArrayList { 1, "a" }, "92 D4 04 00 01 D4 0D 00 A1 61" },
        { typeof(Queue), new Queue(new[] { 1, 2 }), "92 D4 04 00 01 D4 04 00 02" },
        { typeof(Stack), new Stack(new[] { 1, 2 }), "92 D4 04 00 01 D4 04 00 02" },
        { typeof(Hashtable), new Hashtable { [1] = true }, "81 D4 04 00 01 D4 01 00 C3" },
        { typeof(IList<int>), new List<int> { 1, 2 }, "92 01 02" },
        { typeof(IReadOnlyDictionary<string, int>), new Dictionary<string, int> { ["a"] = 1 }, "81 A1 61 01" },
        { typeof(Dictionary<int, object>), new Dictionary<int, object> { [7] = "x" }, "81 07 D4 0D 00 A1 78" },
        { typeof(object), 5, "D4 04 00 05" },
        { typeof(object), "abc", "D4 0D 00 A3 61 62 63" },
        { typeof(object), typeof(string), "D6 0F FF FF FF EA 91 F1" },
        { typeof(object), new Box<int> { item = 4, note = "n" }, "D6 15 5B EA 84 A8 91 FB 92 04 A1 6E" },
    };

    /// <summary>
    /// Integers take the shortest signed form of their bits, so the declared type is needed to read
    /// them: FF is 65535 as a ushort and 4294967295 as a uint. A stack is written from the bottom
    /// up, so that pushing the elements in order rebuilds it. A DateTime is a count of milliseconds
    /// since 1970: one second is 03 E8, or 1000.
    /// </summary>
    [Theory]
    [MemberData(nameof(Values))]
    public void A_value_has_these_bytes_and_they_give_it_back(Type declaredType, object? value, string hex)
    {
        Assert.Equal(hex, Write(declaredType, value));
        Assert.Equal(value, Read(hex, declaredType));
    }

    /// <summary>
    /// The cases sit at the edges of the header forms: 31 still fits into the single byte A0 + 31 =
    /// BF, 32 needs a length byte, 256 two and 65536 four.
    /// </summary>
    [Theory]
    [InlineData(31, "BF")]
    [InlineData(32, "D9 20")]
    [InlineData(256, "DA 01 00")]
    [InlineData(65536, "DB 00 01 00 00")]
    public void The_header_of_a_text_grows_with_it(int length, string header)
    {
        string text = new('a', length);
        var hex = Write(typeof(string), text);
        Assert.StartsWith(header + " 61", hex);
        Assert.Equal(text, Read(hex, typeof(string)));
    }

    /// <summary>
    /// The header D4 11 00 tells the reader that a list follows, but neither its class nor its
    /// element type, so List&lt;int&gt; can't be restored.
    /// </summary>
    [Fact]
    public void A_list_in_an_untyped_place_comes_back_as_a_linked_list()
    {
        var hex = Write(typeof(object), new List<int> { 1, 2 });
        Assert.Equal("D4 11 00 92 01 02", hex);
        Assert.Equal([1, 2], Assert.IsType<LinkedList<object>>(Read(hex, typeof(object))));
    }

    /// <summary>
    /// The second element is 0x12A05F200, or 5,000,000,000. It must be refused, not cut down to the
    /// 32 bits that an int holds.
    /// </summary>
    [Fact]
    public void An_element_announced_as_another_number_is_converted_if_it_fits()
    {
        Assert.Equal(new List<int> { 5 }, Read("91 D4 06 00 05", typeof(List<int>)));
        Assert.ThrowsAny<SerializationException>(() => Read("91 D4 05 00 D3 00 00 00 01 2A 05 F2 00", typeof(List<int>)));
    }

    /// <summary>
    /// Root's z comes first, then Derived's fields in ordinal order, capitals before small letters:
    /// B, a, b. That gives 01, 04, 03, 02. Values travel without names, so renaming a field can
    /// change the layout.
    /// </summary>
    [Fact]
    public void Fields_travel_base_class_first_and_then_by_name()
    {
        var hex = Write(typeof(object), new Derived { z = 1, b = 2, a = 3, B = 4 });
        Assert.EndsWith(" 94 01 04 03 02", hex);
        var copy = Assert.IsType<Derived>(Read(hex, typeof(object)));
        Assert.Equal((1, 2, 3, 4), (copy.z, copy.b, copy.a, copy.B));
    }

    /// <summary>
    /// Both fields start with an empty list in the constructor. The null that arrives replaces it
    /// in items, but not in marked, which has NeverAbsent.
    /// </summary>
    [Fact]
    public void An_absent_field_arrives_absent_unless_it_is_marked()
    {
        var sack = Assert.IsType<Sack>(Read(Write(typeof(object), new Sack { items = null!, marked = null! }), typeof(object)));
        Assert.Null(sack.items);
        Assert.Empty(sack.marked);
    }

    /// <summary>
    /// The serialiser for Root handles Root's share of a Derived. 94 counts its one value and
    /// Derived's three; FF is z = 1 negated, and 04 00 00 are B, a and b in the usual way. Reading
    /// negates again and gives 1.
    /// </summary>
    [Fact]
    public void A_class_travels_by_the_serialiser_registered_for_it()
    {
        var manager = new RelayingSerializationManager();
        manager.Register(typeof(Root), new NegatingSerializer());
        var bytes = manager.Pack(new Derived { z = 1, B = 4 }).Bytes;
        Assert.EndsWith("94FF040000", Convert.ToHexString(bytes.Span));
        Assert.Equal(1, Assert.IsType<Derived>(manager.Deserialize(new MessagePackDecoder(bytes))).z);
    }

    /// <summary>
    /// Announced sizes are compared with what is there: DA 00 09 promises nine bytes of text and
    /// one follows, and a map of two entries needs at least four bytes where two are left. In the
    /// last case the value is 65536, outside the range of the announced type.
    /// </summary>
    [Theory]
    [InlineData("", "ends too early")]
    [InlineData("DA 00 09 61", "ends too early")]
    [InlineData("D4 00 00", "unknown ext type: 0")]
    [InlineData("C7 01 FF 00", "unknown ext type: 255")]
    [InlineData("D6 0F 00 00 00 07 90", "not registered for classId : 7")]
    [InlineData("DD 7F FF FF FF", "don't fit")]
    [InlineData("DF 00 00 00 02 01 01", "don't fit")]
    [InlineData("D4 0D 00 05", "text")]
    [InlineData("D4 0D 00 A1 FF", "UTF-8")]
    [InlineData("D4 03 00 D2 00 01 00 00", "not within")]
    public void Broken_bytes_fail_cleanly(string hex, string reason) =>
        Assert.Contains(reason, Assert.ThrowsAny<SerializationException>(() => Read(hex, typeof(object))).Message);

    [Fact]
    public void Endless_nesting_fails_cleanly()
    {
        // Each 91 opens a list of one element, 100,000 deep. Recursion without a limit would
        // overflow the stack, which .NET can't catch and which would end the whole test run.
        Assert.Throws<SerializationException>(() => Read(string.Concat(Enumerable.Repeat("91", 100_000)), typeof(object)));

        // A list of lists of lists ... as the type argument of a generic object.
        var arguments = string.Concat(Enumerable.Repeat("EF", 50_000));
        // DC C3 50 announces 50,000 type arguments for Box, so the limit must also hold while a
        // type is being read, before any object exists.
        Assert.Throws<SerializationException>(() => Read("D6 15 5B EA 84 A8 DC C3 50" + arguments + "90", typeof(object)));
    }

    /// <summary>
    /// The expected value is a uint because 0xD2BE198A is too large for an int; the cast keeps the
    /// bits of the result.
    /// </summary>
    [Theory]
    [InlineData("abc", 0xD2BE198A)]
    [InlineData("", 0)]
    public void The_hash_of_a_text_is_the_published_one(string text, uint hash) =>
        Assert.Equal(hash, (uint)SuperFastHash.HashUtf8String(text));

    /// <summary>
    /// Read as signed, 0xFF would be -1 and give another hash. The second text has six UTF-8 bytes,
    /// five of them above 0x7F, so the string and byte versions must agree there too.
    /// </summary>
    [Fact]
    public void The_hash_takes_all_bytes_as_unsigned()
    {
        Assert.Equal(0xA9E99665, (uint)SuperFastHash.Hash([0xFF]));
        Assert.Equal(SuperFastHash.Hash("añ€"u8), SuperFastHash.HashUtf8String("añ€"));
    }

    static string Write(Type declaredType, object? value)
    {
        var output = new ArrayBufferWriter<byte>();
        DefaultSerializationManager.DefaultInstance.Serialize(new MessagePackEncoder(output), declaredType, value);
        return BitConverter.ToString(output.WrittenSpan.ToArray()).Replace('-', ' ');
    }

    static object? Read(string hex, Type declaredType)
    {
        var bytes = Convert.FromHexString(hex.Replace(" ", ""));
        return DefaultSerializationManager.DefaultInstance.Deserialize(new MessagePackDecoder(bytes), declaredType);
    }

    /// <summary>
    /// A record compares its fields, so the copy that was read equals the value in the table; a
    /// plain class would compare by reference.
    /// </summary>
    [QuorlClass("test.Box")]
    public sealed record Box<T>
    {
        public T? item;
        public string? note;
    }

    sealed class Sack
    {
        public List<int> items = [];
        [NeverAbsent]
        public List<int> marked = [];
    }

    sealed class NegatingSerializer : BaseObjectSerializer
    {
        /// <summary>
        /// The number goes into the list header of the object, so it must match the number of
        /// values that Serialize writes.
        /// </summary>
        public override int CountProperties(Type type, object value) => 1;

        public override void Serialize(MessagePackEncoder encoder, Type type, object value) => encoder.WriteInt(-((Root)value).z);

        /// <summary>
        /// The object already exists and may be of a derived class; this fills in Root's field and
        /// returns the same object.
        /// </summary>
        public override object DeserializeObject(MessagePackDecoder decoder, Type type, object target)
        {
            ((Root)target).z = -decoder.ReadInt();
            return target;
        }
    }

    class Root
    {
        public int z;
    }

    sealed class Derived : Root
    {
        public int b;
        public int a;
        public int B;
    }
}
