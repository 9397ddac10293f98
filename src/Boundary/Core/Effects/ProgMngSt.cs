using System.Numerics;
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>The core's record of a running effect; the client keeps pointers into it while the effect lives.</summary>
[StructLayout(LayoutKind.Explicit, Size = 384)]
public struct ProgMngSt
{
    [FieldOffset(8)] public int pdtno;
    [FieldOffset(12)] public Vector3 parLoc;
    [FieldOffset(24)] public int startFrame;
    [FieldOffset(28)] public Vector3 parAng; // in degrees
    [FieldOffset(40)] public int totalFrame;
    [FieldOffset(44)] public Vector3 parScl;
    [FieldOffset(56)] public int time;
    [FieldOffset(60)] public Vector4 parCol;
    [FieldOffset(120)] public short m_pdtID; // which effect file
    [FieldOffset(122)] public short m_fpno; // which effect of the file
    [FieldOffset(240)] public nint m_pHGObject;
    [FieldOffset(248)] public nint m_pTgtHGObject;
    [FieldOffset(256)] public int m_hGObject; // handle of the owner
    [FieldOffset(260)] public int m_hTgtGObject; // handle of the target
    [FieldOffset(268)] public byte partLoopf;
    [FieldOffset(269)] public byte partLoopEndf;
    [FieldOffset(270)] public byte partDeadf;
    [FieldOffset(271)] public sbyte bind_mode;
    [FieldOffset(272)] public byte selfDeadf;
    [FieldOffset(273)] public byte m_show;
    [FieldOffset(274)] public sbyte m_BindShow;
    [FieldOffset(277)] public sbyte sortmode;
    [FieldOffset(278)] public sbyte zsort_offset;
    [FieldOffset(292)] public int m_slot;
    [FieldOffset(300)] public float vlen; // -1 for no length
    [FieldOffset(318)] public short bind_mapobj_id; // negative for none
    [FieldOffset(320)] public Array16<byte> bind_chrbone_name;
    [FieldOffset(336)] public Array32<byte> pdt_name;
    [FieldOffset(368)] public int isDraw;
    [FieldOffset(372)] public Vector3 itemScl;
}
