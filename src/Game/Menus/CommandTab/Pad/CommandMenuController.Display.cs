/*
 * Redraws the tab from the arrangement whenever something changes. UpdateUI is the way in: it
 * reads the slots, matches the rows to their number, rebuilds the spells if they differ, then
 * draws slots, spells and hints. The cursor comes last, because it can stand only on what the
 * earlier steps left pressable. The choice, the slot being filled and an open action window alter
 * what is drawn, so they must be set before the call.
 */
using Velmor.Engine;
using Velmor.Game.Text;
using static Velmor.Game.Menus.CommandArrangement;

namespace Velmor.Game.Menus;

// Draws slots, spells, hints and the cursor from the arrangement and from what is being chosen.
partial class CommandMenuController
{
    const float SLOT_X_SELECT = 450;
    const float SLOT_X_UNITE = 700;
    const float SLOT_Y_SPACING = 125;
    const float FADE_OUT_ALPHA = 0.6f;
    const float CursorX = -435, CursorDrop = 70;

    /// <summary>The help on a charged weapon stands this many ids behind its spell.</summary>
    const int ChargeHelpOffset = 2;

    readonly List<CommandSlotController> commandSlots = [];

    /// <summary>Where the cursor can stand; a spell counts by its first slot.</summary>
    readonly List<int> selectables = [];

    [Setting] SceneObject commandSlotsParent = null!;
    [Setting] SceneObject slotTempra = null!;
    [Setting] UniteWidgets widgets = null!;
    [Setting] SceneObject cursor = null!;
    [Setting] CommandIconSet iconImages = null!;

    /// <summary>Says what is to be chosen now.</summary>
    [Setting] Label prompt = null!;

    int cursorSlot = FirstEditable;

    /// <summary>Shows a combination that the core holds already, and puts the cursor on it.</summary>
    public void Combine(int start, int count)
    {
        var spell = widgets.AddSpell(start, count);
        spell.SetPosition(commandSlots[start], commandSlots[start + 1], ThirdSlot(start, count));
        spell.SetCallbackAction(OpenUniteActionWindow);
        // A side effect to know of: an UpdateUI without a cursorTo that rebuilds the spells leaves
        // the cursor at the last one restored.
        cursorSlot = start;
    }

    /// <summary>Takes all spells and hints out of the picture. The core hears nothing of it.</summary>
    public void UndoAllCombine()
    {
        widgets.RemoveHints();
        widgets.RemoveSpells();
    }

    public void RestoreCombine()
    {
        // A spell that reaches past the last slot is passed over, since Combine would look for
        // rows that don't exist: with 5 slots, one of size 3 at slot 3 would need 6.
        foreach (var (start, size) in slots.Combinations.Where(spell => spell.Start + spell.Size <= slots.Count)) Combine(start, size);
    }

    public void UIFadeCommandSlots(int start, int cnt, int alpha)
    {
        // A range that runs past the last row is simply cut short.
        foreach (var row in commandSlots.Skip(start).Take(cnt)) row.SetAlpha(alpha);
    }

    CommandSlotController? ThirdSlot(int start, int cnt) => cnt == CombinationRules.Triple ? commandSlots[start + 2] : null;

    void UpdateUI(int? cursorTo = null)
    {
        // When the slots can't be read, the picture stays as it was.
        if (!slots.Read()) return;
        // Rows come before spells and hints, which take their positions from them.
        InitializeSlots();
        if (!widgets.Match(slots))
        {
            UndoAllCombine();
            RestoreCombine();
        }
        var hints = Rules.SelectHints();
        for (var slot = FirstEditable; slot < slots.Count; slot++) DrawSlot(slot, hints);
        DrawSpells();
        DrawHints(hints);
        GenerateSelectables(cursorTo ?? cursorSlot);
        cancelButton.Owner.Active = SelectingFusion || slotBeingFilled is not null;
        prompt.SetGameText(SelectingFusion ? MenuText.Command_ChooseSide
            : slotBeingFilled is null ? MenuText.Command_ChooseSlot : MenuText.Command_ChooseItem);
    }

    void InitializeSlots()
    {
        while (commandSlots.Count < slots.Count) AddCommandSlot(commandSlots.Count);
        // Surplus rows are destroyed before they leave the list, while they can still be reached
        // through it.
        foreach (var row in commandSlots.Skip(slots.Count)) row.Owner.Destroy();
        commandSlots.RemoveRange(slots.Count, commandSlots.Count - slots.Count);
        // The pairing stops after two names, so just the first two rows get a fixed command and
        // can't be pressed.
        foreach (var (row, name) in commandSlots.Zip([MenuText.Attack, MenuText.Defend]))
        {
            row.SetEmpty();
            row.SetName(GameTextManager.GetText(name));
            row.EnableButton(false);
        }
    }

    void AddCommandSlot(int pos)
    {
        var row = World.Copy(slotTempra, commandSlotsParent).Get<CommandSlotController>()!;
        row.Owner.Name = $"Slot{pos}";
        row.Transform.LocalPosition = new(0, -SLOT_Y_SPACING * pos, 0);
        // The handler keeps this call's own pos, so each row reports its own slot.
        row.AddOnClick(() => OnSlotPressed(pos));
        commandSlots.Add(row);
    }

    void DrawSlot(int slot, List<UniteHint> hints)
    {
        var row = commandSlots[slot];
        var item = slots.commandList[slot];
        row.SetEmpty();
        // A negative item leaves the row empty. Item 0 gets its name and icon but is faded below,
        // where anything under 1 counts as not usable.
        if (item >= 0)
        {
            row.SetName(ItemTable.ShortName(item));
            row.SetTypeIcon(iconImages.OfItem(item), MenuData.IsDlc(item));
        }
        row.UnitedCnt = slots.UnitedCount(slot);
        var isUnited = row.UnitedCnt > 1;
        // While two sides are offered, the range covers both: from slot 2 with a backward recipe
        // of 2 slots, it is 2 to 4. Without a choice it spans all slots, so none is faded for
        // lying outside.
        var (first, last) = choice is { } sides ? (sides.Start, sides.Start + MenuData.s_Unite[sides.Backward].cnt) : (0, slots.Count);
        row.SetSlotAppearance(UniteHint.SizeShown(slot, row.UnitedCnt, hints));
        // A slot within a spell moves furthest left; the one being filled moves less far.
        row.TranslateX(isUnited ? -SLOT_X_UNITE : slot == slotBeingFilled ? -SLOT_X_SELECT : 0);
        row.SetAlpha(isUnited || item < 1 || slot < first || slot > last ? FADE_OUT_ALPHA : 1);
        // A united slot is reached through its spell. During a choice just the two ends can be
        // pressed, since each stands for one side and the slots between don't tell them apart.
        row.EnableButton(!isUnited && (!SelectingFusion || slot == first || slot == last));
    }

    void DrawSpells()
    {
        widgets.NameSpells();
        foreach (var spell in widgets.Spells)
        {
            // Clears the old highlight; ShowSelection sets the new one afterwards.
            spell.SetBackground(UniteSpellController.Background.Normal);
            spell.SetInteractable(!SelectingFusion);
            spell.SetAlpha(SelectingFusion ? FADE_OUT_ALPHA : 1);
        }
    }

    void DrawHints(List<UniteHint> hints)
    {
        widgets.RemoveHints();
        // The slot that is being filled and the windows stand where the hints would.
        if (slotBeingFilled is not null || IsUniteActionWindowActive()) return;
        foreach (var offer in hints)
        {
            Component first = widgets.SpellAt(offer.Start) is { } before ? before : commandSlots[offer.Start];
            // For an offer of three from slot 2, the hint ends at the spell that starts at slot 3,
            // if there is one, and otherwise at the row of slot 4.
            Component last = widgets.SpellAt(offer.Start + 1) is { } behind ? behind : commandSlots[offer.Start + offer.Size - 1];
            var hint = widgets.AddHint(offer);
            hint.SetPosition(first, last, offer.IsTriple);
            if (offer.Recipe == CombinationRules.HasteRecipe) hint.SetCombine3Sprite();
        }
    }

    void GenerateSelectables(int wanted)
    {
        selectables.Clear();
        // Where a spell starts, its own state decides; elsewhere the row's button does. The other
        // slots of a spell drop out because DrawSlot has disabled them.
        selectables.AddRange(Enumerable.Range(0, slots.Count)
            .Where(slot => widgets.SpellAt(slot)?.IsInteractable() ?? commandSlots[slot].GetButton().Interactable));
        cursor.Active = selectables.Count > 0 && slotBeingFilled is null && !IsUniteActionWindowActive();
        // Has to come before the next line, which reads the first entry even when another one
        // matches.
        if (selectables.Count == 0) return;
        // Takes the nearest place at or before the wanted one, or else the first. With 2, 3 and 5
        // to choose from, 4 leads to 3 and 1 leads to 2.
        cursorSlot = selectables.LastOrDefault(slot => slot <= wanted, selectables[0]);
        ShowSelection();
    }

    void ShowSelection()
    {
        Highlight(cursorSlot, true);
        var spell = widgets.SpellAt(cursorSlot);
        var place = spell?.Transform ?? commandSlots[cursorSlot].Transform;
        // The row of slot 3 lies at -375, which puts the cursor at -445.
        cursor.Transform.LocalPosition = new(CursorX, place.LocalPosition.Y - CursorDrop, 0);
        // A plain slot is explained by its item, a spell by the id kept at its first slot.
        helpTextBuilder.UpdateHelpText(spell is null ? slots.commandList[cursorSlot] : HelpOn(slots.uniteComList[cursorSlot]));

        static int HelpOn(int spell) =>
            spell is MenuData.FIRE_CHARGE or MenuData.ICE_CHARGE or MenuData.THUNDER_CHARGE ? spell + ChargeHelpOffset : spell;
    }

    /// <summary>
    /// Changes this one slot and no other, so a caller that moves the cursor has to turn off the
    /// old place itself.
    /// </summary>
    void Highlight(int slot, bool isOn)
    {
        if (widgets.SpellAt(slot) is { } spell)
            spell.SetBackground(isOn ? UniteSpellController.Background.Highlighted : UniteSpellController.Background.Normal);
        else commandSlots[slot].HighlightBackground(isOn);
    }
}
