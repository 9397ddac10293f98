using System.Numerics;

namespace Velmor.Game.CoreBridge;

/// <summary>The core counts time in frames, thirty a second.</summary>
public static unsafe class NativeUtility
{
    public const float ORIGINAL_FPS = 30f;
    public const float FRAME_TIME = 1f / 30f;

    public static float frameToTime(int frame) => frame * FRAME_TIME;

    /// <summary>Whole frames; what is left over does not count.</summary>
    public static int timeToFrame(float time) => (int)(time * ORIGINAL_FPS);

    /// <summary>Reads positions out of the core's memory.</summary>
    public static Vector3[] GetPosition(nint ptr, int count)
    {
        var positions = new ReadOnlySpan<Vector3>((void*)ptr, Math.Max(count, 0)).ToArray();
        foreach (ref var position in positions.AsSpan())
            position.CorrectPositionForOrvel();
        return positions;
    }
}
