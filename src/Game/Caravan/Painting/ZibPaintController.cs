/*
 * Runs the painting screen from opening to closing and reports tool, turn and closing state to the
 * core. OpenUI takes the mascot and remembers its picture; UpdatePaint then bakes a collider,
 * reads the hands and fills the record. Leaving moves closeState away from None, directly or
 * through a question, and the core reads it from the record or through GetCloseState. CloseUI
 * gives the mascot back and saves if that state asks for it, so the state must outlast the
 * closing.
 */
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.Sound;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.Caravan;

/// <summary>The screen on which the mascot's fur is painted. The core opens, steps and closes it, and learns all from one record.</summary>
public sealed partial class ZibPaintController : FocusObject
{
    /// <summary>
    /// UpdatePaint counts down before it looks at the back key, so the fifth update is the first
    /// that can close the screen.
    /// </summary>
    const int UpdatesBeforeClosable = 5;
    const int RemarkWindow = 5;
    const int NoSound = -1;
    const float SoundFadeSeconds = 0.1f;

    readonly OwnDialog query = new();

    [Setting] Button backButton = null!;
    [Setting] Button finishButton = null!;
    [Setting] Button modeButton = null!;

    int framesToBeClosable;
    CloseState closeState;

    /// <summary>
    /// The core receives these as numbers, so Query must stay 1, CloseWithSave 2 and
    /// CloseWithoutSave 3.
    /// </summary>
    public enum CloseState
    {
        None,
        Query,
        CloseWithSave,
        CloseWithoutSave,
    }

    public static ZibPaintController? Instance => SafeAccessor<ZibPaintController>.Instance;

    Zib? targetZibbo { get => field.OrNull(); set; }

    bool IsClosable => closeState == CloseState.None && framesToBeClosable == 0;

    public void OpenUI(Command command)
    {
        World.Get<InputState>().TracksManyTouches = false;
        framesToBeClosable = UpdatesBeforeClosable;
        scissorsAnimeStep = 0;
        Owner.Active = true;
        TakeZibbo();
        SetMode(Mode.PaintMode);
        // Nothing else sets the state back to None, so an ended painting stays ended until the
        // next opening.
        closeState = CloseState.None;
        UIController.toggleHUD?.Hide();
        ChangeCommand(command, userControl: false);
    }

    /// <summary>
    /// Runs on the core's call and also when the script changes while the screen is enabled. In the
    /// latter case closeState may still be None, and nothing is saved.
    /// </summary>
    public void CloseUI()
    {
        targetZibbo?.SetZibPaintLayer(Zib.UsualLayer);
        UIController.toggleHUD?.SetVisibility(visibility: true, ring: false, minimap: false, bonus: false, isZibLetter: false);
        MessageFactory.Instance?.CloseWindow(RemarkWindow, restoreCamera: false);
        Owner.Active = false;
        if (closeState != CloseState.CloseWithSave) return;
        // The mascot may ask on at once.
        ClosingSave.Release();
        ClosingSave.Hold();
    }

    public void UpdatePaint(ref ZibPaintParam p)
    {
        // Counts before the pad is looked up, so the wait passes even without a pad.
        if (framesToBeClosable > 0) framesToBeClosable--;
        targetZibbo?.BakeCollider();
        if (PadController.Instance is not { } pad) return;
        // Another dialog has taken the question's place, and has gone again.
        if (closeState == CloseState.Query && !query.IsUp && CanControl()) QueryCloseWithoutSave();
        // Once closing has begun, the hands are no longer read, and tool and turn in the record
        // are left as they were.
        if (closeState == CloseState.None)
        {
            ReadHands(pad);
            (p.x, p.y) = (zibboTurn.X, zibboTurn.Y);
            if (pad.WantsBack && IsClosable) Leave(p.se);
            p.command = (int)currentCommand;
        }
        // Checked after the hands, so a Leave in this update is reported at once. While painting
        // goes on, closeQuery isn't written.
        if (closeState != CloseState.None) p.closeQuery = (int)closeState;
        if (currentCommand == Command.Cut && !pad.IsButton(PadStatusFlag.PAD_BUTTON_A)) StopScissorsAnime();
    }

    public CloseState GetCloseState() => closeState;

    public void SaveZibPaint()
    {
        if (!IsClosable) return;
        End(CloseState.CloseWithSave);
        Play(SE.DECISION);
    }

    public void ExitZibPaintMobile()
    {
        // Presses B instead of closing, so the button takes the same way through UpdatePaint and
        // Leave as the back key.
        if (closeState == CloseState.None) PadController.Instance?.ForceButtonPress(PadStatusFlag.PAD_BUTTON_B);
    }

    /// <summary>Both answers end the painting; the back key keeps the picture.</summary>
    public void QueryCloseWithoutSave() => query.Show(
        GameTextManager.GetText(ZibPaintText.Query_ExitMessage), GameTextManager.GetText(ZibPaintText.Query_ExitYes),
        GameTextManager.GetText(ZibPaintText.Query_ExitNo), ThrowAway, Keep, DialogBoxController.AndroidBackButtonAssign.Decline);

    public void StoreTexture() => targetZibbo?.StoreTexture();

    public void RestoreTexture() => targetZibbo?.RestoreTexture();

    protected override void OnCreated()
    {
        SafeAccessor<ZibPaintController>.Instance = this;
        backButton.Clicked.Add(ExitZibPaintMobile);
        finishButton.Clicked.Add(SaveZibPaint);
        modeButton.Clicked.Add(ChangeMode);
        // Each round has its own index, so each button keeps its own tool. The buttons must be set
        // in the order of Command.
        foreach (var (index, tool) in commandButtonBgs.Index())
            tool.Get<Button>()!.Clicked.Add(() => ChangeCommand((Command)index, userControl: true));
        modeChangeText.SetGameText(ZibPaintText.PaintMode);
        cursorImage.Enabled = false;
    }

    protected override void OnEnabled()
    {
        OrvelEngine.onChangeScript += CloseUI;
        touchIgnore = true;
        StopZibTurn();
        SetCursorPosition(default);
        // Lets the camera draw the layer that the mascot is moved to; OnDisabled takes the bit
        // away again.
        Current.MainCamera?.CullingMask |= Zib.PaintingMask;
    }

    protected override void OnDisabled()
    {
        OrvelEngine.onChangeScript -= CloseUI;
        World.Get<InputState>().TracksManyTouches = true;
        Current.MainCamera?.CullingMask &= ~Zib.PaintingMask;
        // Keeps the question from outliving the screen, for instance when a script change closes
        // it.
        query.Withdraw();
        base.OnDisabled();
    }

    protected override void OnDestroyed()
    {
        UIController.Leave(this);
        base.OnDestroyed();
    }

    static void Play(SE sound) => AudioManager.Instance?.PlaySE(sound);

    /// <summary>
    /// Takes the first active child whose name fits. With none, the screen still opens and the
    /// mascot's steps are skipped.
    /// </summary>
    static Zib? FindTargetZibbo() => ObjectHolder.Transform?.Owner.Children
        .FirstOrDefault(model => model.Active && model.Name.StartsWith(CharacterFactory.MascotModel, StringComparison.Ordinal))
        ?.Get<Zib>();

    void TakeZibbo()
    {
        targetZibbo ??= FindTargetZibbo();
        targetZibbo?.SetZibPaintLayer(Zib.PaintingLayer);
        // This picture is what IsRepainted compares with and ThrowAway brings back.
        StoreTexture();
    }

    void Leave(int coreSound)
    {
        // A missing mascot compares as false, so the screen then closes without a question.
        if (targetZibbo?.IsRepainted == true)
        {
            AskBeforeLeaving(coreSound);
            return;
        }
        End(CloseState.CloseWithoutSave);
        Play(SE.CANCEL);
    }

    // A pointer presses A while it paints, also on a button. That A would speak to the mascot at once.
    void End(CloseState state)
    {
        closeState = state;
        PadController.Instance?.ForceButtonPress(0);
    }

    void AskBeforeLeaving(int coreSound)
    {
        // Set before the dialog is shown, so the same update already reports Query as 1.
        closeState = CloseState.Query;
        cursorImage.Enabled = false;
        QueryCloseWithoutSave();
        if (coreSound != NoSound) SoundObjectPoolManager.Instance?.StopSoundObject(coreSound, SoundFadeSeconds);
        Play(SE.DECISION);
    }

    void ThrowAway()
    {
        RestoreTexture();
        closeState = CloseState.CloseWithoutSave;
    }

    void Keep()
    {
        // The painted picture becomes the remembered one, so a later RestoreTexture would show it
        // and not the one from the opening.
        StoreTexture();
        closeState = CloseState.CloseWithSave;
    }
}
