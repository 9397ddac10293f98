using System.Diagnostics.CodeAnalysis;

namespace Velmor.Game.Foundation;

/// <summary>Short ways to do things with collections and references.</summary>
public static class CollectionExtensions
{
    public static bool IsNullOrEmpty<T>([NotNullWhen(false)] this IReadOnlyCollection<T>? self) => self is null || self.Count == 0;

    /// <summary>The referenced object, if it still lives and is of this type.</summary>
    public static T? Get<T>(this WeakReference reference) where T : class => reference.Target as T;
}
