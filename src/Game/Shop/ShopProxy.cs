/*
 * Starts the visit on the live shop controller, else has the menu loader set one up, else closes
 * the shop at the core.
 */
using Velmor.Game.CoreBridge;
using Velmor.Game.Ui;

namespace Velmor.Game.Shop;

/// <summary>The core's way to the shop.</summary>
public static class ShopProxy
{
    public static void OpenShop(int no)
    {
        if (ShopController.Instance is { } shop) shop.StartShop(no);
        else if (MenuInitializer.Instance is { } loader) loader.InitShopMenu(no);
        else OrvelEngine.Instance?.CloseShop();
    }
}
