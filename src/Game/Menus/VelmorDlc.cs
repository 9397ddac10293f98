namespace Velmor.Game.Menus;

/// <summary>Extra content.</summary>
public static class VelmorDlc
{
    public static class Utility
    {
        /// <summary>The extra items that the player's member can use; null without master data.</summary>
        // WAITS: VelmorDlc.Utility.GetDLC_ItemList
        public static List<int>? GetDLC_ItemList() => [];
    }
}
