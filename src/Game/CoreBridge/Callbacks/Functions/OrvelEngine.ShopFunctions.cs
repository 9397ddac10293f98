/*
 * Registers the shop call with ShopProxy and the two storage calls with SystemProxy.
 */
using Velmor.Boundary.Core;
using Velmor.Game.Shop;

namespace Velmor.Game.CoreBridge;

partial class OrvelEngine
{
    static void SetShopFunctions()
    {
        SetFunction(FuncVI.OpenShop, ShopProxy.OpenShop);

        SetFunction(FuncIV.IsStorageOpen, SystemProxy.IsStorageOpen);
        SetFunction(FuncV.OpenStorage, SystemProxy.OpenStorage);
    }
}
