using Velmor.Engine;

namespace Velmor.Game.Ui;

/// <summary>Tells a screen what happens to one of its controls, beyond the control's own signals.</summary>
public sealed class ControlEvents : Component, IPointerDown, ISelect, IDeselect
{
    /// <summary>The pointer has gone down on it, also while it is locked.</summary>
    public Signal Pressed { get; } = new();

    public Signal Selected { get; } = new();

    public Signal Deselected { get; } = new();

    public void OnPointerDown(PointerEvent e) => Pressed.Raise();

    public void OnSelect(EventData e) => Selected.Raise();

    public void OnDeselect(EventData e) => Deselected.Raise();
}
