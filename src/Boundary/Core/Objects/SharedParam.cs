using System.Numerics;
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>What the core keeps for each live object; read and written in place during a callback.</summary>
[StructLayout(LayoutKind.Explicit, Size = 232)]
public struct SharedParam
{
    [FieldOffset(0)] public nint m_workPtr; // the object's own work block
    [FieldOffset(8)] public long m_condition; // condition bits
    [FieldOffset(16)] public Matrix4x4 m_mtx; // world matrix
    [FieldOffset(80)] public Vector3 m_pos; // core coordinates
    [FieldOffset(92)] public Vector3 m_vec; // movement
    [FieldOffset(104)] public Vector3 m_rot; // Euler angles in radians, core coordinates
    [FieldOffset(116)] public Vector3 m_dstrot; // target rotation, radians
    [FieldOffset(128)] public Vector3 m_scale;
    [FieldOffset(140)] public Vector3 m_ground; // ground point below
    [FieldOffset(152)] public Vector3 m_dynaVector; // force on the secondary motion
    [FieldOffset(164)] public float m_alphaWork; // used by fades
    [FieldOffset(168)] public float m_alpha;
    [FieldOffset(172)] public float m_alphaSpeed; // change a frame
    [FieldOffset(176)] public float m_flash; // white flash
    [FieldOffset(180)] public Vector2 m_lookAt; // horizontal and vertical angle of the head
    [FieldOffset(188)] public float m_charaGlobalChestRotation;
    [FieldOffset(192)] public int m_bDraw; // non-zero: to be drawn
    [FieldOffset(196)] public int m_frame; // frames in the state
    [FieldOffset(200)] public int m_subFrame; // frames in the sub-state
    [FieldOffset(204)] public SharedParamFlagMask m_bitFlags; // whoever has acted on a bit clears it
    [FieldOffset(208)] public UpdateStatus m_update;
    [FieldOffset(212)] public ushort m_nowHP;
    [FieldOffset(214)] public ushort m_maxHP;
    [FieldOffset(216)] public ushort m_classId;
    [FieldOffset(218)] public short m_no; // high byte OrvelObjectType, low byte index
    [FieldOffset(220)] public short m_stat;
    [FieldOffset(222)] public short m_subStat;
    [FieldOffset(224)] public float m_speed;
    [FieldOffset(228)] public byte m_remote; // non-zero while a position from the network is pending

    /// <summary>Whether any of the one-shot bits is set.</summary>
    public readonly bool HasBitFlags(SharedParamFlagMask mask) => (m_bitFlags & mask) != 0;

    /// <summary>Clears one-shot bits that have been acted on.</summary>
    public void ResetBitFlag(SharedParamFlagMask flags) => m_bitFlags &= ~flags;

    /// <summary>Whether any of the drawing options is set.</summary>
    public readonly bool HasUpdateFlags(UpdateStatus flags) => (m_update & flags) != 0;

    /// <summary>Whether the object is to be drawn at all.</summary>
    public bool IsDraw
    {
        readonly get => m_bDraw != 0;
        set => m_bDraw = value ? 1 : 0;
    }

    /// <summary>Whether the object is really drawn: wanted, displayed and not forced off.</summary>
    public readonly bool IsVisible =>
        IsDraw && HasUpdateFlags(UpdateStatus.UPDATE_DISP) && !HasUpdateFlags(UpdateStatus.UPDATE_FORCE_DISP_OFF);
}
