namespace Velmor.Net.Serialization;

/// <summary>Writes and reads the values of one type, or one kind of type. Serves all threads at once.</summary>
public interface ISerializer
{
    /// <summary>Writes the body of a value that is there.</summary>
    void Serialize(MessagePackEncoder encoder, Type type, object value);

    /// <summary>Reads the body of a value of this type, into the target if there is one and it can be filled.</summary>
    object Deserialize(MessagePackDecoder decoder, Type type, object? target);
}
