using System.Diagnostics.CodeAnalysis;

namespace Velmor.Game.Foundation;

public static class CollectionExtension
{
    public static bool IsNullOrEmpty<T>([NotNullWhen(false)] this IReadOnlyCollection<T>? self) => self is null || self.Count == 0;
}
