using Velmor.Boundary.Core;
using Velmor.Game.Save;
using static Velmor.Boundary.Core.PadStatusFlag;
using static Velmor.Game.Ui.PadController;

namespace Velmor.Game.Ui;

/// <summary>What the core may know of the pad while somebody else owns the input.</summary>
static class CorePad
{
    internal static PadStatusParam Filter(in PadStatusParam pad, Mode mode)
    {
        if ((mode & (Mode.Debug | Mode.Menu | Mode.Message)) != 0) return default;
        if ((mode & (Mode.Chat | Mode.MultiplayMenu)) != 0) return OnlyButtons(pad, PAD_BUTTON_UDLR | PAD_BUTTON_Y);
        return (mode & Mode.Tutorial) != 0 ? InTutorial(pad) : pad;
    }

    static PadStatusParam OnlyButtons(in PadStatusParam pad, PadStatusFlag buttons) => new()
    {
        m_button = pad.m_button & (uint)buttons,
        m_down = pad.m_down & (uint)buttons,
        m_repeat = pad.m_repeat & (uint)buttons,
    };

    // The world map's first lesson stays beside the game: the caravan travels, enters its place, and opens menu and map.
    static PadStatusParam InTutorial(in PadStatusParam pad)
    {
        if (ApplicationController.Instance is { } application && application.GetTutorialLoadingFlag()) return default;
        var steering = OnlyButtons(pad, PAD_BUTTON_UDLR | PAD_BUTTON_A | PAD_BUTTON_B | PAD_BUTTON_X);
        (steering.m_stickX, steering.m_stickY, steering.m_stickXF, steering.m_stickYF) =
            (pad.m_stickX, pad.m_stickY, pad.m_stickXF, pad.m_stickYF);
        (steering.m_substickX, steering.m_substickY, steering.m_substickXF, steering.m_substickYF) =
            (pad.m_substickX, pad.m_substickY, pad.m_substickXF, pad.m_substickYF);
        return steering;
    }
}
