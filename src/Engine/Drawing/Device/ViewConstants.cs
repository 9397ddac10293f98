using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Velmor.Engine;

/// <summary>
/// What shaders know of the camera and its lights, in the layout in which they read it ("view.glsl"). Positions are counted
/// from the eye.
/// </summary>
[StructLayout(LayoutKind.Sequential)]
public struct ViewConstants
{
    public const int LightCount = 16;

    public const int MostCascades = 4;

    /// <summary>To clip space.</summary>
    public Matrix4x4 ViewProjection;

    /// <summary>To the camera's space, in which it looks along -z.</summary>
    public Matrix4x4 View;

    /// <summary>To each cascade of the shadow, the nearest first: the place in it, and the distance from the light.</summary>
    public ShadowArray Shadows;

    /// <summary>The eye in the world; W is the shadow's strength, 0 for none.</summary>
    public Vector4 Eye;

    /// <summary>Width and height in pixels, then their inverse.</summary>
    public Vector4 Size;

    /// <summary>Nearest and farthest distance, seconds of game time, 1 without perspective.</summary>
    public Vector4 Range;

    /// <summary>W is how far the edges of shadows are blurred, in pixels of the shadow texture.</summary>
    public Vector4 Ambient;

    /// <summary>W is 0 without fog.</summary>
    public Vector4 FogColor;

    /// <summary>Where linear fog begins and is full, the density of other fog, and the power with which the distance counts.</summary>
    public Vector4 FogRange;

    /// <summary>The point light that casts the shadows, and in W its range; W is 0 when a directional light casts them.</summary>
    public Vector4 ShadowLamp;

    /// <summary>Shaders are given only those that reach the object ("lights.glsl").</summary>
    public LightArray Lights;

    /// <summary>How many there are; 0 without a shadow. Shaders know it as the keyword SHADOWED.</summary>
    public int ShadowCascades;

    [InlineArray(MostCascades)]
    public struct ShadowArray
    {
        Matrix4x4 first;
    }

    [InlineArray(LightCount)]
    public struct LightArray
    {
        LightConstants first;
    }
}

/// <summary>A light as shaders read it.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct LightConstants
{
    /// <summary>W is the inverse of the range, 0 for a directional light.</summary>
    public Vector4 Position;

    /// <summary>The way of the light; W is the cosine at the edge of a spot light's cone, -2 for other lights.</summary>
    public Vector4 Direction;

    /// <summary>W is 1 for the light that casts shadows.</summary>
    public Vector4 Color;
}
