namespace Velmor.Net.Serialization;

/// <summary>Makes and fills the containers of one type, whatever that type is.</summary>
public interface ICollectionAccessor
{
    /// <summary>An empty container.</summary>
    object Create();

    /// <summary>Puts one element in: at the end, at the back or on top. A number of another width is converted if it fits.</summary>
    void Add(object collection, object? item);

    /// <summary>Takes all elements out.</summary>
    void Clear(object collection);
}
