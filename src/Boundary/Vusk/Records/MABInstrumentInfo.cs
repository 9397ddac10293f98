/*
 * Handed by pointer to vuskMabGetInstrumentInfo, so the order and types of the fields are a layout
 * shared with the library. ToString gives a line to each field.
 */
namespace Velmor.Boundary.Vusk;

/// <summary>One instrument of a music bank.</summary>
public struct MABInstrumentInfo
{
    public Array256<byte> name;
    public ushort number;
    public float playLength;
    public float volume;
    public float innerRange;
    public float audiobleRange;

    /// <inheritdoc/>
    public override readonly string ToString() => RecordText.Lines(
        $"name : {RecordText.Whole(name)}", $"number : {number}", $"playLength : {playLength}", $"volume : {volume}",
        $"audiobleRange : {audiobleRange}", $"innerRange : {innerRange}");
}
