/*
 * Gathers the matching keys first and removes them afterwards; the two methods that take a
 * predicate then log each removed key.
 */
namespace Velmor.Game.Foundation;

/// <summary>Removes several entries of a dictionary at once.</summary>
public static class DictionaryExtension
{
    public static void RemoveIfValue<K, V>(this IDictionary<K, V> source, Func<V, bool> func) =>
        Remove(source, entry => func(entry.Value)).ForEach(Tell);

    public static void RemoveIfKey<K, V>(this IDictionary<K, V> source, Func<K, bool> func) =>
        Remove(source, entry => func(entry.Key)).ForEach(Tell);

    /// <summary>
    /// Compares with the default equality of V, so null matches null: from a=1, b=2, c=1 the value
    /// 1 removes a and c.
    /// </summary>
    public static void RemoveByValue<K, V>(this IDictionary<K, V> source, V value) =>
        Remove(source, entry => EqualityComparer<V>.Default.Equals(entry.Value, value));

    static List<K> Remove<K, V>(IDictionary<K, V> source, Func<KeyValuePair<K, V>, bool> which)
    {
        // ToList ends the enumeration here; a lazy query would still be reading source while the
        // loop removes from it.
        var keys = source.Where(which).Select(entry => entry.Key).ToList();
        foreach (var key in keys) source.Remove(key);
        return keys;
    }

    static void Tell<K>(K key) => Current.Log.Info($"Remove {key}");
}
