/*
 * Turns the bit numbers of ControlBit into single-bit int masks, each one 1 shifted left by its
 * number. Masks can be joined with | and tested with &, and a changed number in ControlBit moves
 * its mask along.
 */
namespace Velmor.Boundary.Core;

/// <summary>The mask of each kind of radius in <see cref="ControlBit"/>.</summary>
public static class ControlFlag
{
    public const int RADIUS_BG_MASK = 1 << ControlBit.RADIUS_BG;
    public const int RADIUS_CHARA_MASK = 1 << ControlBit.RADIUS_CHARA;
    public const int RADIUS_PUSH_MASK = 1 << ControlBit.RADIUS_PUSH;
    public const int RADIUS_TALK_MASK = 1 << ControlBit.RADIUS_TALK;
    public const int RADIUS_DRAW_MASK = 1 << ControlBit.RADIUS_DRAW;
    /// <summary>
    /// The numbers jump from 4 to 16, so the masks go from 0x10 to 0x10000; bits 5 to 15 have no
    /// name here.
    /// </summary>
    public const int RADIUS_QUAD_MASK = 1 << ControlBit.RADIUS_QUAD;
    public const int RADIUS_LINE_MASK = 1 << ControlBit.RADIUS_LINE;
    public const int RADIUS_ATTACKCOL_MASK = 1 << ControlBit.RADIUS_ATTACKCOL;
    public const int RADIUS_DAMAGECOL_MASK = 1 << ControlBit.RADIUS_DAMAGECOL;
    public const int RADIUS_DSPHERE_MASK = 1 << ControlBit.RADIUS_DSPHERE;
    public const int RADIUS_CC_MASK = 1 << ControlBit.RADIUS_CC;
    public const int RADIUS_SOUND_LINE_MASK = 1 << ControlBit.RADIUS_SOUND_LINE;
    public const int RADIUS_WIND_MASK = 1 << ControlBit.RADIUS_WIND;
    public const int RADIUS_REFPOS_MASK = 1 << ControlBit.RADIUS_REFPOS;
    public const int RADIUS_SHADOW_MASK = 1 << ControlBit.RADIUS_SHADOW;
}
