namespace Velmor.Engine;

/// <summary>One asset in the index of a bundle file.</summary>
/// <param name="Main">The place in the index of the asset that this one belongs to; -1 for an asset of its own.</param>
/// <param name="Offset">Where its data begins in the file.</param>
/// <param name="StoredLength">How long the data is in the file.</param>
/// <param name="Length">How long it is unpacked.</param>
/// <param name="Checksum">Of the data as it stands in the file.</param>
public sealed record BundleEntry(string Name, string TypeName, int Main, long Offset, int StoredLength, int Length, uint Checksum)
{
    /// <summary>Null when this program doesn't know the class.</summary>
    public Type? Type { get; } = KnownTypes.Find(TypeName);
}
