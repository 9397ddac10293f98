using Velmor.Game.CoreBridge;

namespace Velmor.Game.Map;

/// <summary>How strongly a mesh fades, from 0 to 1, on its steady way to a target.</summary>
sealed class FadeStrength
{
    float target = 1;
    float perSecond;

    public float Current { get; private set; } = 1;

    public bool IsMoving => perSecond != 0;

    public bool IsZero => Current < float.Epsilon;

    public void Set(float value) => (Current, target, perSecond) = (value, value, 0);

    /// <summary>Without frames it is there at once.</summary>
    public void MoveTo(float value, int frames)
    {
        if (frames <= 0) Set(value);
        else (target, perSecond) = (value, (value - Current) / NativeUtility.frameToTime(frames));
    }

    public void Step(float seconds)
    {
        Current += perSecond * seconds;
        if (perSecond < 0 ? Current < target : Current > target) Set(target);
    }
}
