using System.Collections;
using Velmor.Engine;

namespace Velmor.Game.Ui;

/// <summary>A part of the interface that reads keys or pad. Only the one on top of the <see cref="FocusStacker"/> may.</summary>
public abstract class FocusObject : Component
{
    /// <summary>While set, this part may not read input, whatever the stack says.</summary>
    public bool locked { get; set; }

    public virtual void GrabFocus() => FocusStacker.Instance?.GrabFocus(this);

    public virtual void ReleaseFocus() => FocusStacker.Instance?.ReleaseFocus(this);

    /// <summary>Whether this part may read input now. Ask before acting on any button.</summary>
    public bool CanControl()
    {
        if (locked) return false;
        return FocusStacker.Instance is not { } stacker || (!stacker.controlsPaused && stacker.CanControl(this));
    }

    public void LockUntilEndOfFrame() => StartRoutine(Lock());

    /// <summary>Another part has taken the focus.</summary>
    public virtual void OnLostFocus() { }

    /// <summary>This part has the focus: by its own wish, or back from the one that lay above it.</summary>
    public virtual void OnGrabFocus(bool refocus) { }

    protected override void OnDisabled() => ReleaseFocus();

    protected override void OnDestroyed() => ReleaseFocus();

    IEnumerator Lock()
    {
        locked = true;
        try
        {
            yield return Wait.FrameEnd;
        }
        finally
        {
            // Also when the part is switched off meanwhile.
            locked = false;
        }
    }
}
