using Velmor.Engine;
using Velmor.Game.CoreBridge;

namespace Velmor.Game.Map;

/// <summary>A map object that plays something between two of the core's frames.</summary>
public abstract class MOPlayableBehaviour<T> : MOMapObject where T : MOPlayableBehaviour<T>
{
    public const float ORIGINAL_FPS = NativeUtility.ORIGINAL_FPS;

    [Setting] public bool IsLoop { get; set; }

    [Setting] public bool IsPlayAutomatically { get; set; }

    /// <summary>The core's commands to play are ignored.</summary>
    [Setting] public bool IsRefuseOrvel { get; set; }

    public virtual bool IsPlaying { get; protected set; }

    public float ElaspedTime { get; protected set; }

    [Setting] protected int StartFrame { get; set; }

    [Setting] protected int EndFrame { get; set; }

    [Setting] protected float Speed { get; set; } = 1;

    // Not a number until the first command, which therefore never counts as a repetition.
    protected float StartTime { get; set; } = float.NaN;

    protected float EndTime { get; set; } = float.NaN;

    public static float FrameToTime(int frame) => NativeUtility.frameToTime(frame);

    public static int TimeToFrame(float time) => NativeUtility.timeToFrame(time);

    public virtual T SetFrame(int startFrame, int endFrame)
    {
        StartFrame = startFrame;
        EndFrame = endFrame;
        return (T)this;
    }

    public virtual T SetSpeed(float speed)
    {
        Speed = speed;
        return (T)this;
    }

    public virtual T SetLoop(bool isLoop)
    {
        IsLoop = isLoop;
        return (T)this;
    }

    public virtual T Play() => (T)this;
}
