using Velmor.Boundary.Core;
using Velmor.Engine;

namespace Velmor.Game.Ui;

/// <summary>What screens that move their own cursor ask of the pad.</summary>
public static class PadWishes
{
    extension(PadController pad)
    {
        public bool WantsToDecide => pad.IsButtonDown(PadStatusFlag.PAD_BUTTON_A);

        public bool WantsBack => pad.IsButtonDown(PadStatusFlag.PAD_BUTTON_B | PadStatusFlag.PAD_ANDROID_BACK);

        /// <summary>The first direction that is pressed or repeats, of up, down, left and right.</summary>
        public MoveDirection? Direction =>
            pad.IsButtonRepeat(PadStatusFlag.PAD_BUTTON_UP | PadStatusFlag.PAD_BUTTON_DIGIT_UP) ? MoveDirection.Up
            : pad.IsButtonRepeat(PadStatusFlag.PAD_BUTTON_DOWN | PadStatusFlag.PAD_BUTTON_DIGIT_DOWN) ? MoveDirection.Down
            : pad.IsButtonRepeat(PadStatusFlag.PAD_BUTTON_LEFT | PadStatusFlag.PAD_BUTTON_DIGIT_LEFT) ? MoveDirection.Left
            : pad.IsButtonRepeat(PadStatusFlag.PAD_BUTTON_RIGHT | PadStatusFlag.PAD_BUTTON_DIGIT_RIGHT) ? MoveDirection.Right
            : null;
    }
}
