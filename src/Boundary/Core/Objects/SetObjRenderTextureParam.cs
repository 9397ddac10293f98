/*
 * Places a model and its camera in one 60-byte block. The model's rotation is a quaternion of four
 * floats, unlike the Euler angles in SharedParam, so the camera position starts at 40.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>How a model stands before its own camera.</summary>
[StructLayout(LayoutKind.Explicit, Size = 60)]
public struct SetObjRenderTextureParam
{
    [FieldOffset(0)] public Vector3 objPos;
    [FieldOffset(12)] public Vector3 objScale;
    [FieldOffset(24)] public Quaternion objRot;
    [FieldOffset(40)] public Vector3 camPos;
    [FieldOffset(52)] public float objAlpha;
    [FieldOffset(56)] public int objDispBit;
}
