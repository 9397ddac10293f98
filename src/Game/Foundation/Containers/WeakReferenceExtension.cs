namespace Velmor.Game.Foundation;

public static class WeakReferenceExtension
{
    /// <summary>The referenced object, if it still lives and is of this type.</summary>
    public static T? Get<T>(this WeakReference reference) where T : class => reference.Target as T;
}
