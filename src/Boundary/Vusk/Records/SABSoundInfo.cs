/*
 * Handed by pointer to vuskSabGetSoundInfo, which ties the field order and types to the library.
 * isLoop stays an int32 there and becomes True or False only in ToString.
 */
namespace Velmor.Boundary.Vusk;

/// <summary>One sound of a sound bank.</summary>
public struct SABSoundInfo
{
    public Array256<byte> name;
    public int number;
    public float volume;
    public float playLength;
    public float innnerRange;
    public float audiobleRange;
    public int isLoop;

    /// <inheritdoc/>
    public override readonly string ToString() => RecordText.Lines(
        $"name : {RecordText.Whole(name)}", $"number : {number}", $"volume : {volume}", $"playLength : {playLength}",
        $"innnerRange : {innnerRange}", $"audiobleRange : {audiobleRange}", $"isLoop : {isLoop != 0}");
}
