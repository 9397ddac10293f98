/*
 * Converts an unmanaged record to and from MessagePack by looking at its raw bytes. Field.Of reads
 * offset, array type and length of each field once, when the serializer is built; both directions
 * then walk that one list. Writing copies each field out of the record, reading copies it back in,
 * and the manager handles the arrays as ordinary managed ones.
 */
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Velmor.Net.Serialization;

namespace Velmor.Game.Sync;

/// <summary>
/// Lets a record of the core travel like any other, although its arrays lie inside it. Its fields are ints and arrays of numbers;
/// an array of another length than the record's can't be read.
/// </summary>
sealed class FixedRecordSerializer<T>(DefaultSerializationManager manager) : BaseObjectSerializer where T : unmanaged
{
    /// <summary>
    /// Ordinal order by name is the order on the wire, so writer and reader agree whatever the
    /// layout in memory.
    /// </summary>
    readonly Field[] fields = [.. typeof(T).GetFields().OrderBy(field => field.Name, StringComparer.Ordinal).Select(Field.Of)];

    public override int CountProperties(Type type, object value) => fields.Length;

    public override void Serialize(MessagePackEncoder encoder, Type type, object value)
    {
        var record = (T)value;
        foreach (var field in fields)
        {
            var bytes = BytesOf(ref record)[field.Offset..];
            if (field.ArrayType is null)
            {
                encoder.WriteInt(MemoryMarshal.Read<int>(bytes));
                continue;
            }
            // The manager needs a managed array, so the inline bytes are copied out first: three
            // ints make 12 bytes.
            var array = Array.CreateInstanceFromArrayType(field.ArrayType, field.Length);
            bytes[..Buffer.ByteLength(array)].CopyTo(BytesOf(array));
            manager.Serialize(encoder, field.ArrayType, array);
        }
    }

    public override object DeserializeObject(MessagePackDecoder decoder, Type type, object target)
    {
        T record = default;
        foreach (var field in fields)
        {
            var bytes = BytesOf(ref record)[field.Offset..];
            switch (manager.Deserialize(decoder, field.ArrayType ?? typeof(int)))
            {
                case int number when field.ArrayType is null:
                    MemoryMarshal.Write(bytes, number);
                    break;
                // Type and length must both match, since a longer array would run over the fields
                // behind it; null ends in the exception.
                case Array array when array.GetType() == field.ArrayType && array.Length == field.Length:
                    BytesOf(array).CopyTo(bytes);
                    break;
                default:
                    throw new SerializationException($"{field.Name} doesn't fit a {typeof(T).Name}");
            }
        }
        return record;
    }

    static Span<byte> BytesOf(ref T record) => MemoryMarshal.AsBytes(new Span<T>(ref record));

    static Span<byte> BytesOf(Array array) =>
        MemoryMarshal.CreateSpan(ref MemoryMarshal.GetArrayDataReference(array), Buffer.ByteLength(array));

    /// <param name="ArrayType">Null for a single number.</param>
    sealed record Field(string Name, int Offset, Type? ArrayType, int Length)
    {
        /// <summary>
        /// A field type with one generic argument, say int, becomes int[]; a plain int has none, so
        /// it gets null and length 1.
        /// </summary>
        internal static Field Of(FieldInfo field) => new(
            field.Name,
            field.GetCustomAttribute<FieldOffsetAttribute>()!.Value,
            field.FieldType.GenericTypeArguments.SingleOrDefault()?.MakeArrayType(),
            field.FieldType.GetCustomAttribute<InlineArrayAttribute>()?.Length ?? 1);
    }
}
