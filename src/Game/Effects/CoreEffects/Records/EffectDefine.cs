namespace Velmor.Game.Effects;

/// <summary>Measures of the core's effect data: the end mark, one frame, the most ignored ids, and half a turn.</summary>
public static class EffectDefine
{
    public const int PPM_ENDFRAME = -4096, PPMDELTA = 4096, PROGIFPARAM_IGNORE_MAX = 16;
    public const float PPMR180 = 32768;
}
