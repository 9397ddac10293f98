using System.Text.Json.Serialization;

namespace Velmor.Game.Foundation;

/// <summary>A dictionary as a record with two lists that belong together. They are filled when it is written.</summary>
public sealed class SerializebleDict<K, V> : IJsonOnSerializing, IJsonOnDeserialized where K : notnull
{
    public List<K> keys = [];
    public List<V> values = [];
    Dictionary<K, V> target = [];

    public SerializebleDict() { }

    public SerializebleDict(Dictionary<K, V> target) => this.target = target;

    public Dictionary<K, V> ToDictionary() => target;

    void IJsonOnSerializing.OnSerializing()
    {
        keys = [.. target.Keys];
        values = [.. target.Values];
    }

    void IJsonOnDeserialized.OnDeserialized() => target = keys.Zip(values).ToDictionary(p => p.First, p => p.Second);
}
