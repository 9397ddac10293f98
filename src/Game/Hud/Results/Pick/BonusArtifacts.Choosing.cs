using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.Hud;

// The cursor on the slots, the choice, and the steps back.
partial class BonusArtifacts
{
    /// <summary>The text of the look that the first of the imitation items opens; the others follow in their order.</summary>
    const int FirstImitationText = 100;

    /// <summary>The slot under the cursor, or the chosen one.</summary>
    int selectSlotId = NoSlot;

    /// <summary>The slot under the cursor.</summary>
    int shownSlotId = DEFAULT_CURSOR_INDEX;

    /// <summary>The player wants nothing yet, or no longer: the cursor rests where the page has put it, or he has backed out.</summary>
    bool selectCancel;

    bool IsChoosing => mode is Mode.SELECT or Mode.NEXT;

    bool HasChoice => mode == Mode.NEXT && !selectCancel && selectSlotId >= 0;

    /// <summary>Where there is nothing to take the cursor begins on the button.</summary>
    Mode FirstMode => CheckGettableAll() == 0 ? Mode.NEXT : Mode.SELECT;

    /// <summary>Where the cursor begins: the default slot, or else the next that holds something for this player.</summary>
    int FirstSlot => Enumerable.Range(DEFAULT_CURSOR_INDEX, slots.Length).Select(id => id % slots.Length).Where(offer.CanTake)
        .Append(DEFAULT_CURSOR_INDEX).First();

    public int CheckGettableAll() => Enumerable.Range(0, slots.Length).Count(id => offer.IsOffered(id) && slots[id].IsGettable());

    public void DisplayItemInformation(int id)
    {
        foreach (var child in itemHelp.Owner.Children) child.Destroy();
        // From the button a move leads back here.
        nextButton.Left = nextButton.Up = slots[id].Get<Button>();
        shownSlotId = id;
        Describe(id);

        var hasCursor = IsChoosing && !showSkipDialog;
        for (var slot = 0; slot < slots.Length; slot++) slots[slot].SetSelected(hasCursor && slot == id);
        if (!hasCursor || mode != Mode.SELECT) return;
        // A click counts for the reward that it met, not for those on the way to the button.
        selectCancel |= selectSlotId != id;
        selectSlotId = id;
    }

    /// <summary>The cursor follows the mouse until something is chosen; then the mouse only reads. A tap moves it by its click.</summary>
    public void PointAt(int id, bool isOver)
    {
        var input = World.Get<InputState>();
        if (!showEnd || input.IsHeld(MouseButton.Left) || (isOver && input.Touches.Count > 0)) return;
        if (!IsChoosing || HasChoice || DialogBoxController.Instance is { IsShown: true })
        {
            Describe(isOver ? id : shownSlotId);
            return;
        }
        if (!isOver) return;
        Silently(slots[id].SetButtonSelected);
        PlaySE(SE.BONUS_CURSOR);
        DisplayItemInformation(id);
    }

    public void SelectCursor(int id)
    {
        if (!IsChoosing) return;
        // What the page selects by itself makes no sound.
        if (IsEnableSE()) look.End();
        // Keys lead over other rewards on the way to the button; a click means the one that it points at.
        var isPointedAt = World.Get<InputState>().LastDevice == InputDevice.Pointer && offer.CanTake(id);
        if (isPointedAt && HasChoice)
        {
            ArtifactOnClick(id);
            return;
        }
        PlaySE(SE.BONUS_CURSOR);
        if (isPointedAt) mode = Mode.SELECT;
        DisplayItemInformation(id);
        if (isPointedAt) selectCancel = false;
    }

    public void ArtifactOnClick(int id)
    {
        if (mode == Mode.WAIT)
        {
            if (id >= 0) DisplayItemInformation(id);
            return;
        }
        if (!TakesPress()) return;
        PlaySE(SE.DECISION);
        if (selectSlotId >= 0) DropChoice();
        if (id < 0) return;
        DisplayItemInformation(id);
        if (offer.IsFree(id)) Choose(id);
    }

    public void ArtifactDisableOnClick(int id)
    {
        if (IsChoosing) PlaySE(SE.BEEP);
    }

    public void ButtonBClick()
    {
        if (syncController?.IsRequestableArtifact() == false) return;
        if (mode == Mode.SELECT)
        {
            PlaySE(SE.CANCEL);
            SelectBack();
        }
        else if (mode == Mode.NEXT && !showSkipDialog)
        {
            PlaySE(SE.CANCEL);
            Silently(() => NextBack(nocheck: false));
        }
    }

    static (string Name, string Help) TextsOf(int item)
    {
        if (item < 1 || OrvelEngine.Instance is not { } core) return ("", "");
        if (BonusMenu.GetItemKind(item) != BonusMenu.ItemKind.CRYSTAL)
            return (core.GetName(OrvelEngine.NameType.ShortItemName, item), core.GetHelpText(OrvelEngine.HelpType.Result, item));
        var look = GameTextManager.GetText(GameTextType.Monomane, FirstImitationText + item - RewardList.FirstImitation);
        return (GameTextManager.GetText(ResultText.MemoriesCrystal), look.Replace('\n', ' '));
    }

    bool TakesPress()
    {
        if (look.TakesPress) return true;
        PlaySE(SE.BEEP);
        return false;
    }

    void Describe(int id)
    {
        var (name, help) = TextsOf(offer[id]);
        if (offer.Held > 0 && offer.CanTake(id)) help += $"\n{GameTextManager.GetText(ResultText.InExchange, TextsOf(offer.Held).Name)}";
        itemName.SetLiteralText(name);
        itemHelp.SetLiteralText(help.TrimStart('\n'));
    }

    void Tint(int id, bool isFree) => artifactAnime.SetDisplayColor(id, isFree ? Color.White : disableColor);

    void ChangeSlotActive(int id)
    {
        if (offer.IsOffered(id)) slots[id].EnableSlot();
        else slots[id].DisableSlot();
        Tint(id, offer.IsOffered(id));
    }

    void Choose(int id)
    {
        selectSlotId = id;
        selectCancel = false;
        mode = Mode.NEXT;
        slots[id].SetItemTaken();
        slots[id].SetSelected(true);
        Tint(id, isFree: false);
        SelectNext();
    }

    // The cursor may have rested on a slot that is owned or taken, which stays grey.
    void DropChoice()
    {
        slots[selectSlotId].SetSelected(false);
        if (!offer.IsFree(selectSlotId)) return;
        slots[selectSlotId].SetItemAvailable();
        Tint(selectSlotId, isFree: true);
    }

    void SelectBack()
    {
        mode = Mode.NEXT;
        selectCancel = true;
        SelectNext();
        HideCursor();
        if (selectSlotId >= 0) slots[selectSlotId].SetSelected(false);
    }

    /// <summary>From the button back to the slots, if there is anything to go back to.</summary>
    void NextBack(bool nocheck)
    {
        if (selectSlotId < 0 && CheckGettableAll() == 0)
        {
            selectCancel = false;
            SelectNext();
            if (!nocheck) ShowSkipDialog();
            return;
        }
        var id = selectSlotId >= 0 ? selectSlotId : FirstSlot;
        mode = Mode.SELECT;
        DisplayItemInformation(id);
        slots[id].SetButtonSelected();
        slots[id].SetSelected(true);
        HideCursor();
        Tint(id, offer.CanTake(id));
        selectCancel = true;
        foreach (var free in Enumerable.Range(0, slots.Length).Where(offer.IsFree)) slots[free].SetItemAvailable();
    }

    void RestoreSelection()
    {
        // A dialog gets the confirm button only while nothing is selected.
        if (showSkipDialog || DialogBoxController.Instance is { IsShown: true }) return;
        if (mode == Mode.SELECT) slots[selectSlotId >= 0 ? selectSlotId : FirstSlot].SetButtonSelected();
        else if (HasChoice && shownSlotId != selectSlotId) slots[shownSlotId].SetButtonSelected();
        else if (mode != Mode.WAIT) SelectNext();
    }
}
