using System.Numerics;
using System.Runtime.InteropServices;
using Velmor.Boundary;

namespace Velmor.Orvel.Memory;

/// <summary>
/// How an item of an effect is drawn. In its colours red is the lowest byte; 0x80 is full strength, and an alpha of 0x40.
/// </summary>
[StructLayout(LayoutKind.Explicit, Size = 76)]
struct EffectDrawing()
{
    public const byte Covers = 0, Adds = 1, BlendsBySprite = 255;

    [FieldOffset(0)] public Array12<float> ToCamera;
    [FieldOffset(48)] public Vector2 TextureOffset;
    [FieldOffset(56)] public uint MaterialColour = uint.MaxValue;
    [FieldOffset(60)] public uint AmbientColour = uint.MaxValue;

    /// <summary>Below 0 it is drawn as if it were nearer, in steps of 30 units.</summary>
    [FieldOffset(64)] public float DepthOffset;
    [FieldOffset(70)] public byte Blend;
    [FieldOffset(72)] public bool CanBeHidden = true;
}
