using Velmor.Game.Save;
using Velmor.Game.Ui;
using Velmor.Game.WordFilter;

namespace Velmor.Game.Text;

// What a text has to pass before it is handed over. One that is refused stays in the field.
partial class KeyboardController
{
    Phase phase;
    bool isCheckIncluded = true;
    bool isCheckNGWord = true;

    /// <summary>Counts the questions to the word filter, so that a late answer isn't taken for that of a later one.</summary>
    int filterQuestion;

    enum Phase
    {
        Typing,

        /// <summary>The word filter hasn't answered yet.</summary>
        Checking,

        /// <summary>The dialog tells why the text was refused.</summary>
        Notice,
    }

    /// <summary>Whether names that somebody has already are refused.</summary>
    public bool isCheckNameNGWord { get; set; }

    /// <summary>The name that the player has. He may keep it: no check was made for that of a member, or in another language.</summary>
    public string OwnName { get; set; } = "";

    /// <summary>Whether a text needs a letter; at first it does.</summary>
    public void SetCheckIncludedFlg(bool flg) => isCheckIncluded = flg;

    /// <summary>Whether the word filter is asked; at first it is.</summary>
    public void SetNGWordFlg(bool flg) => isCheckNGWord = flg;

    public void SetNameNgWordFlg(bool flg) => isCheckNameNGWord = flg;

    // The word filter shows its notice itself.
    public override void OnLostFocus()
    {
        if (phase == Phase.Checking) phase = Phase.Notice;
    }

    protected override void OkEnter()
    {
        if (!HasText)
        {
            Play(SE.BEEP);
            cursor.SelectOk();
            return;
        }
        // Nobody sees the spaces that would make two names of one. A text of nothing else is refused as it stands.
        if (!string.IsNullOrWhiteSpace(Typed)) Typed = Typed.Trim();
        if (Typed == OwnName)
        {
            Play(SE.DECISION);
            HandOver();
            return;
        }
        var lacksLetter = isCheckIncluded && !LetterCheck.IsStringCheck(Typed, currentLanguageType == LanguageType.JP);
        if (lacksLetter || string.IsNullOrWhiteSpace(Typed))
        {
            cursor.SelectOk();
            Refuse(KeyboardText.ImproperContent);
            return;
        }

        Play(SE.DECISION);
        // One press too many adds no letter to a name that is refused. Who types or clicks has no use for the cursor, and stays on OK.
        if (!isTyped) cursor.SelectKey(KeyboardCursor.DeleteKey);
        if (isCheckNameNGWord && ReservedNames.Contains(Typed)) Refuse(KeyboardText.NPCNameMatch);
        else if (isCheckNGWord) AskWordFilter();
        else HandOver();
    }

    // A check under way ends with the keyboard's object, and would never answer.
    protected override void OnDisabled()
    {
        phase = Phase.Typing;
        base.OnDisabled();
    }

    void AskWordFilter()
    {
        phase = Phase.Checking;
        var question = ++filterQuestion;
        Owner.GetOrAdd<UtilNGWord>().CheckInputNGWord(Typed, isClean =>
        {
            if (question != filterQuestion || phase == Phase.Typing) return;
            phase = Phase.Typing;
            if (isClean) HandOver();
        });
    }

    void Refuse(KeyboardText reason)
    {
        phase = Phase.Notice;
        DialogBoxController.EasyShow(
            GameTextManager.GetText(reason), GameTextManager.GetText(MenuText.Load_Close), null,
            DialogBoxController.AndroidBackButtonAssign.Accept);
    }

    // Not by the dialog's button: a dialog that is closed by force runs none of its actions.
    void ResumeAfterNotice()
    {
        if (phase == Phase.Notice && CanControl() && DialogBoxController.Instance?.IsHiding != true) phase = Phase.Typing;
    }
}
