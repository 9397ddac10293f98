using Velmor.Net.Client.Core;
using Velmor.Net.Serialization;

namespace Velmor.Server.Realtime.Rooms;

/// <summary>Sets fields of rooms and members as clients ask for it.</summary>
static class PropertyMap
{
    /// <summary>Sets the named fields. What a client keeps under "properties" is replaced as a whole and never looked into.</summary>
    public static void Apply(object model, Dictionary<string, object?> properties) =>
        ModelProperties.Apply(model, properties.ToDictionary(entry => entry.Key, Read));

    static object? Read(KeyValuePair<string, object?> entry) =>
        entry.Value is not RawValue raw ? null : entry.Key == "properties" ? raw.DecodeMap() : raw.Decode();
}
