using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Draws one picture of a layer for one frame.</summary>
[StructLayout(LayoutKind.Explicit, Size = 88)]
public struct LayerData
{
    [FieldOffset(0)] public int no;
    [FieldOffset(8)] public nint p; // name of the picture, terminated
    [FieldOffset(16)] public int x;
    [FieldOffset(20)] public int y;
    [FieldOffset(24)] public int w;
    [FieldOffset(28)] public int h;
    [FieldOffset(32)] public int u;
    [FieldOffset(36)] public int v;
    [FieldOffset(40)] public float sx;
    [FieldOffset(44)] public float sy;
    [FieldOffset(48)] public int color;
    [FieldOffset(52)] public int alpha;
    [FieldOffset(56)] public int flags;
    [FieldOffset(60)] public int findID;
    [FieldOffset(64)] public float anchorMinX;
    [FieldOffset(68)] public float anchorMinY;
    [FieldOffset(72)] public float anchorMaxX;
    [FieldOffset(76)] public float anchorMaxY;
    [FieldOffset(80)] public int imageType;
    [FieldOffset(84)] public int isUseQGUISetting; // from 1 on: anchored instead of placed
}
