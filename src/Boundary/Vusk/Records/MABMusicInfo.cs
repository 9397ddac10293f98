/*
 * Handed by pointer to vuskMabGetMusicInfo, so reordering or retyping a field would shift what the
 * library and this side see. ToString shows useGranular, an int32 truth value, as True for
 * anything but 0.
 */
namespace Velmor.Boundary.Vusk;

/// <summary>One piece of a music bank.</summary>
public struct MABMusicInfo
{
    public Array256<byte> name;
    public float volume;
    public float audiobleRange;
    public ushort number;
    public float innerRange;
    public int useGranular;
    public uint sampleRate;
    public byte numSection;
    public byte numMode;

    /// <inheritdoc/>
    public override readonly string ToString() => RecordText.Lines(
        $"name : {RecordText.Whole(name)}", $"volume: {volume}", $"audiobleRange: {audiobleRange}", $"number: {number}",
        $"innerRange: {innerRange}", $"useGranular: {useGranular != 0}", $"sampleRate: {sampleRate}",
        $"numSection: {numSection}", $"numMode: {numMode}");
}
