using System.Numerics;
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Morx;

/// <summary>All that one draw needs to know of its camera. Matrices hold their translation in elements 12 to 14.</summary>
[StructLayout(LayoutKind.Explicit, Size = 320)]
public struct DRAWPARAMETER
{
    /// <summary>Bits of <see cref="Flags"/>.</summary>
    public const int Flipped = 2, ProjectionRendering = 4;

    [FieldOffset(0)] public long RenderTexturePtr; // the picture that refracting effects show, or 0
    [FieldOffset(8)] public long DepthTexturePtr; // the depth of the scene, or 0
    [FieldOffset(16)] public long ColorBufferNativePtr;
    [FieldOffset(24)] public long DepthBufferNativePtr;
    [FieldOffset(32)] public Matrix4x4 ViewMatrix;
    [FieldOffset(96)] public Matrix4x4 ProjectionMatrix;
    [FieldOffset(160)] public Plane FrustumL; // normals point outwards, distances are those of the inward planes
    [FieldOffset(176)] public Plane FrustumR;
    [FieldOffset(192)] public Plane FrustumT;
    [FieldOffset(208)] public Plane FrustumB;
    [FieldOffset(224)] public Plane FrustumN;
    [FieldOffset(240)] public Plane FrustumF;
    [FieldOffset(256)] public Vector3 LightDirection;
    [FieldOffset(268)] public Vector3 LightColor;
    [FieldOffset(280)] public Vector3 AmbientColor;
    [FieldOffset(292)] public int CullingMask;
    [FieldOffset(296)] public int DrawLayerFlags;
    [FieldOffset(300)] public eDebugInfoType DebugInfoType;
    [FieldOffset(304)] public int PixelWidth;
    [FieldOffset(308)] public int PixelHeight;
    [FieldOffset(312)] public int Flags;
}
