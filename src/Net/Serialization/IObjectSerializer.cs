namespace Velmor.Net.Serialization;

/// <summary>Writes an object as the list of its fields.</summary>
public interface IObjectSerializer : ISerializer
{
    /// <summary>The number of field values that Serialize writes, those of base classes included.</summary>
    int CountProperties(Type type, object value);

    /// <summary>Reads the field values, without the count that precedes them, and gives the target.</summary>
    object DeserializeObject(MessagePackDecoder decoder, Type type, object target);
}
