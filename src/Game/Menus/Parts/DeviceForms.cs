using Velmor.Engine;
using Velmor.Game.Ui;
using static Velmor.Boundary.Core.PadStatusFlag;

namespace Velmor.Game.Menus;

/// <summary>Gives a tab the form of the device with which it is opened.</summary>
public sealed class DeviceForms : Component, IDrag
{
    [Setting] SceneObject[] padForm = [];
    [Setting] SceneObject[] touchForm = [];

    /// <summary>For a touch form that lives on dragging: the first key brings the pad form, and the first drag there this one.</summary>
    [Setting] bool livesOnDragging;

    bool isTouch;

    protected override void OnEnabled() => Show(World.Get<InputState>().LastDevice == InputDevice.Pointer);

    // Only what the shown form has no use for comes up to here.
    public void OnDrag(PointerEvent e)
    {
        if (!isTouch && livesOnDragging) Show(touch: true);
    }

    // Late, so that the other form doesn't act on the same press.
    protected override void OnLateFrame()
    {
        if (!isTouch || !livesOnDragging || World.Get<InputState>().LastDevice == InputDevice.Pointer) return;
        var keys = PAD_BUTTON_A | PAD_BUTTON_DIGIT_UP | PAD_BUTTON_DIGIT_DOWN | PAD_BUTTON_DIGIT_LEFT | PAD_BUTTON_DIGIT_RIGHT;
        if (PadController.Instance?.IsButtonDown(keys) == true) Show(touch: false);
    }

    void Show(bool touch)
    {
        isTouch = touch;
        foreach (var part in touch ? padForm : touchForm) part.Active = false;
        foreach (var part in touch ? touchForm : padForm) part.Active = true;
    }
}
