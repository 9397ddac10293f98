using Velmor.Boundary.Core;

namespace Velmor.Boundary.Morx;

/// <summary>A text inside a record: at most 63 bytes and a zero.</summary>
public struct TextField
{
    Array64<byte> bytes;

    /// <summary>As much of the text as fits; nothing for null.</summary>
    public static implicit operator TextField(string? text)
    {
        var made = new TextField();
        FixedText.Write(made.bytes, text);
        return made;
    }

    /// <inheritdoc/>
    public override readonly string ToString() => FixedText.Read(bytes);
}
