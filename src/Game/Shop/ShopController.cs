using Velmor.Game.Foundation;

namespace Velmor.Game.Shop;

/// <summary>The screen at the counter of a shop.</summary>
public sealed class ShopController : SingletonSkrib<ShopController>
{
    public enum ShopMode
    {
        BUY,
        SELL,
        SMITH,
    }

    // WAITS: ShopController.IsShopOpen
    public bool IsShopOpen => false;

    // WAITS: ShopController.GetShopMode
    public int GetShopMode() => (int)ShopMode.BUY;

    // WAITS: ShopController.StartShop
    public void StartShop(int shopNo) { }
}
