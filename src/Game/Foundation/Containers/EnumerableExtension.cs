namespace Velmor.Game.Foundation;

/// <summary>Brings an array up to date in place. Mind the names: <c>src</c> is the array that changes.</summary>
public static class EnumerableExtension
{
    /// <summary>The beginning of <paramref name="src"/> takes all values of <paramref name="dest"/>. Always true.</summary>
    public static bool CompareAndCopyFrom<T>(this T[] src, T[] dest) where T : unmanaged
    {
        dest.CopyTo(src, 0);
        return true;
    }

    /// <summary>The same for references.</summary>
    public static bool CompareAndCopyObjectFrom<T>(this T[] src, T[] dest) where T : class?
    {
        dest.CopyTo(src, 0);
        return true;
    }
}
