namespace Velmor.Net.Client.Rooms;

/// <summary>The fields of a room that its owner sets, each under the name by which the server knows it.</summary>
public sealed class RoomProperties
{
    readonly Dictionary<string, object?> dictionary = [];

    /// <summary>No fields yet.</summary>
    public RoomProperties()
    {
    }

    /// <summary>Begins with the known fields of a map.</summary>
    public RoomProperties(IReadOnlyDictionary<string, object?> other) => FromDictionary(other);

    /// <summary>Takes the known fields of a map; one with a value of another type is an error.</summary>
    public void FromDictionary(IReadOnlyDictionary<string, object?> other)
    {
        Take<string>(other, nameof(name));
        Take<int>(other, nameof(capacity));
        Take<string>(other, nameof(password));
        Take<int>(other, nameof(state));
        Take<bool>(other, nameof(isJoinable));
        for (var i = 1; i <= 8; i++) Take<double>(other, "key" + i);
        Take<string>(other, nameof(stringKey));
        Take<Dictionary<string, object?>>(other, nameof(properties));
    }

    public string? name { get => Get<string>(nameof(name)); set => dictionary[nameof(name)] = value; }

    public int capacity { get => Get<int>(nameof(capacity)); set => dictionary[nameof(capacity)] = value; }

    public string? password { get => Get<string>(nameof(password)); set => dictionary[nameof(password)] = value; }

    public int state { get => Get<int>(nameof(state)); set => dictionary[nameof(state)] = value; }

    public bool isJoinable { get => Get<bool>(nameof(isJoinable)); set => dictionary[nameof(isJoinable)] = value; }

    public double key1 { get => Get<double>(nameof(key1)); set => dictionary[nameof(key1)] = value; }

    public double key2 { get => Get<double>(nameof(key2)); set => dictionary[nameof(key2)] = value; }

    public double key3 { get => Get<double>(nameof(key3)); set => dictionary[nameof(key3)] = value; }

    public double key4 { get => Get<double>(nameof(key4)); set => dictionary[nameof(key4)] = value; }

    public double key5 { get => Get<double>(nameof(key5)); set => dictionary[nameof(key5)] = value; }

    public double key6 { get => Get<double>(nameof(key6)); set => dictionary[nameof(key6)] = value; }

    public double key7 { get => Get<double>(nameof(key7)); set => dictionary[nameof(key7)] = value; }

    public double key8 { get => Get<double>(nameof(key8)); set => dictionary[nameof(key8)] = value; }

    public string? stringKey { get => Get<string>(nameof(stringKey)); set => dictionary[nameof(stringKey)] = value; }

    /// <summary>What only the game understands.</summary>
    public Dictionary<string, object?>? properties
    {
        get => Get<Dictionary<string, object?>>(nameof(properties));
        set => dictionary[nameof(properties)] = value;
    }

    /// <summary>The map itself, not a copy.</summary>
    public Dictionary<string, object?> ToDictionary() => dictionary;

    /// <summary>Sets what a new room needs and nobody has set.</summary>
    public void AddDefaults()
    {
        dictionary.TryAdd(nameof(name), "");
        dictionary.TryAdd(nameof(capacity), 4);
        dictionary.TryAdd(nameof(isJoinable), true);
    }

    T? Get<T>(string key) => dictionary.TryGetValue(key, out var value) ? (T?)value : default;

    void Take<T>(IReadOnlyDictionary<string, object?> other, string key)
    {
        if (other.TryGetValue(key, out var value)) dictionary[key] = (T?)value;
    }
}
