using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>The camera that draws one model into a picture.</summary>
[StructLayout(LayoutKind.Explicit, Size = 24)]
public struct InitObjRenderTextureParam
{
    [FieldOffset(0)] public int width;
    [FieldOffset(4)] public int height;
    [FieldOffset(8)] public float fieldOfView;
    [FieldOffset(12)] public float aspect;
    [FieldOffset(16)] public float nearClip;
    [FieldOffset(20)] public float farClip;
}
