namespace Velmor.Net.Client.Rooms;

/// <summary>The fields of a member record that the member sets, each under the name by which the server knows it.</summary>
public sealed class RoomMemberProperties
{
    readonly Dictionary<string, object?> dictionary = [];

    /// <summary>No fields yet.</summary>
    public RoomMemberProperties()
    {
    }

    /// <summary>Begins with the known fields of a map.</summary>
    public RoomMemberProperties(IReadOnlyDictionary<string, object?> other) => FromDictionary(other);

    /// <summary>Takes the known fields of a map; one with a value of another type is an error.</summary>
    public void FromDictionary(IReadOnlyDictionary<string, object?> other)
    {
        if (other.TryGetValue(nameof(name), out var value)) name = (string?)value;
        if (other.TryGetValue(nameof(properties), out value)) properties = (Dictionary<string, object?>?)value;
    }

    public string? name { get => Get<string>(nameof(name)); set => dictionary[nameof(name)] = value; }

    /// <summary>What only the game understands.</summary>
    public Dictionary<string, object?>? properties
    {
        get => Get<Dictionary<string, object?>>(nameof(properties));
        set => dictionary[nameof(properties)] = value;
    }

    /// <summary>The map itself, not a copy.</summary>
    public Dictionary<string, object?> ToDictionary() => dictionary;

    T? Get<T>(string key) => dictionary.TryGetValue(key, out var value) ? (T?)value : default;
}
