using Velmor.Game.Actors;
using Velmor.Game.Foundation;
using static Velmor.Game.MasterDataManager;

namespace Velmor.Game.Menus;

/// <summary>Extra content.</summary>
public static class VelmorDlc
{
    public static class Utility
    {
        /// <summary>The extra items that the player's member can use; null without master data.</summary>
        public static List<int>? GetDLC_ItemList()
        {
            if (MasterDataManager.Instance is not { } masterData) return null;
            return Player.GetReadyPlayer() is { } player ? [.. ItemsOf(masterData.GetDlcInfo().DATA).Where(player.CheckEquipPossible)] : [];
        }

        /// <summary>An item comes as often as it is granted. A set within a set grants nothing.</summary>
        internal static IEnumerable<int> ItemsOf(DLC_Info[] table) => table
            .SelectMany(row => row.GetATTR() == DLC_Attribute.Set ? ContentOf(row).Select(index => table.ElementAtOrDefault(index)) : [row])
            .SelectMany(row => row?.GetATTR() == DLC_Attribute.Item ? ContentOf(row) : []);

        static IEnumerable<int> ContentOf(DLC_Info row) => Enumerable.Range(0, row.GetContentNum()).Select(row.GetContentID);
    }
}
