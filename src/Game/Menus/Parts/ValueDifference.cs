using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;

namespace Velmor.Game.Menus;

/// <summary>Tells by how much an item is better or worse than what the member wears, in one of two labels.</summary>
static class ValueDifference
{
    /// <summary>Where nothing is worn there is nothing to compare, and both labels hide.</summary>
    internal static void Show(Label plus, Label minus, int item, int place)
    {
        Span<short> worn = stackalloc short[OrvelConstValue.EQUIP_POS_MAX];
        Player.GetReadyPlayer()?.GetEquipmentArray(worn);
        int? difference = worn[place] < 0 ? null : ItemTable.Row(item).m_valueA - ItemTable.Row(worn[place]).m_valueA;
        plus.ShowOrHide(difference >= 0 ? $" (+{difference})" : null);
        minus.ShowOrHide(difference < 0 ? $" (-{-difference})" : null);
    }

    internal static void ShowOrHide(this Label label, string? text)
    {
        label.Owner.Active = text is not null;
        label.Text = text ?? "";
    }
}
