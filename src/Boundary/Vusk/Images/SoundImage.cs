using System.Numerics;
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Vusk;

/// <summary>
/// The form of banks and of the configuration: a header, one check value for each stretch of the body, and the body with its
/// tables. The engine gets no length with an image, so it goes from stretch to stretch and ends at the first that is wrong.
/// </summary>
public static class SoundImage
{
    /// <summary>"VUSK".</summary>
    public const uint Magic = 0x4B535556;

    /// <summary>Rises with every change of the records.</summary>
    public const int Version = 3;

    /// <summary>Bytes of the body for each check value; the body is a whole number of them.</summary>
    public const int Stretch = 256;

    /// <summary>Steps of a score in one beat.</summary>
    public const int TicksPerBeat = 96;

    /// <summary>The marker at which a piece can leave its section early for one that was asked for.</summary>
    public const int ExitMarker = 7;

    /// <summary>Whether a file lacks its end. Only who read it knows its length, and should not hand such a one over.</summary>
    public static bool IsCut(ReadOnlySpan<byte> file) =>
        !MemoryMarshal.TryRead(file, out ImageHeader header) || header.Magic == Magic && header.Size > file.Length;

    /// <summary>The check value of bytes whose number is a multiple of four.</summary>
    public static uint CheckOf(ReadOnlySpan<byte> bytes)
    {
        var check = uint.MaxValue;
        foreach (var word in MemoryMarshal.Cast<byte, uint>(bytes)) check = BitOperations.Crc32C(check, word);
        return check;
    }
}
