using Velmor.Game.Text;

namespace Velmor.Game.Menus;

/// <summary>The tables that menus share.</summary>
public static class MenuData
{
    /// <summary>By tribe.</summary>
    public static readonly MenuText[] raceNames = [MenuText.Dovran, MenuText.Pimsy, MenuText.Oska, MenuText.Varlin];

    // WAITS: MenuData.itemIcon
    public static readonly IconType[] itemIcon = new IconType[1001];

    // WAITS: MenuData.IconType
    public enum IconType
    {
        ICON_SWORD,
    }

    // WAITS: MenuData.IsWeapon
    public static bool IsWeapon(int id) => false;

    // WAITS: MenuData.menuLabels (all but number 19)
    public static readonly MenuText[] menuLabels = [.. Enumerable.Repeat(MenuText.NONE, 19), MenuText.All];
}
