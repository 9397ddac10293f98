/*
 * Opens a panel with a save and a load button, takes the choice from a click or the pad, closes
 * the panel and only then hands over to SaveLoadController. OnCreated notes the laid-out sizes and
 * flattens the panel, so it has to run before ShowSelectMenu, which grows it back to them.
 * isInputWait is the gate between the two animations: it opens when the growing ends and shuts at
 * the first decision. Pad presses end in the same handlers as clicks.
 */
using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Sound;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using static Velmor.Boundary.Core.PadStatusFlag;

namespace Velmor.Game.WorldMap;

/// <summary>Asks whether to save or to load.</summary>
public sealed class SaveLoadSelectWindow : Component
{
    const float Dimmed = 0.6f;
    const float GrowSeconds = 0.3f;
    const float ShrinkSeconds = 0.28f;

    static readonly Vector2 SAVE_CURSOR_POS = new(-335, -54);
    static readonly Vector2 LOAD_CURSOR_POS = new(255, -54);

    [Setting] SaveLoadController saveLoadController = null!;
    [Setting] Button saveBtn = null!;
    [Setting] Button loadBtn = null!;
    [Setting] Button backBtn = null!;
    [Setting] UiRect cursorTran = null!;
    [Setting] UiRect contentsTran = null!;
    [Setting] Transform backGroundTran = null!;
    [Setting] Image bg = null!;

    Vector2 toContentsSize;
    Vector3 toBackGroundScale;
    bool isInputWait;
    bool isSelectSave = true;

    public void ShowSelectMenu()
    {
        // Shuts out input until the growing is over; the last step of the sequence opens it.
        isInputWait = false;
        // Choose and not MoveTo, which would play the cursor sound and do nothing when save is
        // already selected.
        Choose(isSave: true);
        Owner.Sequence()
            .Append(bg.FadeTo(Dimmed, GrowSeconds))
            .Join(contentsTran.ResizeTo(toContentsSize, GrowSeconds))
            .Join(backGroundTran.ScaleTo(toBackGroundScale, GrowSeconds))
            .Then(() =>
            {
                backBtn.Owner.Active = true;
                isInputWait = true;
                PadHelpControllerFast.Instance?.SetText(PadHelpText.SaveLoad_SelectMenu, isAnim: false, isMobile: true);
            });
    }

    public void SaveBtnClick() => Decide(SE.DECISION, saveLoadController.ShowSave);

    public void LoadBtnClick() => Decide(SE.DECISION, saveLoadController.ShowLoad);

    public void BackBtnClick() => Decide(SE.CANCEL, () => saveLoadController.CloseSaveLoadMenu(isback: true, resumeLoaded: false));

    protected override void OnCreated()
    {
        bg.Color = bg.Color.WithAlpha(0);
        toContentsSize = contentsTran.SizeDelta;
        toBackGroundScale = backGroundTran.LocalScale;
        // Only the height goes to zero, so the panel unfolds vertically at its full width.
        contentsTran.SizeDelta = toContentsSize with { Y = 0 };
        backGroundTran.LocalScale = toBackGroundScale with { Y = 0 };
        saveBtn.Clicked.Add(SaveBtnClick);
        loadBtn.Clicked.Add(LoadBtnClick);
        backBtn.Clicked.Add(BackBtnClick);
    }

    protected override void OnFrame()
    {
        if (!isInputWait || !saveLoadController.CanControl() || PadController.Instance is not { } pad) return;
        // One action a frame: left and right win over back, and back over confirm.
        if (pad.IsButtonDown(PAD_BUTTON_LEFT | PAD_BUTTON_DIGIT_LEFT)) MoveTo(isSave: true);
        else if (pad.IsButtonDown(PAD_BUTTON_RIGHT | PAD_BUTTON_DIGIT_RIGHT)) MoveTo(isSave: false);
        else if (pad.IsButtonDown(PAD_BUTTON_B | PAD_ANDROID_BACK)) BackBtnClick();
        else if (pad.IsButtonDown(PAD_BUTTON_A)) (isSelectSave ? saveBtn : loadBtn).Press();
    }

    /// <summary>
    /// The cursor is for pad users, so it goes away while the pointer was the last device used.
    /// </summary>
    protected override void OnLateFrame() =>
        cursorTran.Owner.Active = isInputWait && World.Get<InputState>().LastDevice != InputDevice.Pointer;

    void MoveTo(bool isSave)
    {
        if (isSave == isSelectSave) return;
        AudioManager.Instance?.PlaySE(SE.CURSOR);
        Choose(isSave);
    }

    void Choose(bool isSave)
    {
        isSelectSave = isSave;
        cursorTran.AnchoredPosition = isSave ? SAVE_CURSOR_POS : LOAD_CURSOR_POS;
    }

    void Decide(SE sound, Action next)
    {
        // A second press while the panel shrinks ends here; otherwise next would run twice.
        if (!isInputWait) return;
        isInputWait = false;
        backBtn.Owner.Active = false;
        AudioManager.Instance?.PlaySE(sound);
        PadHelpControllerFast.Instance?.Hide(isAnim: false);
        Owner.Sequence()
            .Append(bg.FadeTo(0, GrowSeconds))
            .Join(contentsTran.ResizeTo(toContentsSize with { Y = 0 }, ShrinkSeconds))
            .Then(next);
    }
}
