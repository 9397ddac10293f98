using System.Collections;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Ui;

/// <summary>Calls back some frames later, unless the script changes or the title comes up first.</summary>
public sealed class AnimationUtils : SingletonSkribFast<AnimationUtils>
{
    /// <param name="frames">1 is the end of this frame; 0 calls back at once.</param>
    public void CallAfterFrames(int frames, Action? callback) =>
        StartYieldo(CallAfterFramesCo(frames, callback), YieldoManager.DisposeMask.OnLoadScript | YieldoManager.DisposeMask.OnResetGame);

    static IEnumerator CallAfterFramesCo(int frames, Action? callback)
    {
        for (var i = 0; i < frames; i++) yield return Wait.FrameEnd;
        callback?.Invoke();
    }
}
