using System.Collections;
using System.Numerics;
using Velmor.Boundary;
using Velmor.Engine;
using Velmor.Game.Sound;

namespace Velmor.Game.Ui;

/// <summary>
/// The one dialog of the game: a message and one or two buttons. It grows open, shrinks when it is answered, and only then
/// runs what the chosen button was for. Loading a scene closes it without an answer, unless the caller forbids it.
/// </summary>
public sealed partial class DialogBoxController : FocusObject
{
    /// <summary>How long a dialog that breaks into a fight takes no press: the last ones were meant for a foe.</summary>
    public const float DeafSeconds = 1.5f;

    [Setting] CanvasGroup canvasGroup = null!;
    [Setting] Label messageText = null!;
    [Setting] Label acceptText = null!;
    [Setting] Label declineText = null!;
    [Setting] Button acceptButton = null!;
    [Setting] Button declineButton = null!;
    [Setting] SceneObject acceptOptionCursor = null!;
    [Setting] SceneObject declineOptionCursor = null!;

    /// <summary>Holds message and buttons and takes its size from them.</summary>
    [Setting] UiRect content = null!;

    /// <summary>What <see cref="Show"/> moves.</summary>
    [Setting] UiRect? background = null;

    Action? acceptAction;
    Action? declineAction;
    AndroidBackButtonAssign androidBackKeyObject;
    DialogSheet sheet = null!;
    Routine? opening;
    Phase phase;
    bool isDecline;
    bool breaksIntoFight;

    /// <summary>The button that the back key works on.</summary>
    public enum AndroidBackButtonAssign
    {
        None = 0,
        Accept = 1,
        Decline = 2,
    }

    enum Phase
    {
        Closed,
        Opening,
        Open,
        Closing,
    }

    /// <summary>The first dialog created in this run stays the instance.</summary>
    public static DialogBoxController? Instance => Run.Current.Get<Shared>().Dialog.OrNull();

    /// <summary>From <see cref="Show"/> until the dialog has gone.</summary>
    public bool IsShown => phase != Phase.Closed;

    public bool IsHiding => phase == Phase.Closing;

    /// <summary>
    /// Counts the openings. A caller that notes it after its own <see cref="Show"/> can tell later whether the dialog is its own.
    /// </summary>
    public int OpenDlgCount { get; private set; }

    /// <summary>Shows a message with one button.</summary>
    public static void EasyShow(string message, string accept, Action? acceptCallback, AndroidBackButtonAssign back) =>
        EasyShow(message, accept, null, acceptCallback, null, back);

    /// <summary>Shows a message with two buttons.</summary>
    public static void EasyShow(
        string message, string accept, string? decline, Action? acceptCallback, Action? declineCallback, AndroidBackButtonAssign back,
        float y = 0)
    {
        if (Instance is not { } dialog) return;
        ChangeDisableForceCloseFlag(false);
        dialog.ResetButtonsState();
        dialog.SetMessage(message).SetOnAccept(accept, acceptCallback);
        if (decline is not null) dialog.SetOnDecline(decline, declineCallback, play_se: true);
        dialog.Show(back, 0, y);
    }

    /// <summary>Whether the dialog has not gone since this opening, nor been taken for another message.</summary>
    public static bool IsStillShown(int? opening) => Instance is { IsShown: true } dialog && dialog.OpenDlgCount == opening;

    /// <summary>Goes on when the dialog has gone, or shows something else.</summary>
    /// <param name="opening">What <see cref="OpenDlgCount"/> was after the own <see cref="Show"/>.</param>
    public static IEnumerator GoOnAfter(int? opening, Action next)
    {
        while (IsStillShown(opening)) yield return null;
        next();
    }

    /// <summary>Closes the dialog at once; nothing that a button was for runs.</summary>
    public static void CloseForce() => Instance?.CloseNow();

    /// <summary>True lets the open dialog stay while scenes are loaded.</summary>
    public static void ChangeDisableForceCloseFlag(bool flag) => Run.Current.Get<Shared>().StaysOnSceneLoad = flag;

    /// <summary>Takes both buttons away.</summary>
    public void ResetButtonsState()
    {
        acceptButton.Owner.Active = declineButton.Owner.Active = false;
        acceptOptionCursor.Active = declineOptionCursor.Active = false;
        Listen(null, null, null);
    }

    public DialogBoxController SetMessage(string message)
    {
        messageText.Text = message;
        return this;
    }

    public DialogBoxController SetOnAccept(string text, Action? action)
    {
        acceptText.Text = text;
        acceptAction = action;
        SetButton(acceptButton, () => Answer(acceptAction, withSound: true));
        return this;
    }

    public DialogBoxController SetOnDecline(string text, Action? action, bool play_se)
    {
        declineText.Text = text;
        declineAction = action;
        SetButton(declineButton, () => Answer(declineAction, play_se));
        return this;
    }

    /// <summary>Opens the dialog with what was set before.</summary>
    public void Show(AndroidBackButtonAssign back, float x, float y, bool breaksIntoFight = false)
    {
        this.breaksIntoFight = breaksIntoFight;
        if (background.Exists()) background.AnchoredPosition = new Vector2(x, y);
        // Without buttons their row would still take its room below the message.
        acceptButton.Owner.Parent!.Active = acceptButton.Owner.Active || declineButton.Owner.Active;
        ChangeDisableForceCloseFlag(false);
        GrabFocus();
        Owner.SiblingIndex = int.MaxValue;
        World.Get<UserInterface>().Events.Select(null);
        OnSelect(GetActiveButton());
        canvasGroup.BlocksTouches = true;
        androidBackKeyObject = back;
        if (phase == Phase.Opening) return;

        phase = Phase.Opening;
        inputed = false;
        OpenDlgCount = OpenDlgCount == int.MaxValue ? 0 : OpenDlgCount + 1;
        sheet.Vanish();
        opening = StartRoutine(Open());
    }

    /// <summary>Takes the focus back from a screen that has opened by itself below the dialog. That screen has it next.</summary>
    internal void StayInFront()
    {
        if (IsHiding || FocusStacker.Instance is not { } stacker || stacker.IsFocused(this)) return;
        stacker.Forget(this);
        GrabFocus();
        World.Get<UserInterface>().Events.Select(null);
    }

    /// <summary>Closes the dialog, then runs the action.</summary>
    public void Hide(Action? action)
    {
        phase = Phase.Closing;
        ReleaseFocus();
        canvasGroup.Interactable = canvasGroup.BlocksTouches = false;
        ResetButtonsState();
        ChangeDisableForceCloseFlag(false);
        World.Routines.Stop(opening);
        StartRoutine(Close(action));
    }

    public SceneObject GetActiveButton() => declineButton.Owner.Active ? declineButton.Owner : acceptButton.Owner;

    public SceneObject? GetAndroidBackButtonObject() => androidBackKeyObject switch
    {
        AndroidBackButtonAssign.Accept => acceptButton.Owner,
        AndroidBackButtonAssign.Decline => declineButton.Owner,
        _ => null,
    };

    /// <summary>Puts the cursor on a button.</summary>
    public void OnSelect(SceneObject button)
    {
        beganOnAccept = false;
        isDecline = button == declineButton.Owner;
        acceptOptionCursor.Active = !isDecline && acceptButton.Owner.Active;
        declineOptionCursor.Active = isDecline;
    }

    /// <summary>Puts the cursor on the accepting button, for a question whose Yes loses nothing.</summary>
    public void BeginOnAccept()
    {
        OnSelect(acceptButton.Owner);
        beganOnAccept = true;
    }

    /// <summary>Forgets what the buttons were for.</summary>
    public void ReleaseActionListener()
    {
        acceptAction = declineAction = null;
        acceptButton.Clicked.Clear();
        declineButton.Clicked.Clear();
    }

    protected override void OnCreated()
    {
        var shared = Run.Current.Get<Shared>();
        if (shared.Dialog.Exists())
        {
            Owner.Destroy();
            return;
        }
        shared.Dialog = this;
        sheet = new DialogSheet(content);
        World.SceneLoaded += OnSceneLoaded;
    }

    protected override void OnStarted() => ResetButtonsState();

    protected override void OnDisabled()
    {
        if (phase != Phase.Closed) CloseNow();
        base.OnDisabled();
    }

    protected override void OnDestroyed()
    {
        if (Instance == this)
        {
            CloseNow();
            World.SceneLoaded -= OnSceneLoaded;
        }
        base.OnDestroyed();
    }

    void OnSceneLoaded(Scene scene, bool additive)
    {
        // An answer that was given stands: whoever asked waits for it.
        if (phase == Phase.Closing) return;

        // Nothing of the new scene may take the keys from the button under the cursor.
        if (Run.Current.Get<Shared>().StaysOnSceneLoad) World.Get<UserInterface>().Events.Select(null);
        else CloseNow();
    }

    void Answer(Action? action, bool withSound)
    {
        if (phase != Phase.Open) return;
        if (withSound) AudioManager.Instance?.PlaySE(SE.DECISION);
        Hide(action);
    }

    IEnumerator Open()
    {
        yield return null;
        canvasGroup.Alpha = 1;
        yield return sheet.Grow();
        canvasGroup.Interactable = true;
        if (breaksIntoFight) yield return Wait.RealSeconds(World.Clock, DeafSeconds);
        phase = Phase.Open;
        Listen(OnMoveMoveEvent, OnSubmitEvent, OnAndroidBackKey);
    }

    IEnumerator Close(Action? action)
    {
        var closing = OpenDlgCount;
        yield return sheet.Shrink();
        // Shown again meanwhile, the dialog is somebody else's already.
        if (OpenDlgCount == closing)
        {
            phase = Phase.Closed;
            canvasGroup.Alpha = 0;
            sheet.Rest();
            ReleaseActionListener();
        }
        action?.Invoke();
    }

    void CloseNow()
    {
        ChangeDisableForceCloseFlag(false);
        World.Routines.StopAll(this);
        ReleaseActionListener();
        ReleaseFocus();
        ResetButtonsState();
        canvasGroup.Interactable = canvasGroup.BlocksTouches = false;
        canvasGroup.Alpha = 0;
        sheet.Rest();
        phase = Phase.Closed;
    }

    static void SetButton(Button button, Action pressed)
    {
        button.Clicked.Clear();
        button.Clicked.Add(pressed);
        button.Owner.Active = button.Owner.Parent!.Active = true;
    }

    sealed class Shared
    {
        internal DialogBoxController? Dialog;
        internal bool StaysOnSceneLoad;
    }
}
