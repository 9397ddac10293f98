using System.Collections;
using Velmor.Engine;
using Velmor.Game.Sound;
using Velmor.Game.Ui;
using static Velmor.Boundary.Core.PadStatusFlag;

namespace Velmor.Game.Title;

/// <summary>Offers the credits and the terms side by side, and the way back below them.</summary>
public sealed class CreditSelectDialog : FocusObject
{
    const float ClosingDelay = 0.1f;

    // Each is a child of its choice's button.
    [Setting] SceneObject creditCursor = null!;
    [Setting] SceneObject termsCursor = null!;
    [Setting] SceneObject backCursor = null!;

    TermsController? termsController;
    Action? closeCallback;
    Action<Action>? playCredit;
    bool wait = true;

    public enum SelectType
    {
        NONE = 0,
        CREDIT = 1,
        TERMS = 2,
        BACK = 3,
    }

    public SelectType selected { get; private set; }

    /// <param name="playCreditFunc">Starts the movie, and gets what is to run at its end.</param>
    public void Show(Action callback, Action<Action> playCreditFunc)
    {
        closeCallback = callback;
        playCredit = playCreditFunc;
        Owner.Active = true;
    }

    public void OnClick(SelectType select)
    {
        if (wait) return;
        Select(select);
        if (select == SelectType.NONE) return;
        wait = true;
        AudioManager.Instance?.PlaySE(select == SelectType.BACK ? SE.CANCEL : SE.DECISION);
        switch (select)
        {
            case SelectType.CREDIT: HideSoon(() => playCredit?.Invoke(() => wait = false)); break;
            case SelectType.TERMS: StartRoutine(ShowTerms()); break;
            case SelectType.BACK: HideSoon(closeCallback); break;
        }
    }

    protected override void OnCreated()
    {
        Connect(creditCursor, SelectType.CREDIT);
        Connect(termsCursor, SelectType.TERMS);
        Connect(backCursor, SelectType.BACK);

        void Connect(SceneObject cursor, SelectType choice) => cursor.Parent!.Get<Button>()!.Clicked.Add(() => OnClick(choice));
    }

    protected override void OnEnabled()
    {
        Select(SelectType.CREDIT);
        wait = false;
        GrabFocus();
        // The press that opened the dialog must not choose in it.
        LockUntilEndOfFrame();
    }

    protected override void OnDisabled()
    {
        selected = SelectType.NONE;
        base.OnDisabled();
    }

    protected override void OnFrame()
    {
        if (wait || !CanControl() || PadController.Instance is not { } pad) return;
        if (pad.IsButtonDown(PAD_BUTTON_A)) OnClick(selected);
        else if (pad.IsButtonRepeat(PAD_BUTTON_UP | PAD_BUTTON_DOWN))
            Move(selected == SelectType.BACK ? SelectType.CREDIT : SelectType.BACK);
        else if (pad.IsButtonRepeat(PAD_BUTTON_LEFT | PAD_BUTTON_RIGHT)) MoveSideways();
        else if (pad.IsButtonDown(PAD_BUTTON_B | PAD_ANDROID_BACK)) OnClick(SelectType.BACK);
    }

    void MoveSideways()
    {
        if (selected == SelectType.BACK) AudioManager.Instance?.PlaySE(SE.BEEP);
        else Move(selected == SelectType.CREDIT ? SelectType.TERMS : SelectType.CREDIT);
    }

    void Move(SelectType choice)
    {
        AudioManager.Instance?.PlaySE(SE.CURSOR);
        Select(choice);
    }

    void Select(SelectType choice)
    {
        selected = choice;
        creditCursor.Active = choice == SelectType.CREDIT;
        termsCursor.Active = choice == SelectType.TERMS;
        backCursor.Active = choice == SelectType.BACK;
    }

    void HideSoon(Action? then) => Owner.CallLater(ClosingDelay, () =>
    {
        Owner.Active = false;
        then?.Invoke();
    });

    IEnumerator ShowTerms()
    {
        if (termsController is null)
            yield return TitleScreens.Make<TermsController>(TitleScreens.TermsCanvas, made => termsController = made);
        termsController?.Owner.Active = true;
        if (termsController is null) CloseTerms();
        else termsController.DisplayDialog(TermsDialog.OpenScene.OPTION, CloseTerms);
    }

    void CloseTerms()
    {
        termsController?.Owner.Active = false;
        wait = false;
    }
}
