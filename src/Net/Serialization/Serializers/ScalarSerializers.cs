namespace Velmor.Net.Serialization.Serializers;

/// <summary>The types that travel as one item of the encoding.</summary>
/// <remarks>The encoding has no unsigned numbers wider than a byte: they travel as the signed number with the same bits.</remarks>
static class ScalarSerializers
{
    public static IReadOnlyDictionary<Type, ISerializer> All { get; } = new Dictionary<Type, ISerializer>(
    [
        Row<bool>((to, value) => to.WriteBool(value), from => from.ReadBoolean()),
        Row<char>((to, value) => to.WriteLong(value), from => (char)from.ReadInt()),
        Row<byte>((to, value) => to.WriteByte(value), from => from.ReadByte()),
        Row<sbyte>((to, value) => to.WriteByte((byte)value), from => (sbyte)from.ReadByte()),
        Row<short>((to, value) => to.WriteLong(value), from => from.ReadShort()),
        Row<ushort>((to, value) => to.WriteLong((short)value), from => (ushort)from.ReadShort()),
        Row<int>((to, value) => to.WriteLong(value), from => from.ReadInt()),
        Row<uint>((to, value) => to.WriteLong((int)value), from => (uint)from.ReadInt()),
        Row<long>((to, value) => to.WriteLong(value), from => from.ReadLong()),
        Row<ulong>((to, value) => to.WriteLong((long)value), from => (ulong)from.ReadLong()),
        Row<float>((to, value) => to.WriteFloat(value), from => from.ReadFloat()),
        Row<double>((to, value) => to.WriteDouble(value), from => from.ReadDouble()),
        Row<string>((to, value) => to.WriteString(value), from => from.ReadString()),
        Row<byte[]>((to, value) => to.WriteBinary(value), from => from.ReadBinary().ToArray()),
        Row<DateTime>(
            (to, value) => to.WriteLong((value.Ticks - DateTime.UnixEpoch.Ticks) / TimeSpan.TicksPerMillisecond),
            from => new DateTime(DateTime.UnixEpoch.Ticks + (from.ReadLong() * TimeSpan.TicksPerMillisecond))),
    ]);

    static KeyValuePair<Type, ISerializer> Row<T>(Action<MessagePackEncoder, T> write, Func<MessagePackDecoder, T> read) =>
        new(typeof(T), new ScalarSerializer<T>(write, read));
}
