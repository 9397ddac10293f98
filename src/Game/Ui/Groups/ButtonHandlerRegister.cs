using Velmor.Boundary.Core;
using Velmor.Engine;

namespace Velmor.Game.Ui;

/// <summary>Lets a button on the screen press buttons of the pad, or raise a signal, in every frame in which it is held.</summary>
public sealed class ButtonHandlerRegister : Component
{
    /// <summary>The one on the same object unless set.</summary>
    [Setting] VirtualButton? button;

    [Setting] ActionType actionType;
    [Setting] PadStatusFlag buttonType;

    /// <summary>Pressed together when <see cref="buttonType"/> is none.</summary>
    [Setting] PadStatusFlag[] buttonTypes = [];

    public enum ActionType
    {
        Normal,
        CustomAction,
    }

    public Signal customAction { get; } = new();

    string ButtonName => (button ??= Owner.GetOrAdd<VirtualButton>()).ButtonName;

    protected override void OnEnabled() => PadController.Instance?.RegisterCustomAction(ButtonName, Act);

    protected override void OnDisabled() => PadController.Instance?.UnregisterCustomAction(ButtonName, Act);

    void Act()
    {
        if (actionType == ActionType.CustomAction) customAction.Raise();
        else if (buttonType != PadStatusFlag.PAD_NONE) PadController.Instance!.SetButton(buttonType);
        else
            foreach (var each in buttonTypes) PadController.Instance!.SetButton(each);
    }
}
