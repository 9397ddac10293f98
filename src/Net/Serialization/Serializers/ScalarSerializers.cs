namespace Velmor.Net.Serialization.Serializers;

/// <summary>The types that travel as one item of the encoding.</summary>
/// <remarks>The encoding has no unsigned numbers wider than a byte: they travel as the signed number with the same bits.</remarks>
static class ScalarSerializers
{
    public static IReadOnlyDictionary<Type, ISerializer> All { get; } = new Dictionary<Type, ISerializer>
    {
        [typeof(bool)] = new Scalar<bool>((to, value) => to.WriteBool(value), from => from.ReadBoolean()),
        [typeof(char)] = new Scalar<char>((to, value) => to.WriteLong(value), from => (char)from.ReadInt()),
        [typeof(byte)] = new Scalar<byte>((to, value) => to.WriteByte(value), from => from.ReadByte()),
        [typeof(sbyte)] = new Scalar<sbyte>((to, value) => to.WriteByte((byte)value), from => (sbyte)from.ReadByte()),
        [typeof(short)] = new Scalar<short>((to, value) => to.WriteLong(value), from => from.ReadShort()),
        [typeof(ushort)] = new Scalar<ushort>((to, value) => to.WriteLong((short)value), from => (ushort)from.ReadShort()),
        [typeof(int)] = new Scalar<int>((to, value) => to.WriteLong(value), from => from.ReadInt()),
        [typeof(uint)] = new Scalar<uint>((to, value) => to.WriteLong((int)value), from => (uint)from.ReadInt()),
        [typeof(long)] = new Scalar<long>((to, value) => to.WriteLong(value), from => from.ReadLong()),
        [typeof(ulong)] = new Scalar<ulong>((to, value) => to.WriteLong((long)value), from => (ulong)from.ReadLong()),
        [typeof(float)] = new Scalar<float>((to, value) => to.WriteFloat(value), from => from.ReadFloat()),
        [typeof(double)] = new Scalar<double>((to, value) => to.WriteDouble(value), from => from.ReadDouble()),
        [typeof(string)] = new Scalar<string>((to, value) => to.WriteString(value), from => from.ReadString()),
        [typeof(byte[])] = new Scalar<byte[]>((to, value) => to.WriteBinary(value), from => from.ReadBinary().ToArray()),
        [typeof(DateTime)] = new Scalar<DateTime>(
            (to, value) => to.WriteLong((value.Ticks - DateTime.UnixEpoch.Ticks) / TimeSpan.TicksPerMillisecond),
            from => new DateTime(DateTime.UnixEpoch.Ticks + (from.ReadLong() * TimeSpan.TicksPerMillisecond))),
    };

    sealed class Scalar<T>(Action<MessagePackEncoder, T> write, Func<MessagePackDecoder, T> read) : ISerializer
        where T : notnull
    {
        public void Serialize(MessagePackEncoder encoder, object value) => write(encoder, (T)value);

        public object Deserialize(MessagePackDecoder decoder, Type type) => read(decoder);
    }
}
