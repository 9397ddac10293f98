/*
 * Serves as the relayed payload: the integer keys fix each field's place in the MessagePack array,
 * and the defaults fill what a sender doesn't set.
 */
using MessagePack;

namespace Velmor.Net.Bench;

/// <summary>What a member tells the others in every frame.</summary>
[MessagePackObject]
public sealed class Move
{
    [Key(0)] public long sentAt;
    [Key(1)] public int actor = 17;
    [Key(2)] public int state = 300;
    [Key(3)] public float x = 12.5f;
    [Key(4)] public float y = 0.25f;
    [Key(5)] public float z = -40.75f;
    [Key(6)] public float heading = 1.57f;
    [Key(7)] public bool isRunning = true;
    [Key(8)] public string? motion;
}
