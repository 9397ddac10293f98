using Velmor.Game.Foundation;

namespace Velmor.Game.Shop;

/// <summary>The screen at the counter of a shop.</summary>
public sealed class ShopController : SingletonSkrib<ShopController>
{
    // WAITS: ShopController.StartShop
    public void StartShop(int shopNo) { }
}
