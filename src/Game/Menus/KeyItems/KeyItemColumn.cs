using Velmor.Engine;

namespace Velmor.Game.Menus;

/// <summary>The pad form of a list of treasures: a fixed column of slots, through which the rows move one at a time.</summary>
public sealed class KeyItemColumn : KeyItemList, IScroll
{
    // The backgrounds of a slot; each is followed by its highlighted one.
    const int YellowNormal = 0, GrayNormal = 2;

    [Setting] EquipmentSlotController[] slots = [];

    /// <summary>The row in the first slot.</summary>
    int startIndex;

    public void OnScroll(PointerEvent e)
    {
        var next = Math.Clamp(Selected - Math.Sign(e.Scroll.Y), 0, Math.Max(Rows.Count - 1, 0));
        if (next != Selected) Choose(next);
    }

    protected override void OnCreated()
    {
        foreach (var (place, slot) in slots.Index()) slot.AddOnClick(() => Choose(startIndex + place));
        hasAboveArrow.Clicked.Add(() => Choose(startIndex - 1));
        hasBelowArrow.Clicked.Add(() => Choose(startIndex + slots.Length));
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        ShowCursor();
    }

    protected override void LayOut() => startIndex = 0;

    protected override void ShowSelection()
    {
        startIndex = Math.Clamp(startIndex, Selected - slots.Length + 1, Selected);
        foreach (var (place, slot) in slots.Index())
        {
            var index = startIndex + place;
            slot.Owner.Active = index < Rows.Count;
            if (index < Rows.Count) Draw(slot, Rows[index], index == Selected);
        }
        ShowCursor();
        hasAboveArrow.Owner.Active = startIndex > 0;
        hasBelowArrow.Owner.Active = startIndex + slots.Length < Rows.Count;
    }

    static void Draw(EquipmentSlotController slot, KeyItemRow row, bool isSelected)
    {
        slot.SetEmpty();
        slot.SetName(row.Name);
        if (row.Icon is not null) slot.SetTypeIcon(row.Icon);
        slot.SetBackground((row.IsKnown ? YellowNormal : GrayNormal) + (isSelected ? 1 : 0));
    }

    void ShowCursor()
    {
        for (var place = 0; place < slots.Length; place++)
            slots[place].SetCursor(changeArtifactOrMonomane.IsActive && startIndex + place == Selected);
    }
}
