namespace Velmor.Net.Serialization;

/// <summary>A class travels as an object but was never registered with <see cref="ObjectFactory"/>.</summary>
public sealed class UnregisteredClassInfoException(string message) : SerializationException(message);
