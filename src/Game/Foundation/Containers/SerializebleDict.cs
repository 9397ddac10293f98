namespace Velmor.Game.Foundation;

/// <summary>A dictionary as a record with two lists that belong together.</summary>
public sealed class SerializebleDict<K, V> where K : notnull
{
    public List<K> keys = [];
    public List<V> values = [];

    public SerializebleDict() { }

    public SerializebleDict(Dictionary<K, V> target) => (keys, values) = ([.. target.Keys], [.. target.Values]);

    public Dictionary<K, V> ToDictionary() => keys.Zip(values).ToDictionary(p => p.First, p => p.Second);
}
