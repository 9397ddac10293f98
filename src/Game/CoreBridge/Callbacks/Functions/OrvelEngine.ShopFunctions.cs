using Velmor.Boundary.Core;

namespace Velmor.Game.CoreBridge;

partial class OrvelEngine
{
    static void SetShopFunctions()
    {
        Await(FuncVI.OpenShop, "ShopProxy.OpenShop");

        Await(FuncIV.IsStorageOpen, "SystemProxy.IsStorageOpen");
        Await(FuncV.OpenStorage, "SystemProxy.OpenStorage");
    }
}
