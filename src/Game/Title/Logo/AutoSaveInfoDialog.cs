using System.Collections;
using Velmor.Boundary;
using Velmor.Engine;
using Velmor.Game.Sound;
using Velmor.Game.Ui;

namespace Velmor.Game.Title;

/// <summary>The logo scene's own dialog. It opens and closes in real time, and loading a scene closes it without an answer.</summary>
public sealed class AutoSaveInfoDialog : FocusObject
{
    const float OpeningDelay = 0.1f;
    const int BackKeyPriority = 11000;

    [Setting] CanvasGroup canvasGroup = null!;
    [Setting] Label messageText = null!;
    [Setting] Label acceptText = null!;
    [Setting] Label declineText = null!;
    [Setting] Button acceptButton = null!;
    [Setting] Button declineButton = null!;
    [Setting] SceneObject acceptOptionCursor = null!;
    [Setting] SceneObject declineOptionCursor = null!;
    [Setting] UiRect content = null!;

    AndroidBackButtonAssign androidBackKeyObject;
    DialogSheet sheet = null!;
    bool isFreshlyOpened;

    /// <summary>The button that the back key presses.</summary>
    public enum AndroidBackButtonAssign
    {
        None = 0,
        Accept = 1,
        Decline = 2,
    }

    /// <summary>The first of these dialogs stays the instance for as long as it lives.</summary>
    public static AutoSaveInfoDialog? Instance => Run.Current.Get<Shared>().Dialog.OrNull();

    EventSystem Events => World.Get<UserInterface>().Events;

    SceneObject? BackKeyTarget => androidBackKeyObject switch
    {
        AndroidBackButtonAssign.Accept => acceptButton.Owner,
        AndroidBackButtonAssign.Decline => declineButton.Owner,
        _ => null,
    };

    /// <summary>Shows a message with one button.</summary>
    public static void EasyShow(string message, string accept, Action? acceptCallback, AndroidBackButtonAssign back) =>
        EasyShow(message, accept, null, acceptCallback, null, back);

    /// <summary>Shows a message with two buttons.</summary>
    public static void EasyShow(
        string message, string accept, string? decline, Action? acceptCallback, Action? declineCallback, AndroidBackButtonAssign back)
    {
        if (Instance is not { } dialog) return;
        dialog.ResetButtonsState();
        dialog.SetMessage(message).SetOnAccept(accept, acceptCallback);
        if (decline is not null) dialog.SetOnDecline(decline, declineCallback);
        dialog.Show(back);
    }

    /// <summary>Closes the dialog at once; nothing that a button was for runs.</summary>
    public static void CloseForce() => Instance?.CloseNow();

    public void ResetButtonsState()
    {
        acceptButton.Owner.Active = declineButton.Owner.Active = false;
        acceptOptionCursor.Active = declineOptionCursor.Active = false;
    }

    public AutoSaveInfoDialog SetMessage(string message)
    {
        messageText.Text = message;
        return this;
    }

    public AutoSaveInfoDialog SetOnAccept(string text, Action? action) => SetButton(acceptButton, acceptText, text, action);

    public AutoSaveInfoDialog SetOnDecline(string text, Action? action) => SetButton(declineButton, declineText, text, action);

    public void Show(AndroidBackButtonAssign back)
    {
        AudioManager.Instance?.PlaySE(SE.WIN_OPEN);
        GrabFocus();
        Owner.SiblingIndex = int.MaxValue;
        Events.Select(null);
        Events.FirstSelected = declineButton.Owner.Active ? declineButton.Owner : acceptButton.Owner;
        SelectSilently();
        canvasGroup.BlocksTouches = true;
        androidBackKeyObject = back;
        StopRoutines();
        StartRoutine(Open());
    }

    /// <summary>Closes the dialog, then runs the action.</summary>
    public void Hide(Action? action)
    {
        AudioManager.Instance?.PlaySE(SE.WIN_CLOSE);
        LetGo();
        ResetButtonsState();
        StartRoutine(Close(action));
    }

    public void ReleaseActionListener()
    {
        acceptButton.Clicked.Clear();
        declineButton.Clicked.Clear();
    }

    public void OnSelect(SceneObject cursor)
    {
        acceptOptionCursor.Active = cursor == acceptOptionCursor;
        declineOptionCursor.Active = cursor == declineOptionCursor;
        if (!isFreshlyOpened) AudioManager.Instance?.PlaySE(SE.CURSOR);
        isFreshlyOpened = false;
    }

    protected override void OnCreated()
    {
        if (Instance is not null)
        {
            Owner.Destroy();
            return;
        }
        Run.Current.Get<Shared>().Dialog = this;
        sheet = new DialogSheet(content, TimeKind.Real);
        acceptButton.Owner.Add<ControlEvents>().Selected.Add(() => OnSelect(acceptOptionCursor));
        declineButton.Owner.Add<ControlEvents>().Selected.Add(() => OnSelect(declineOptionCursor));
        World.SceneLoaded += OnSceneLoaded;
    }

    // A click beside the buttons deselects them; keys and pad must still get out.
    protected override void OnFrame()
    {
        if (canvasGroup.Interactable && Events.Selected is null && CanControl()) SelectSilently();
    }

    protected override void OnDestroyed()
    {
        if (ReferenceEquals(Run.Current.Get<Shared>().Dialog, this))
        {
            LetGo();
            World.SceneLoaded -= OnSceneLoaded;
        }
        base.OnDestroyed();
    }

    AutoSaveInfoDialog SetButton(Button button, Label label, string text, Action? action)
    {
        label.Text = text;
        button.Clicked.Clear();
        button.Clicked.Add(() => Hide(action));
        button.Owner.Active = true;
        return this;
    }

    void SelectSilently()
    {
        isFreshlyOpened = true;
        Events.Select(Events.FirstSelected);
    }

    IEnumerator Open()
    {
        yield return Wait.RealSeconds(World.Clock, OpeningDelay);
        canvasGroup.Alpha = 1;
        yield return sheet.Grow();
        canvasGroup.Interactable = true;
        if (BackKeyTarget is { } target) StandardInputModule.RegisterBackButtonObject(target, BackKeyPriority);
    }

    IEnumerator Close(Action? action)
    {
        yield return sheet.Shrink();
        Vanish();
        action?.Invoke();
    }

    void OnSceneLoaded(Scene scene, bool additive) => CloseNow();

    void CloseNow()
    {
        LetGo();
        ReleaseActionListener();
        Vanish();
    }

    void LetGo()
    {
        StopRoutines();
        if (BackKeyTarget is { } target) StandardInputModule.UnregisterBackButtonObject(target);
        androidBackKeyObject = AndroidBackButtonAssign.None;
        ReleaseFocus();
        canvasGroup.Interactable = false;
        Events.FirstSelected = null;
    }

    void Vanish()
    {
        canvasGroup.Alpha = 0;
        canvasGroup.BlocksTouches = false;
        sheet.Rest();
    }

    sealed class Shared
    {
        internal AutoSaveInfoDialog? Dialog;
    }
}
