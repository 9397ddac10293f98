using System.Numerics;

namespace Velmor.Game.Effects;

/// <summary>What the core's effect says about a shatter. Acceleration, powers and wind are carried along and change nothing.</summary>
public sealed class ScreenBreakData
{
    /// <summary>The number of a <see cref="ScreenBreakBoard.Direction"/>.</summary>
    public byte cBreakMode = 6;

    /// <summary>Frames until the picture is taken.</summary>
    public float fOffSet = 15;
    public float fGravity = 0.05f;

    /// <summary>The part of the shards that begins to fall in one frame.</summary>
    public float fLineSpeed = 0.1f;
    public float fLineAcc;
    public float fPower = 0.2f;
    public float fRndPower = 3;

    /// <summary>The random part of a shard's tumbling, in degrees a frame.</summary>
    public byte cRndRot = 30;
    public float fWindowPower;
    public Vector2 vWindow = Vector2.UnitX;
}
