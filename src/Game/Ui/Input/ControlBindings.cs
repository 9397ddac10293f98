/*
 * Holds one table in which each entry ties a name to keys and to a pad button or axis. Directions
 * also list the keys or buttons of the opposite way. Some entries carry a separate key list for
 * typing, which has to be kept free of clashes just like the ordinary one.
 */
using Velmor.Engine;

namespace Velmor.Game.Ui;

/// <summary>The keys and pad controls behind the names that the game asks for.</summary>
public static class ControlBindings
{
    /// <summary>
    /// Q stands under both L and TriggerL, and E under both R and TriggerR, so one key answers to
    /// two names. Backspace belongs to Cancel ordinarily but to Menu in the typing lists, and Tab
    /// passes from Menu to R there.
    /// </summary>
    public static readonly InputBinding[] Table =
    [
        new("Horizontal") { Keys = [Key.D], NegativeKeys = [Key.A], Axis = PadAxis.LeftX },
        new("Vertical") { Keys = [Key.W], NegativeKeys = [Key.S], Axis = PadAxis.LeftY },
        new("HorizontalDigit")
        {
            Keys = [Key.Right],
            NegativeKeys = [Key.Left],
            Buttons = [PadButton.Right],
            NegativeButtons = [PadButton.Left],
        },
        new("VerticalDigit") { Keys = [Key.Up], NegativeKeys = [Key.Down], Buttons = [PadButton.Up], NegativeButtons = [PadButton.Down] },
        new("HorizontalSub") { Keys = [Key.L], NegativeKeys = [Key.J], Axis = PadAxis.RightX },
        new("VerticalSub") { Keys = [Key.I], NegativeKeys = [Key.K], Axis = PadAxis.RightY },
        new("Submit") { Keys = [Key.Space, Key.Enter], Buttons = [PadButton.South] },
        new("Cancel") { Keys = [Key.X, Key.Backspace], KeysWhileTyping = [], Buttons = [PadButton.East] },
        new("ZibButton") { Keys = [Key.C], Buttons = [PadButton.West] },
        new("Menu") { Keys = [Key.V, Key.Tab], KeysWhileTyping = [Key.Backspace], Buttons = [PadButton.North] },
        new("Start") { Keys = [Key.P], Buttons = [PadButton.Start] },
        new("L") { Keys = [Key.Q], KeysWhileTyping = [Key.PageUp], Buttons = [PadButton.LeftShoulder] },
        new("R") { Keys = [Key.E], KeysWhileTyping = [Key.PageDown, Key.Tab], Buttons = [PadButton.RightShoulder] },
        new("TriggerL") { Keys = [Key.Q], Axis = PadAxis.LeftTrigger },
        new("TriggerR") { Keys = [Key.E], Axis = PadAxis.RightTrigger },
    ];
}
