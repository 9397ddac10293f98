/*
 * Runs a set of tabs whose selection changes by pad, by click or through SelectBtn. A move by the
 * pad reaches LockForAFrame through OnMoved, the other changes through ChangeSelection; while the
 * lock holds, the pad isn't read and ChangeSelection does nothing. OnFrame lifts the lock in a
 * later frame. Draw takes a tab's look from a comparison with the current selection, so that must
 * be set before Draw is called.
 */
using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Engine;

namespace Velmor.Game.Ui;

/// <summary>The tabs of the item menus. An arrow follows the selected one; after each change they are locked for a frame.</summary>
public sealed class ButtonGroupController_ItemMenuHeader : ButtonGroup
{
    const string DisabledMark = "NoSelect";

    static readonly Color Grey = new(0.5f, 0.5f, 0.5f);

    [Setting] public Sprite? selectedSprite;
    [Setting] public Sprite? unselectedSprite;
    [Setting] public Button? cancelButton;
    [Setting] public Color selectedColor = Color.White;
    [Setting] public Color unselectedColor = Grey;

    /// <summary>A second image for each tab, which takes the tab's colour.</summary>
    [Setting] public List<Image> buttonImages = [];

    [Setting] public SceneObject? arrowObject;
    [Setting] public Vector2 arrowOffset = new(0, -70);

    int[] disableList = [];
    bool isWait;
    int? lockedInFrame;

    protected override bool IsListening => !isWait;

    /// <summary>Locks the tabs of these indexes; a move passes over one of them.</summary>
    public void SetDisable(int[] disableList)
    {
        this.disableList = disableList;
        foreach (var index in disableList)
        {
            if (ButtonAt(index) is not { } tab) continue;
            tab.Owner.Find(DisabledMark)?.Active = true;
            tab.Interactable = false;
        }
    }

    public void SelectBtn(int index)
    {
        if (ButtonAt(index) is not null) ChangeSelection(index);
    }

    /// <summary>
    /// Switches the pad and the tabs together. A lock made by a direct call has no frame number, so
    /// OnFrame doesn't end it: it lasts until a call with true or until the group is enabled again.
    /// </summary>
    public void ChangeButtonActive(bool isActive)
    {
        isWait = !isActive;
        lockedInFrame = null;
        foreach (var button in buttonList) button.OrNull()?.Enabled = isActive;
    }

    public override void ChangeSelection(int selection)
    {
        // With automatically_trigger the click comes after OnMoved has set the lock, so it ends
        // here and the move isn't drawn a second time.
        if (isWait) return;
        LockForAFrame();
        Play(confirmKeySe);
        base.ChangeSelection(selection);
    }

    protected override void OnEnabled()
    {
        ChangeButtonActive(true);
        base.OnEnabled();
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        ShowNewButtons();
    }

    protected override void OnFrame()
    {
        // A comparison with null is false, so a lock without a frame number stays. One made in
        // frame 100 holds through that frame and ends in 101, before the base reads the pad.
        if (World.Clock.Frame > lockedInFrame) ChangeButtonActive(true);
        base.OnFrame();
    }

    protected override void OnMoved() => LockForAFrame();

    protected override void Navigate()
    {
        if (buttonList.Count < 2) return;
        if (IsAnyButtonPressed(cancelKeys) && cancelButton.OrNull() is { Interactable: true } cancel)
        {
            cancel.Clicked.Raise();
            Play(cancelKeySe);
        }
        MoveVertically();
        var right = ReadHorizontal();
        if (right == 0 || PadController.Instance!.IsButtonDown(PadStatusFlag.PAD_BUTTON_A | PadStatusFlag.PAD_BUTTON_B)) return;
        Play(confirmKeySe);
        // MoveHorizontally is true only for a step to a neighbour: with tab 1 in disableList,
        // right from 0 goes on to 2, but a jump by loop gets no second step.
        if (MoveHorizontally(right) && disableList.Contains(selected)) selected += right;
    }

    protected override void ShowNewButtons()
    {
        selected = 0;
        // UpdateButtons draws no more than the new and the old tab, so a new set needs each tab
        // drawn here.
        for (var i = 0; i < buttonList.Count; i++) Draw(i);
        SelectInEventSystem();
    }

    protected override void UpdateButtons(int oldSelection)
    {
        if (buttonsDisabled) return;
        Draw(selected);
        Draw(oldSelection);
    }

    protected override void UpdateCursors()
    {
        if (EnableCursor && selected < Cursors.Count) ShowCursor(selected);
    }

    protected override void DisableButtons()
    {
        if (ButtonAt(selected)?.Target is not Image image) return;
        if (unselectedSprite is null) image.Color = Grey;
        else image.Sprite = unselectedSprite;
    }

    void LockForAFrame()
    {
        ChangeButtonActive(false);
        // Must follow ChangeButtonActive, which clears the frame number.
        lockedInFrame = World.Clock.Frame;
    }

    void Draw(int index)
    {
        if (ButtonAt(index) is not { } tab) return;
        var isSelected = index == selected;
        var color = isSelected ? selectedColor : unselectedColor;
        if (tab.Target is Image image)
        {
            // With no sprite for its state a tab keeps its picture, and the colour alone marks it.
            image.Sprite = (isSelected ? selectedSprite : unselectedSprite) ?? image.Sprite;
            image.Color = color;
        }
        if (index < buttonImages.Count) buttonImages[index].Color = color;
        if (!isSelected || arrowObject is null) return;
        arrowObject.SetParent(tab.Owner, keepWorldPlacement: false);
        arrowObject.GetOrAdd<UiRect>().AnchoredPosition = arrowOffset;
    }
}
