using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Sound;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.Caravan;

/// <summary>A view of the letters or the diary. It is shown and hidden again and again, also while others lie above it.</summary>
public abstract class CaravanView : FocusObject
{
    protected const PadStatusFlag BackButtons = PadStatusFlag.PAD_BUTTON_B | PadStatusFlag.PAD_ANDROID_BACK;

    SceneObject? selected;
    int focusedInFrame;

    protected EventSystem Events => World.Get<UserInterface>().Events;

    /// <summary>The pad, while this view may read it. The press that brought the view up is not meant for it.</summary>
    protected PadController? Pad => CanControl() && focusedInFrame != World.Clock.Frame ? PadController.Instance : null;

    // A view that was hidden below another couldn't let go then.
    public override void OnGrabFocus(bool refocus)
    {
        focusedInFrame = World.Clock.Frame;
        if (!IsRunning) ReleaseFocus();
    }

    protected static void Play(SE sound) => AudioManager.Instance?.PlaySE(sound);

    protected static void ShowGuide(PadHelpText guide) => PadHelpControllerFast.Instance?.SetText(guide, isAnim: false, isMobile: true);

    protected static void HideGuide() => PadHelpControllerFast.Instance?.Hide(isAnim: false);

    protected void Select(Selectable? control)
    {
        selected = control?.Owner;
        Events.Select(selected);
    }

    /// <summary>Sounds the cursor's moves, and brings it back after a click beside all controls.</summary>
    protected void KeepSelection()
    {
        if (Events.Selected is not { } now)
        {
            if (selected.OrNull() is { IsActive: true }) Events.Select(selected);
            return;
        }
        if (now != selected && World.Get<InputState>().LastDevice != InputDevice.Pointer) Play(SE.CURSOR);
        selected = now;
    }
}
