using Velmor.Net.Serialization;

namespace Velmor.Server.Realtime.Rooms;

/// <summary>Estimates the bytes that things take in a room: here, and at the members who have to decode them.</summary>
static class Footprint
{
    /// <summary>A room or a member without its properties, with the longest texts.</summary>
    public const int Record = 2048;

    /// <summary>A replica without its properties.</summary>
    public const int Replica = 256;

    const int Entry = 96;
    const int DecodedValue = 32;

    public static long Of<K>(Dictionary<K, object?>? properties)
        where K : notnull =>
        properties?.Sum(entry => OfEntry(entry.Value) + (entry.Key is string name ? 3 * name.Length : 0)) ?? 0;

    public static long OfEntry(object? value) => Entry + (value is RawValue raw ? raw.Bytes.Length + (DecodedValue * raw.ValueCount) : 0);
}
