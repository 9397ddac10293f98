namespace Velmor.Net.Serialization;

/// <summary>Writes an object as the list of its fields.</summary>
public interface IObjectSerializer : ISerializer
{
    /// <summary>The number of field values that Serialize writes, those of base classes included.</summary>
    int CountProperties(object value);
}
