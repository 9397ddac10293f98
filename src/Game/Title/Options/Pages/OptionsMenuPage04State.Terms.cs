using System.Collections;
using Velmor.Engine;
using Velmor.Game.Ui;

namespace Velmor.Game.Title;

// The terms of use and the text on data protection, side by side in one row. They open only on the world map.
partial class OptionsMenuPage04State
{
    const int TermsButton = 0;
    const int GdprButton = 1;
    const int TermsOrder = 1003;

    static readonly Color TermsShade = new(0, 0, 0, 0.8f);

    [Setting] Button[] legalButtons = [];

    int legalIndex;

    TermsController? termsController { get => field.OrNull(); set; }

    public void ClickTermsButton() => OpenLegalText(terms => terms.DisplayDialog(TermsDialog.OpenScene.OPTION, CloseTerms));

    public void LoadGDPR() => OpenLegalText(terms => terms.DisplayGDPR(TermsDialog.OpenScene.OPTION, CloseTerms));

    protected override void OnDisabled() => termsController?.Owner.Active = false;

    void MoveToLegalButton(int button)
    {
        if (button == legalIndex) return;
        legalIndex = button;
        MoveTo((int)Select.TERMS);
    }

    void OpenLegalText(Action<TermsController> display)
    {
        if (ctr.IsDialog) return;
        Play(ctr.IsOutGameMenu ? SE.DECISION : SE.BEEP);
        if (!ctr.IsOutGameMenu) return;
        ctr.IsDialog = true;
        StartRoutine(ShowLegalText(display));
    }

    IEnumerator ShowLegalText(Action<TermsController> display)
    {
        if (termsController is null) yield return TitleScreens.Make<TermsController>(TitleScreens.TermsCanvas, TakeTerms);
        if (termsController is null)
        {
            ctr.IsDialog = false;
            yield break;
        }
        termsController.Owner.Active = true;
        display(termsController);
    }

    void TakeTerms(TermsController? terms)
    {
        termsController = terms;
        terms?.Owner.GetInChildren<Canvas>(includeInactive: true)?.SortingOrder = TermsOrder;
        terms?.Owner.Find("BackGround")?.Get<Image>()?.Color = TermsShade;
    }

    void CloseTerms()
    {
        termsController?.Owner.Active = false;
        ctr.IsDialog = false;
    }
}
