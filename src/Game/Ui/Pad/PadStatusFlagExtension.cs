using Velmor.Boundary.Core;

namespace Velmor.Game.Ui;

public static class PadStatusFlagExtension
{
    /// <summary>The name under which on-screen controls know one of the four main buttons.</summary>
    public static string ToButtonName(this PadStatusFlag button) => button switch
    {
        PadStatusFlag.PAD_BUTTON_A => InputAlias.Button.Submit,
        PadStatusFlag.PAD_BUTTON_B => InputAlias.Button.Cancel,
        PadStatusFlag.PAD_BUTTON_X => InputAlias.Button.ZibOrChat,
        PadStatusFlag.PAD_BUTTON_Y => InputAlias.Button.Menu,
        _ => throw new ArgumentException($"Illegal PadStatusFlag {button}"),
    };
}
