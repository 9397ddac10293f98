using System.Text.Json;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Session;

/// <summary>The records that travel as texts among the properties of rooms and members. Other players' clients write them.</summary>
static class RoomJson
{
    /// <summary>Null for what is missing, empty, no text, or no such record.</summary>
    public static T? Read<T>(object? value) where T : class
    {
        if (value is not string { Length: > 0 } json) return null;
        try
        {
            return JsonRecords.Read<T>(json);
        }
        catch (Exception e) when (e is JsonException or ArgumentException or InvalidOperationException)
        {
            return null;
        }
    }

    public static List<long>? ReadIds(object? value) => Read<SerializableList<long>>(value)?.target;

    public static string WriteIds(IEnumerable<long> userIds) => JsonRecords.Write(new SerializableList<long>([.. userIds]));
}
