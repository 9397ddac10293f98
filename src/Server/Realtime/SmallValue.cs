using Velmor.Net.Serialization;

namespace Velmor.Server.Realtime;

/// <summary>Opens the few untyped values that a server must understand: credentials, names, numbers.</summary>
static class SmallValue
{
    const int MaxSize = 512;

    /// <exception cref="SerializationException">It is too large or can't be read.</exception>
    public static object? Read(object? untyped) => untyped switch
    {
        RawValue { Bytes.Length: > MaxSize } => throw new SerializationException($"a value has more than {MaxSize} bytes"),
        RawValue raw => raw.Decode(),
        _ => null,
    };
}
