namespace Velmor.Boundary.Core;

/// <summary>Numbers the kinds of radius that an object of the core can have. <see cref="ControlFlag"/> has their masks.</summary>
public static class ControlBit
{
    public const int RADIUS_BG = 0;
    public const int RADIUS_CHARA = 1;
    public const int RADIUS_PUSH = 2;
    public const int RADIUS_TALK = 3;
    public const int RADIUS_DRAW = 4;
    public const int RADIUS_QUAD = 16;
    public const int RADIUS_LINE = 17;
    public const int RADIUS_ATTACKCOL = 18;
    public const int RADIUS_DAMAGECOL = 19;
    public const int RADIUS_DSPHERE = 20;
    public const int RADIUS_CC = 21;
    public const int RADIUS_SOUND_LINE = 22;
    public const int RADIUS_WIND = 23;
    public const int RADIUS_REFPOS = 24;
    public const int RADIUS_SHADOW = 25;
}
