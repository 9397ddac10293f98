using Velmor.Boundary.Core;

namespace Velmor.Game.CoreBridge;

partial class OrvelEngine
{
    static void SetShopFunctions()
    {
        Await(FuncVI.OpenShop, "ShopProxy.OpenShop");

        SetFunction(FuncIV.IsStorageOpen, SystemProxy.IsStorageOpen);
        SetFunction(FuncV.OpenStorage, SystemProxy.OpenStorage);
    }
}
