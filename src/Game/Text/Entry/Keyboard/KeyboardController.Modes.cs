/*
 * Keeps the input modes that one opening of the keyboard offers, and shows the current one as a
 * lit tab and as faces on the keys. AddInputModes fills the list for a language by way of
 * ResetInputMode and AddInputMode; tabs and shoulder buttons then switch through ShowInputMode. A
 * tab's number is its mode's index in inputModes, so list, tabs and inputModeNo have to stay in
 * step. Changing the list doesn't redraw the keys: a call to ShowInputMode has to follow.
 */
using Velmor.Engine;
using Velmor.Game.Save;
using Velmor.Game.Ui;

namespace Velmor.Game.Text;

// The input modes of an opening, their tabs, and the faces of the keys.
partial class KeyboardController
{
    const float DeadKeyAlpha = 0.25f;

    static readonly InputMode[] inputJP = [InputMode.HIRA, InputMode.KATA, InputMode.ALPHA, InputMode.CHARA];
    static readonly InputMode[] inputUS = [InputMode.EN1, InputMode.EN2, InputMode.EN3];

    readonly List<InputMode> inputModes = [];

    /// <summary>The tabs, in their order.</summary>
    [Setting] Toggle[] toggles = [];

    // The pictures of L and R beside the tabs.
    [Setting] SceneObject leftImage = null!;
    [Setting] SceneObject rightImage = null!;

    int inputModeNo;

    public enum InputMode
    {
        NONE = -1,
        HIRA = 0,
        KATA = 1,

        /// <summary>Full-width Latin letters.</summary>
        ALPHA = 2,

        /// <summary>Full-width digits and signs.</summary>
        CHARA = 3,

        /// <summary>Capitals.</summary>
        EN1 = 4,

        /// <summary>Small letters.</summary>
        EN2 = 5,

        /// <summary>Digits and punctuation.</summary>
        EN3 = 6,

        /// <summary>The letters of a password; full-width in Japanese.</summary>
        PASS_EN = 7,

        /// <summary>The digits of a password; full-width in Japanese.</summary>
        PASS_NUM = 8,
        MAX = 9,
    }

    /// <summary>
    /// NONE while the list is empty, since index 0 is already past its end; the keys can then still
    /// be drawn.
    /// </summary>
    InputMode CurrentMode => inputModeNo < inputModes.Count ? inputModes[inputModeNo] : InputMode.NONE;

    public void ResetInputMode()
    {
        inputModes.Clear();
        inputModeNo = 0;
        foreach (var tab in toggles) tab.Owner.Active = false;
        ShowShoulderHints();
    }

    /// <summary>
    /// The mode joins the list before its label and tab are looked at, so one without a tab can
    /// still be reached with L and R.
    /// </summary>
    public void AddInputMode(InputMode mode)
    {
        inputModes.Add(mode);
        ShowShoulderHints();
        if (LabelOf(mode) is not { } label) return;
        if (inputModes.Count > toggles.Length)
        {
            World.Log.Warning("Over Toggle Btn");
            return;
        }
        var tab = toggles[inputModes.Count - 1].Owner;
        tab.GetInChildren<Label>(includeInactive: true)!.SetGameText(label);
        tab.Active = true;
    }

    static KeyboardText? LabelOf(InputMode mode) => mode switch
    {
        InputMode.HIRA => KeyboardText.InputMode_HIRA,
        InputMode.KATA => KeyboardText.InputMode_KATA,
        InputMode.ALPHA or InputMode.PASS_EN => KeyboardText.InputMode_ALPHA,
        InputMode.CHARA or InputMode.PASS_NUM => KeyboardText.InputMode_CHARA,
        InputMode.EN1 => KeyboardText.InputMode_EN1,
        InputMode.EN2 => KeyboardText.InputMode_EN2,
        InputMode.EN3 => KeyboardText.InputMode_EN3,
        _ => null,
    };

    static string FaceOf(char c) => c == KeyTables.Dead ? "" : char.IsWhiteSpace(c) ? "<sprite name=Space>" : Label.Literal($"{c}");

    void AddInputModes(LanguageType languageType)
    {
        currentLanguageType = languageType;
        // Leaves before the reset, which would clear the modes that were added by hand.
        if (languageType == LanguageType.NONE) return;
        ResetInputMode();
        foreach (var mode in languageType == LanguageType.JP ? inputJP : inputUS) AddInputMode(mode);
    }

    void ShowShoulderHints() => leftImage.Active = rightImage.Active = inputModes.Count > 1;

    // A click has switched the tab already; it is set right again when the keyboard doesn't follow.
    void OnTabChanged(int number, bool isOn)
    {
        // Clicking the lit tab may switch it off; isOn is false then, and the current mode is
        // shown again.
        var follows = isOn && TakesInput;
        if (follows) PlayCursorSE();
        ShowInputMode(follows ? number : inputModeNo);
    }

    void ChangeInputMode(int step)
    {
        if (inputModes.Count == 0) return;
        // Adding the count keeps the remainder from going negative: from mode 0 of 4, a step of -1
        // gives (0 - 1 + 4) % 4 = 3.
        ShowInputMode((inputModeNo + step + inputModes.Count) % inputModes.Count);
        Play(SE.SINGLE_PAGE);
    }

    void ShowInputMode(int number)
    {
        inputModeNo = number;
        // Set silently, because a change that is reported would come back here through
        // OnTabChanged.
        foreach (var (position, tab) in toggles.Index()) tab.SetSilently(position == number);
        // Stops before the delete key, the last one, which has the same face in every mode.
        for (var key = 0; key < KeyboardCursor.DeleteKey; key++)
        {
            var c = KeyTables.Of(CurrentMode, key);
            btns[key].Owner.GetInChildren<Label>(includeInactive: true)!.Text = FaceOf(c);
            btns[key].Target!.Color = Color.White with { A = c == KeyTables.Dead ? DeadKeyAlpha : 1 };
        }
    }
}
