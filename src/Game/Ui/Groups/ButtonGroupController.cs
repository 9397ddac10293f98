/*
 * Moves a selection through a grid in which places may be null, and draws it by changing the
 * buttons' sprites. The base's OnFrame calls Navigate, clamps the index to the list and, after a
 * change, has UpdateButtons draw the new and the old button. The flag isCancelClick links the
 * steps: Navigate sets it, ChangeSelection obeys it and PlayMoveSound clears it.
 */
using Velmor.Boundary.Core;
using Velmor.Engine;

namespace Velmor.Game.Ui;

/// <summary>The general group: it shows the selection by sprites, and its grid may have holes.</summary>
public sealed class ButtonGroupController : ButtonGroup
{
    /// <summary>Without a sprite for its state a button's image can't be seen.</summary>
    [Setting] public Sprite? selectedSprite;

    [Setting] public Sprite? unselectedSprite;
    [Setting] public bool ignoreSpriteChange;

    /// <summary>Clicked by the cancel key.</summary>
    [Setting] public Button? cancelButton;

    /// <summary>From a cancel to the next move, which is silent, clicks don't select.</summary>
    bool isCancelClick;

    public ButtonGroupController()
    {
        upKeys = [PadStatusFlag.PAD_BUTTON_UP];
        rightKeys = [PadStatusFlag.PAD_BUTTON_RIGHT];
        downKeys = [PadStatusFlag.PAD_BUTTON_DOWN];
        leftKeys = [PadStatusFlag.PAD_BUTTON_LEFT];
    }

    bool IsOnHole => WithinRange(selected) && ButtonAt(selected) is null;

    public override void ChangeSelection(int selection)
    {
        if (isCancelClick) return;
        Play(confirmKeySe);
        base.ChangeSelection(selection);
    }

    protected override void Navigate()
    {
        if (buttonList.Count < 2) return;
        if (IsAnyButtonPressed(cancelKeys) && cancelButton.OrNull() is { Interactable: true } cancel)
        {
            // Set before the click is raised: if the cancel button also stands in the grid, its
            // click would otherwise select it.
            isCancelClick = true;
            cancel.Clicked.Raise();
            Play(cancelKeySe);
        }
        var down = MoveVertically();
        // A hole is passed by one index, not by another row: with 3 columns and a hole at 4, down
        // from 1 ends on 5 and up from 7 on 3.
        if (IsOnHole) selected += down;
        var right = ReadHorizontal();
        MoveHorizontally(right);
        // A step sideways into a hole is taken back: right from 3 onto a hole at 4 ends on 3
        // again.
        if (IsOnHole) selected -= right;
    }

    protected override void PlayMoveSound(SE sound)
    {
        if (!isCancelClick) Play(sound);
        isCancelClick = false;
    }

    protected override void UpdateButtons(int oldSelection)
    {
        SelectInEventSystem();
        SetSprite(selected, selectedSprite);
        // A click on the button that is already selected gives the same index twice, and drawing
        // it as unselected would undo the line before.
        if (oldSelection != selected) SetSprite(oldSelection, unselectedSprite);
    }

    protected override void UpdateCursors()
    {
        if (EnableCursor && selected < Cursors.Count) ShowCursor(-1);
    }

    protected override void DisableButtons() => SetSprite(selected, unselectedSprite);

    void SetSprite(int index, Sprite? sprite)
    {
        if (ignoreSpriteChange || ButtonAt(index)?.Target is not Image image) return;
        image.Color = sprite is null ? UIConstValues.FULL_ALPHA : UIConstValues.NO_ALPHA;
        if (sprite is not null) image.Sprite = sprite;
    }
}
