/*
 * Holds the strings by which PadController asks the on-screen controls and the device for axes and
 * held buttons. They are matched as text, so a value changed here but not in the bindings silences
 * that input without a compile error.
 */
namespace Velmor.Game.Ui;

/// <summary>Names of axes and buttons, as on-screen controls and key bindings share them.</summary>
public static class InputAlias
{
    /// <summary>
    /// PadController reads the Digit pair from the device, the plain and Sub pairs from the
    /// on-screen controls.
    /// </summary>
    public static class Axis
    {
        public const string Horizontal = "Horizontal";
        public const string Vertical = "Vertical";
        public const string HorizontalDigit = "HorizontalDigit";
        public const string VerticalDigit = "VerticalDigit";
        public const string HorizontalSub = "HorizontalSub";
        public const string VerticalSub = "VerticalSub";
        public const string L2 = "AnalogL2";
        public const string R2 = "AnalogR2";
    }

    /// <summary>
    /// Several names can press one pad button: Submit, Action and Touch all give PAD_BUTTON_A.
    /// </summary>
    public static class Button
    {
        public const string Submit = "Submit";
        public const string Cancel = "Cancel";
        public const string Menu = "Menu";
        public const string ZibOrChat = "ZibOrChat";
        public const string Action = "Action";
        public const string Touch = "Touch";
        public const string Zib = "ZibButton";
        public const string Hand = "HandButton";
        public const string SwipeLeft = "SwipeLeft";
        public const string SwipeRight = "SwipeRight";
        public const string ToggleHUD = "ToggleHUD";
        public const string L = "L";
        public const string R = "R";
        public const string StartButton = "Start";
        public const string DebugButton = "Debug";
    }
}
