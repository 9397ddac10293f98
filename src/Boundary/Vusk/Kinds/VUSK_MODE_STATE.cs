namespace Velmor.Boundary.Vusk;

/// <summary>How far music is on its way to another mode.</summary>
public enum VUSK_MODE_STATE
{
    MODE_STATE_INVALID,
    MODE_STATE_READY,
    MODE_STATE_SYNC,
    MODE_STATE_FADING,
    MODE_STATE_QUANTIZE,
    MODE_STATE_BLEND,
}
