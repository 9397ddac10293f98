using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Sound;

namespace Velmor.Game.Ui;

/// <summary>
/// Buttons in a grid, through which the pad moves a selection while the group has the focus. A click selects too; the confirm
/// button reaches the selected button through the event system.
/// </summary>
public abstract class ButtonGroup : FocusObject
{
    const string CursorTag = "Cursor";

    readonly HashSet<Button> listenedTo = [];

    /// <summary>A move by the pad clicks the button that it reaches.</summary>
    [Setting] public bool automatically_trigger;

    [Setting] public bool loop;
    [Setting] public bool grabFocusOnEnable;

    /// <summary>Without the focus the selection is drawn as unselected.</summary>
    [Setting] public bool disableButtonsOnLoseFocus;

    /// <summary>Row by row.</summary>
    [Setting] public List<Button?> buttonList = [];

    [Setting] public int selected;
    [Setting] public int rows = 1;
    [Setting] public int columns = 1;
    [Setting] public List<PadStatusFlag> upKeys = [PadStatusFlag.PAD_BUTTON_DIGIT_UP];
    [Setting] public List<PadStatusFlag> rightKeys = [PadStatusFlag.PAD_BUTTON_DIGIT_RIGHT];
    [Setting] public List<PadStatusFlag> downKeys = [PadStatusFlag.PAD_BUTTON_DIGIT_DOWN];
    [Setting] public List<PadStatusFlag> leftKeys = [PadStatusFlag.PAD_BUTTON_DIGIT_LEFT];
    [Setting] public List<PadStatusFlag> cancelKeys = [PadStatusFlag.PAD_BUTTON_B];
    [Setting] public bool EnableCursor;

    /// <summary>One for each button.</summary>
    [Setting] public List<SceneObject?> Cursors = [];

    [Setting] public SE upKeySe = SE.CURSOR;
    [Setting] public SE rightKeySe = SE.CURSOR;
    [Setting] public SE downKeySe = SE.CURSOR;
    [Setting] public SE leftKeySe = SE.CURSOR;
    [Setting] public SE confirmKeySe = SE.DECISION;
    [Setting] public SE cancelKeySe = SE.CANCEL;

    SE directionSeIndex = SE.CURSOR;

    /// <summary>Set from the release of the focus to the next grab, when <see cref="disableButtonsOnLoseFocus"/> is.</summary>
    protected bool buttonsDisabled { get; private set; }

    /// <summary>False while the group doesn't read the pad although it may.</summary>
    protected virtual bool IsListening => true;

    /// <summary>Installs a grid; 0 rows and 0 columns make one column. The cursors are the buttons' children tagged "Cursor".</summary>
    public void SetButtons(IEnumerable<Button?> buttons, int rows, int columns)
    {
        List<Button?> list = [.. buttons];
        SetButtons(list, FindCursors(list), rows, columns);
    }

    public void SetButtons(IEnumerable<Button?> buttons, IEnumerable<SceneObject?> cursors, int rows, int columns)
    {
        buttonList = [.. buttons];
        Cursors = [.. cursors];
        this.rows = rows < 1 && columns < 1 ? buttonList.Count : Math.Max(rows, 1);
        this.columns = Math.Max(columns, 1);
        AddSelectionClickEvents();
        ShowNewButtons();
        UpdateCursors();
    }

    /// <summary>A button without a cursor switches the cursors of the whole group off.</summary>
    public List<SceneObject?> FindCursors(IEnumerable<Button?> buttons)
    {
        var found = new List<SceneObject?>();
        foreach (var button in buttons)
        {
            var before = found.Count;
            found.AddRange(button?.Owner.Children.Where(child => child.Tag == CursorTag) ?? []);
            if (found.Count == before) EnableCursor = false;
        }
        return found;
    }

    /// <summary>What a click on the button of this index does.</summary>
    public virtual void ChangeSelection(int selection)
    {
        var old = selected;
        selected = selection;
        Redraw(old);
    }

    public override void GrabFocus()
    {
        base.GrabFocus();
        buttonsDisabled = false;
        Redraw();
    }

    public override void ReleaseFocus()
    {
        base.ReleaseFocus();
        if (!disableButtonsOnLoseFocus) return;
        buttonsDisabled = true;
        DisableButtons();
    }

    public override void OnLostFocus()
    {
        if (disableButtonsOnLoseFocus) DisableButtons();
    }

    public override void OnGrabFocus(bool refocus)
    {
        if (refocus && IsRunning) Redraw();
    }

    protected static void Play(SE sound) => AudioManager.Instance?.PlaySE(sound);

    protected static bool IsAnyButtonPressed(List<PadStatusFlag> keyList)
    {
        foreach (var key in keyList)
            if (PadController.Instance!.IsButtonRepeat(key)) return true;
        return false;
    }

    /// <summary>Reads the pad and changes <see cref="selected"/>, which may end outside the list.</summary>
    protected abstract void Navigate();

    /// <summary>Draws the selection, and the one before as unselected; -1 for none.</summary>
    protected abstract void UpdateButtons(int oldSelection);

    protected abstract void UpdateCursors();

    /// <summary>Draws the selection as unselected.</summary>
    protected virtual void DisableButtons() { }

    protected virtual void ShowNewButtons() => UpdateButtons(-1);

    /// <summary>The pad has moved the selection.</summary>
    protected virtual void OnMoved() { }

    protected virtual void PlayMoveSound(SE sound) => Play(sound);

    protected bool WithinRange(int index) => index >= 0 && index < buttonList.Count;

    /// <summary>Null outside the list and for a hole in the grid.</summary>
    protected Button? ButtonAt(int index) => WithinRange(index) ? buttonList[index].OrNull() : null;

    protected void SelectInEventSystem()
    {
        if (ButtonAt(selected) is { } button) World.Get<UserInterface>().Events.Select(button.Owner);
    }

    /// <summary>Switches on the cursor of this index alone; -1 for none.</summary>
    protected void ShowCursor(int index)
    {
        for (var i = 0; i < Cursors.Count; i++) Cursors[i].OrNull()?.Active = i == index;
    }

    /// <summary>Moves a row up or down as the pad says. The answer is -1 for up, 1 for down and 0 without a key.</summary>
    protected int MoveVertically()
    {
        var direction = IsAnyButtonPressed(upKeys) ? -1 : IsAnyButtonPressed(downKeys) ? 1 : 0;
        if (direction == 0) return 0;
        directionSeIndex = direction < 0 ? upKeySe : downKeySe;
        if (WithinRange(selected + direction * columns)) selected += direction * columns;
        else if (loop) selected -= direction * columns * (rows - 1);
        return direction;
    }

    /// <summary>1 for right, -1 for left and 0 without a key.</summary>
    protected int ReadHorizontal()
    {
        var direction = IsAnyButtonPressed(rightKeys) ? 1 : IsAnyButtonPressed(leftKeys) ? -1 : 0;
        if (direction != 0) directionSeIndex = direction > 0 ? rightKeySe : leftKeySe;
        return direction;
    }

    /// <summary>Moves to the neighbour. False at an end of the list, where a loop leads to the other end of that row.</summary>
    protected bool MoveHorizontally(int direction)
    {
        if (direction == 0) return false;
        var hasNeighbour = direction > 0 ? selected + 1 < buttonList.Count : selected > 0;
        if (hasNeighbour) selected += direction;
        else if (loop) selected = direction > 0 ? columns * (rows - 1) : columns - 1;
        return hasNeighbour;
    }

    protected override void OnEnabled()
    {
        if (grabFocusOnEnable) GrabFocus();
        if (disableButtonsOnLoseFocus) DisableButtons();
        else Redraw();
    }

    protected override void OnStarted() => AddSelectionClickEvents();

    protected override void OnFrame()
    {
        if (!IsListening || buttonList.Count == 0 || !CanControl() || PadController.Instance is null) return;
        var old = selected;
        Navigate();
        // The cancel key may have emptied the group.
        selected = Math.Clamp(selected, 0, Math.Max(buttonList.Count - 1, 0));
        if (selected == old) return;
        OnMoved();
        Redraw(old);
        if (automatically_trigger && ButtonAt(selected) is { Interactable: true } button) button.Clicked.Raise();
        else PlayMoveSound(directionSeIndex);
    }

    void Redraw(int oldSelection = -1)
    {
        UpdateButtons(oldSelection);
        UpdateCursors();
    }

    void AddSelectionClickEvents()
    {
        foreach (var button in buttonList)
        {
            if (button is null || !listenedTo.Add(button)) continue;
            // The input module must not move the selection a second time.
            button.Navigation = NavigationMode.None;
            button.Clicked.Add(() => OnClicked(button));
        }
    }

    void OnClicked(Button button)
    {
        if (buttonList.IndexOf(button) is >= 0 and var index) ChangeSelection(index);
    }
}
