using Velmor.Engine;

namespace Velmor.Game.Ui;

/// <summary>The list of what can be done with an item. It shows the selection by cursors, and works only while it is active.</summary>
public sealed class ButtonGroupController_ItemActionsMenu : ButtonGroup
{
    [Setting] bool active;

    /// <summary>Raised by the cancel key.</summary>
    public Signal onCancel { get; } = new();

    /// <summary>Switching it on selects the first button.</summary>
    public bool Active
    {
        get => active;
        set
        {
            active = value;
            if (active) selected = 0;
            UpdateCursors();
        }
    }

    protected override bool IsListening => active;

    // Switched off while a dialog lay above it, it could not let go of the focus then.
    public override void OnGrabFocus(bool refocus)
    {
        if (refocus && !active) ReleaseFocus();
        else base.OnGrabFocus(refocus);
    }

    protected override void Navigate()
    {
        if (IsAnyButtonPressed(cancelKeys))
        {
            onCancel.Raise();
            Play(cancelKeySe);
        }
        MoveVertically();
        MoveHorizontally(ReadHorizontal());
    }

    protected override void UpdateButtons(int oldSelection)
    {
        if (!buttonsDisabled) SelectInEventSystem();
    }

    protected override void UpdateCursors() => ShowCursor(EnableCursor && active ? selected : -1);
}
