using System.Numerics;
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>A light of an effect.</summary>
[StructLayout(LayoutKind.Explicit, Size = 104)]
public struct LightInfo
{
    [FieldOffset(0)] public ModelInfo header;
    [FieldOffset(36)] public int m_type; // 0 for a point, 1 for a spot
    [FieldOffset(40)] public float m_radius;
    [FieldOffset(44)] public float m_radius0;
    [FieldOffset(48)] public Vector3 m_pos;
    [FieldOffset(60)] public uint m_color; // red in the lowest byte
    [FieldOffset(64)] public Vector3 m_vec;
    [FieldOffset(76)] public float m_angle; // in degrees
    [FieldOffset(80)] public Vector3 m_tgt;
    [FieldOffset(92)] public float m_shin;
    [FieldOffset(96)] public Array4<byte> m_enable; // whether it shines on characters, map, particles and the material editor
    [FieldOffset(100)] public byte m_isSpec;
}
