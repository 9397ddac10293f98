using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>The state of the pad in one frame.</summary>
[StructLayout(LayoutKind.Explicit, Size = 112)]
public struct PadStatusParam
{
    [FieldOffset(0)] public uint m_button; // buttons held (PadStatusFlag bits)
    [FieldOffset(4)] public uint m_down; // buttons pressed this frame
    [FieldOffset(8)] public uint m_buttonAnalogLast; // stick as buttons, last frame
    [FieldOffset(12)] public uint m_buttonAnalog; // stick as buttons
    [FieldOffset(16)] public uint m_downButtonAnalog; // stick as buttons, newly pressed
    [FieldOffset(20)] public uint m_up; // buttons released this frame
    [FieldOffset(24)] public uint m_repeat; // buttons repeating
    [FieldOffset(28)] public uint m_debugButton;
    [FieldOffset(32)] public uint m_debugDown;
    [FieldOffset(36)] public uint m_debugRepeat;
    [FieldOffset(40)] public uint m_buttonLast;
    [FieldOffset(44)] public int m_bDebug;
    [FieldOffset(48)] public int m_bOrAnalog;
    [FieldOffset(52)] public int m_bConnect;
    [FieldOffset(56)] public uint m_count; // frames the buttons have stayed held
    [FieldOffset(60)] public float m_triggerLeftF;
    [FieldOffset(64)] public float m_triggerRightF;
    [FieldOffset(68)] public float m_stickXF;
    [FieldOffset(72)] public float m_stickYF;
    [FieldOffset(76)] public float m_substickXF;
    [FieldOffset(80)] public float m_substickYF;
    [FieldOffset(84)] public int m_error;
    [FieldOffset(88)] public uint m_triggerLeft;
    [FieldOffset(92)] public uint m_triggerRight;
    [FieldOffset(96)] public int m_stickX;
    [FieldOffset(100)] public int m_stickY;
    [FieldOffset(104)] public int m_substickX;
    [FieldOffset(108)] public int m_substickY;

    /// <summary>Whether neither a button nor the stick is held.</summary>
    public readonly bool IsNokey => m_button == 0 && m_buttonAnalog == 0;

    /// <summary>The held buttons, for the debug display.</summary>
    public readonly string ToStringButtonState() => ToStringState(m_button, "Btn : ");

    /// <summary>The newly pressed buttons, for the debug display.</summary>
    public readonly string ToStringDownState() => ToStringState(m_down, "Down: ");

    /// <summary>The released buttons, for the debug display.</summary>
    public readonly string ToStringUpState() => ToStringState(m_up, "Up  : ");

    /// <summary>The repeating buttons, for the debug display.</summary>
    public readonly string ToStringRepeatState() => ToStringState(m_repeat, "Rept: ");

    /// <summary>The buttons held last frame, for the debug display.</summary>
    public readonly string ToStringLastState() => ToStringState(m_buttonLast, "Last: ");

    /// <summary>The letters of the four main buttons that are set in a state.</summary>
    public static string ToStringState(uint state, string prefix)
    {
        var buttons = (PadStatusFlag)state;
        return prefix
            + (buttons.HasFlag(PadStatusFlag.PAD_BUTTON_A) ? "A" : "")
            + (buttons.HasFlag(PadStatusFlag.PAD_BUTTON_B) ? "B" : "")
            + (buttons.HasFlag(PadStatusFlag.PAD_BUTTON_X) ? "X" : "")
            + (buttons.HasFlag(PadStatusFlag.PAD_BUTTON_Y) ? "Y" : "");
    }
}
