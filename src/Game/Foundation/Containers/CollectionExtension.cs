using System.Diagnostics.CodeAnalysis;

namespace Velmor.Game.Foundation;

public static class CollectionExtension
{
    public static bool IsNullOrEmpty<T>([NotNullWhen(false)] this IReadOnlyCollection<T>? self) => self is null || self.Count == 0;

    /// <summary>Removes an object by its identity, without the comparer that the list would make for its type.</summary>
    public static void RemoveSame<T>(this List<T> list, T item) where T : class
    {
        for (var i = 0; i < list.Count; i++)
        {
            if (!ReferenceEquals(list[i], item)) continue;
            list.RemoveAt(i);
            return;
        }
    }
}
