using Velmor.Engine;
using Velmor.Game.Actors;

namespace Velmor.Game.Menus;

// The row of lamps below the names.
partial class RingMenuController
{
    const float BlinkSeconds = 0.1f;

    /// <summary>Exactly eight.</summary>
    [Setting] CommandSlotBlinking[] commandSlotBlinkScripts = [];

    float sinceBlink;

    void UpdateSlotsUI(Player member)
    {
        currentSlot = member.GetIdxComList();
        var count = GetNumCombi(currentSlot);
        var first = SearchCombiTop(currentSlot);
        for (var slot = 0; slot < commandSlotBlinkScripts.Length; slot++)
        {
            var lamp = commandSlotBlinkScripts[slot];
            lamp.Owner.Active = slot < SlotCount;
            lamp.StopBlinking();
            lamp.SetSlot(IsFilled(slot));
            if (slot >= first && slot < first + count) lamp.StartBlinking();
        }
        // Of a combination only the first slot is ever selected.
        member.SetIdxComList((short)first);
    }

    void Blink()
    {
        sinceBlink += World.Clock.Delta;
        if (sinceBlink < BlinkSeconds) return;
        sinceBlink = 0;
        foreach (var lamp in commandSlotBlinkScripts) lamp.Blink();
    }
}
