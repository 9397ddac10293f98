using Velmor.Game.Ui;
using static Velmor.Boundary.Core.PadStatusFlag;

namespace Velmor.Game.Title;

/// <summary>How the screens of the members read the pad, and step through what they show in two rows of four.</summary>
static class MemberPad
{
    const int Columns = 4;
    const int Cells = 8;

    extension(PadController pad)
    {
        public bool Confirms => pad.IsButtonDown(PAD_BUTTON_A);

        public bool Cancels => pad.IsButtonDown(PAD_BUTTON_B | PAD_ANDROID_BACK);

        /// <summary>-1 while up goes down or repeats, 1 for down, else 0.</summary>
        public int Vertical =>
            pad.IsButtonRepeat(PAD_BUTTON_UP | PAD_BUTTON_DIGIT_UP) ? -1
            : pad.IsButtonRepeat(PAD_BUTTON_DOWN | PAD_BUTTON_DIGIT_DOWN) ? 1
            : 0;

        /// <summary>-1 while left goes down or repeats, 1 for right, else 0.</summary>
        public int Horizontal =>
            pad.IsButtonRepeat(PAD_BUTTON_LEFT | PAD_BUTTON_DIGIT_LEFT) ? -1
            : pad.IsButtonRepeat(PAD_BUTTON_RIGHT | PAD_BUTTON_DIGIT_RIGHT) ? 1
            : 0;
    }

    public static int Around(int index, int step, int count) => (index + step + count) % count;

    public static int OtherRow(int cell) => (cell + Columns) % Cells;

    public static int AlongRow(int cell, int step) => cell / Columns * Columns + Around(cell % Columns, step, Columns);
}
