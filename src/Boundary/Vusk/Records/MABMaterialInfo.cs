/*
 * Shares its layout with the library through vuskMabGetMaterialInfo: the two byte fields lie at
 * offsets 4 and 5, and padding puts sampleRate at 8.
 */
namespace Velmor.Boundary.Vusk;

/// <summary>One recording of a music bank.</summary>
public struct MABMaterialInfo
{
    public uint number;
    public byte sampleFormat;
    public byte channel;
    public uint sampleRate;
    public uint loopStart;
    public uint loopEnd;

    /// <inheritdoc/>
    public override readonly string ToString() => RecordText.Lines(
        $"number : {number}", $"format : {sampleFormat}", $"channel : {channel}", $"sampleRate : {sampleRate}",
        $"loopStart : {loopStart}", $"loopEnd : {loopEnd}");
}
