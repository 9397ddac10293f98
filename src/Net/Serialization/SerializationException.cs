namespace Velmor.Net.Serialization;

/// <summary>A value can't be written, or bytes can't be read as a value.</summary>
public class SerializationException(string message, Exception? cause = null) : IOException(message, cause);
