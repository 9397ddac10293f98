using System.Runtime.InteropServices;

namespace Velmor.Boundary.Vusk;

/// <summary>What an image is for.</summary>
public enum ImageKind
{
    Configuration = 1,
    Sounds,
    Music,
}

/// <summary>The tables that an image can have, each of one kind of record; samples are 16-bit.</summary>
public enum ImageTable
{
    Categories,
    Presets,
    Instruments,
    Sounds,
    Recordings,
    Samples,
    Pieces,
    Sections,
    Layers,
    Modes,
    Notes,
    Markers,
    Events,
    Actions,
}

/// <summary>Where a table lies, in bytes from the beginning of the body.</summary>
public record struct TablePlace(int Offset, int Length);

/// <summary>The beginning of an image.</summary>
public struct ImageHeader
{
    public uint Magic;
    public int Version;
    public ImageKind Kind;

    /// <summary>Bytes of the whole image.</summary>
    public int Size;

    public int Stretches;
    public Array14<TablePlace> Tables;
    public uint Check;

    /// <summary>What <see cref="Check"/> must be for the other fields.</summary>
    public readonly uint ExpectedCheck() =>
        SoundImage.CheckOf(MemoryMarshal.AsBytes(new ReadOnlySpan<ImageHeader>(in this))[..^sizeof(uint)]);
}
