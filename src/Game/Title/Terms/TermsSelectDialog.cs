using Velmor.Engine;
using Velmor.Game.Sound;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using static Velmor.Boundary.Core.PadStatusFlag;

namespace Velmor.Game.Title;

/// <summary>
/// Offers the terms and the privacy policy side by side, and below them the consent, which works once the terms are read.
/// </summary>
public sealed class TermsSelectDialog : FocusObject
{
    [Setting] Label detail = null!;
    [Setting] Button toTermsButton = null!;
    [Setting] Button toPolicyButton = null!;
    [Setting] TermsButton decideButton = null!;
    [Setting] SceneObject cursor = null!;

    SelectType selectIndex;
    SelectType prevSelectIndex;

    public enum SelectType
    {
        Policy = 0,
        Terms = 1,
        Confirm = 2,
    }

    Button Selected => selectIndex switch
    {
        SelectType.Policy => toPolicyButton,
        SelectType.Terms => toTermsButton,
        _ => decideButton,
    };

    public void Show(TermsDialog.Language language, Action toTerms, Action toPolicy, Action? confirmed)
    {
        Connect(toTermsButton, () => Decide(toTerms));
        Connect(toPolicyButton, () => Decide(toPolicy));
        Connect(decideButton, () => Confirm(confirmed));
        SetTexts(language);
        Select(SelectType.Terms);
        decideButton.IsEnabled = false;
        Owner.Active = true;
        GrabFocus();
        LockUntilEndOfFrame();
    }

    public void EnableConfirm() => decideButton.IsEnabled = true;

    protected override void OnFrame()
    {
        if (!CanControl() || PadController.Instance is not { } pad) return;
        if (pad.IsButtonDown(PAD_BUTTON_A))
        {
            Selected.Press();
            return;
        }
        var next = selectIndex switch
        {
            SelectType.Confirm => pad.IsButtonRepeat(PAD_BUTTON_UP) ? prevSelectIndex : selectIndex,
            _ when pad.IsButtonRepeat(PAD_BUTTON_DOWN) => SelectType.Confirm,
            _ when pad.IsButtonRepeat(PAD_BUTTON_RIGHT) => SelectType.Policy,
            _ when pad.IsButtonRepeat(PAD_BUTTON_LEFT) => SelectType.Terms,
            _ => selectIndex,
        };
        if (next == selectIndex) return;
        AudioManager.Instance?.PlaySE(SE.CURSOR);
        Select(next);
    }

    static void Connect(Button button, Action clicked)
    {
        button.Clicked.Clear();
        button.Clicked.Add(clicked);
    }

    static void Decide(Action? action)
    {
        AudioManager.Instance?.PlaySE(SE.DECISION);
        action?.Invoke();
    }

    void Confirm(Action? confirmed)
    {
        if (!decideButton.IsEnabled)
        {
            AudioManager.Instance?.PlaySE(SE.BEEP);
            return;
        }
        Owner.Active = false;
        Decide(confirmed);
    }

    // The ids follow one another in the order of the languages. There are no Japanese ones: the English ones stand in.
    void SetTexts(TermsDialog.Language language)
    {
        if (language == TermsDialog.Language.None) return;
        var place = Math.Max(language - TermsDialog.Language.ENGLISH, 0);
        detail.SetGameText(TermsText.ConfirmDialogEng + place);
        toTermsButton.Owner.GetInChildren<Label>(includeInactive: true)!.SetGameText(TermsText.Terms_Title_Eng + place);
        toPolicyButton.Owner.GetInChildren<Label>(includeInactive: true)!.SetGameText(TermsText.PolicyEng + place);
        decideButton.SetText(TermsText.ConfirmEng + place);
    }

    void Select(SelectType entry)
    {
        prevSelectIndex = selectIndex;
        selectIndex = entry;
        cursor.SetParent(Selected.Owner, keepWorldPlacement: false);
        cursor.SiblingIndex = 0;
        cursor.Get<UiRect>()!.Fill();
    }
}
