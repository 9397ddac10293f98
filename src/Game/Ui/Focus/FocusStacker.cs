using System.Collections;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Ui;

/// <summary>
/// Decides which part of the interface reads input: the latest that asked for it. After a part has let go nobody reads any
/// until the next frame, so that the press which closed it does nothing else.
/// </summary>
public sealed class FocusStacker : SingletonSkrib<FocusStacker>
{
    /// <summary>The last one is on top.</summary>
    readonly List<FocusObject> focusStack = [];
    bool isLocked;

    /// <summary>From a release to the end of its frame.</summary>
    internal bool controlsPaused { get; private set; }

    // A part that was destroyed below the top could not let go; it ends here.
    FocusObject? Top
    {
        get
        {
            while (focusStack.Count > 0)
            {
                if (focusStack[^1].Exists()) return focusStack[^1];
                RemoveTop();
            }
            return null;
        }
    }

    public void GrabFocus(FocusObject obj)
    {
        if (!IsNotInStack(obj)) return;
        Top?.OnLostFocus();
        focusStack.Add(obj);
        obj.OnGrabFocus(refocus: false);
    }

    /// <summary>Takes the focus from the part on top; the others wait for their turn.</summary>
    public void ReleaseFocus(FocusObject obj)
    {
        if (!IsFocused(obj)) return;
        controlsPaused = true;
        RemoveTop();
        Top?.OnGrabFocus(refocus: true);
    }

    /// <summary>For a part that closes for good while others lie above it: its turn must not come any more.</summary>
    public void Forget(FocusObject obj)
    {
        if (IsFocused(obj)) ReleaseFocus(obj);
        else focusStack.Remove(obj);
    }

    public bool CanControl(FocusObject obj) => !isLocked && (Top is not { } top || top == obj);

    public bool IsFocused(FocusObject obj) => Top is { } top && top == obj;

    public bool IsStackEmpty() => Top is null;

    public bool IsNotInStack(FocusObject obj) => !focusStack.Contains(obj);

    /// <summary>Lets nobody read input for some seconds of game time.</summary>
    public void LockForATime(float seconds)
    {
        if (World.Clock.Scale == 0)
            World.Log.Info(
                "Warning! FocusStacker was just locked for an indefinite time because of the 0 timescale. Use LockForARealtime(seconds) "
                    + "or set a non-zero timescale if this was not your intentions.");
        StartYieldo(LockWhile(Wait.Seconds(World.Clock, seconds)));
    }

    /// <summary>Lets nobody read input for some seconds of real time.</summary>
    public void LockForARealtime(float seconds) => StartYieldo(LockWhile(Wait.RealSeconds(World.Clock, seconds)));

    protected override void OnLateFrame() => controlsPaused = false;

    void RemoveTop() => focusStack.RemoveAt(focusStack.Count - 1);

    IEnumerator LockWhile(IWaitable time)
    {
        isLocked = true;
        yield return time;
        isLocked = false;
    }
}
