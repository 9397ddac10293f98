/*
 * Lets a number from 0 to 99999 be entered with the pad or with on-screen buttons. OpenInputNum
 * stores the callback, splits the number into digits and activates the panel; the inputs then move
 * the cursor or turn the digit under it. Act at either end starts a short countdown in OnFrame,
 * after which the panel deactivates itself, and at "S" it first hands the number to the callback.
 */
using System.Globalization;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Ui;

namespace Velmor.Game.Debug;

/// <summary>Edits a number digit by digit. The cursor goes from "C" on the right, which cancels, to "S" on the left, which sets.</summary>
public sealed class DebugInputNum : GuiPanel
{
    const int MAX_NUM = 99999;
    const int MIN_NUM = 0;
    const int NUM_LEN = 5;
    /// <summary>
    /// Place 0 cancels, places 1 to 5 stand for digits[0] to digits[4], and place 6 sets.
    /// </summary>
    const int CUR_POS_NUM = NUM_LEN + 2;
    const int END_CNT = 8;
    const int CancelPlace = 0;
    const int SetPlace = CUR_POS_NUM - 1;

    /// <summary>The ones first.</summary>
    readonly int[] digits = new int[NUM_LEN];

    Action<string>? m_TrgInputF;
    int m_iCurPos;
    int m_iEndCnt;

    /// <param name="set">Gets the number, unless it is cancelled.</param>
    public void OpenInputNum(string text, Action<string>? set)
    {
        if (set is null) return;
        (m_TrgInputF, m_iCurPos, m_iEndCnt) = (set, CancelPlace, 0);
        // Text that is no int counts as 0, and the clamp makes the number fit the five digits.
        var number = Math.Clamp(int.TryParse(text, CultureInfo.InvariantCulture, out var value) ? value : 0, MIN_NUM, MAX_NUM);
        // 1234 is stored as 4, 3, 2, 1, 0.
        for (var i = 0; i < NUM_LEN; i++) number = Math.DivRem(number, 10, out digits[i]);
        Owner.Active = true;
    }

    public void InPut_UP() => Turn(1);

    public void InPut_DOWN() => Turn(-1);

    /// <summary>
    /// At "S" this button sets the number. The pad's left only calls MoveCursor, so it stops there
    /// and needs button A.
    /// </summary>
    public void InPut_LEFT()
    {
        if (m_iCurPos == SetPlace) Act();
        else MoveCursor(1);
    }

    public void InPut_RIGHT()
    {
        if (m_iCurPos == CancelPlace) Act();
        else MoveCursor(-1);
    }

    public void MoveCursor(int dir) => m_iCurPos = Math.Clamp(m_iCurPos + dir, CancelPlace, SetPlace);

    protected override void OnFrame()
    {
        // While the countdown runs, the pad is not read, so a number can't be set twice.
        if (m_iEndCnt > 0) Owner.Active = --m_iEndCnt > 0;
        else if (Repeats(PadStatusFlag.PAD_BUTTON_LEFT | PadStatusFlag.PAD_BUTTON_DIGIT_LEFT)) MoveCursor(1);
        else if (Repeats(PadStatusFlag.PAD_BUTTON_RIGHT | PadStatusFlag.PAD_BUTTON_DIGIT_RIGHT)) MoveCursor(-1);
        else if (Repeats(PadStatusFlag.PAD_BUTTON_UP | PadStatusFlag.PAD_BUTTON_DIGIT_UP)) InPut_UP();
        else if (Repeats(PadStatusFlag.PAD_BUTTON_DOWN | PadStatusFlag.PAD_BUTTON_DIGIT_DOWN)) InPut_DOWN();
        else if (Repeats(PadStatusFlag.PAD_BUTTON_A)) Act();
    }

    protected override void OnGui(Gui gui)
    {
        gui.Row(CUR_POS_NUM);
        for (var place = SetPlace; place >= CancelPlace; place--)
            gui.Toggle(place == SetPlace ? "S" : place == CancelPlace ? "C" : $"{digits[place - 1]}", place == m_iCurPos, _ => { });
        gui.Row(4);
        if (gui.Button("Left", m_iEndCnt == 0)) InPut_LEFT();
        if (gui.Button("Up", m_iEndCnt == 0)) InPut_UP();
        if (gui.Button("Down", m_iEndCnt == 0)) InPut_DOWN();
        if (gui.Button("Right", m_iEndCnt == 0)) InPut_RIGHT();
    }

    static bool Repeats(PadStatusFlag button) => PadController.Instance?.IsButtonRepeat_DEBUG(button) == true;

    void Turn(int step)
    {
        // The 10 keeps the remainder from going negative: 0 turned down becomes 9, with no carry
        // to the next digit.
        if (m_iCurPos is > CancelPlace and < SetPlace) digits[m_iCurPos - 1] = (digits[m_iCurPos - 1] + step + 10) % 10;
    }

    void Act()
    {
        if (m_iCurPos is > CancelPlace and < SetPlace) return;
        // Read from the highest digit, 0, 1, 2, 3, 4 gives "1234", without leading zeros.
        if (m_iCurPos == SetPlace) m_TrgInputF!($"{Enumerable.Reverse(digits).Aggregate((number, digit) => number * 10 + digit)}");
        m_iEndCnt = END_CNT;
    }
}
